import * as TabsPrimitive from 'radix-ui/tabs';
import { styled } from './styled';

export const Tabs = TabsPrimitive.Root;

export const TabsList = styled(
  TabsPrimitive.List,
  'inline-flex h-control items-center justify-center rounded-md bg-muted p-1 text-muted-foreground',
);

export const TabsButton = styled(
  TabsPrimitive.Trigger,
  'touch-area relative inline-flex h-full items-center justify-center gap-2 whitespace-nowrap rounded-sm px-3 font-medium text-sm disabled:pointer-events-none disabled:opacity-50 data-[state=active]:bg-background data-[state=active]:text-foreground data-[state=active]:shadow-sm',
);

export const TabsContent = styled(TabsPrimitive.Content, 'mt-2');
