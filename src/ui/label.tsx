import * as LabelPrimitive from 'radix-ui/label';
import { styled } from './styled';

export const Label = styled(
  LabelPrimitive.Root,
  'font-medium text-sm leading-none peer-disabled:cursor-not-allowed peer-disabled:opacity-70',
);
