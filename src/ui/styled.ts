import {
  type ComponentProps,
  type ComponentType,
  createElement,
  type ElementType,
  type FunctionComponent,
} from 'react';
import { cn } from './cn';

const nameOf = (element: ElementType) =>
  typeof element === 'string' ? element : (element as ComponentType).displayName;

/** An element or primitive with the kit's look. Everything else passes through to it. */
export function styled<T extends ElementType>(
  element: T,
  look: string,
  displayName = nameOf(element),
): FunctionComponent<ComponentProps<T>> {
  const part = ({ className, ...props }: { className?: string }) =>
    createElement(element, { ...props, className: cn(look, className) });
  part.displayName = displayName;
  return part as FunctionComponent<ComponentProps<T>>;
}
