import { Slot } from 'radix-ui/slot';
import { type ComponentType, type ReactElement, Suspense, useState } from 'react';
import { shieldTap } from './tap-shield';

type MenuOnPressProps = {
  /** Takes the button over, and is open from the beginning. */
  menu: ComponentType<{ children: ReactElement }>;
  children: ReactElement;
};

/** A button of the header whose menu is fetched when somebody wants it, after the page itself. */
export function MenuOnPress({ menu: Menu, children: button }: MenuOnPressProps) {
  const [isWanted, setIsWanted] = useState(false);
  const open = () => {
    // The second tap of a double tap would close it again.
    shieldTap();
    setIsWanted(true);
  };
  if (!isWanted) {
    return (
      <Slot aria-haspopup="true" aria-expanded={false} onClick={open}>
        {button}
      </Slot>
    );
  }
  return (
    <Suspense fallback={button}>
      <Menu>{button}</Menu>
    </Suspense>
  );
}
