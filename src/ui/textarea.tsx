import { fieldLook } from './field-look';
import { styled } from './styled';

export const Textarea = styled(
  'textarea',
  `${fieldLook} min-h-20 text-base md:text-sm`,
  'Textarea',
);
