/*
 * Shows the colours and buttons of the app together, to be looked over by eye. The colour section
 * sets surfaces with their own text colours, then tries the free text colours on several tints.
 * The button section runs through the variants and adds sizes, icons, a link and toggle groups.
 * Its buttons have no handlers, and the toggle groups start from a default value.
 */
import { Pencil, Plus } from 'lucide-react';
import { Button } from '../button';
import { Spinner } from '../spinner';
import { ToggleGroup, ToggleGroupItem } from '../toggle-group';
import { Row, Section } from './section';

/**
 * Each pair is a look and a name, and the name is also the React key, so it must be unique. The
 * classes are written out in full because Tailwind finds them by scanning the source, and names
 * joined from pieces would get no styles.
 */
const SURFACES = [
  ['bg-background text-foreground', 'Background'],
  ['bg-card text-card-foreground', 'Card'],
  ['bg-popover text-popover-foreground', 'Popover'],
  ['bg-muted text-muted-foreground', 'Muted'],
  ['bg-secondary text-secondary-foreground', 'Secondary'],
  ['bg-accent text-accent-foreground', 'Accent'],
  ['bg-primary text-primary-foreground', 'Primary'],
  ['bg-success text-success-foreground', 'Success'],
  ['bg-warning text-warning-foreground', 'Warning'],
  ['bg-destructive text-destructive-foreground', 'Destructive'],
];

/**
 * Text colours without a surface of their own. Each is shown on each tint, so six colours on six
 * tints give 36 samples.
 */
const SPOKEN = ['text-foreground', 'text-muted-foreground', 'text-primary', 'text-success'].concat(
  'text-warning',
  'text-destructive',
);

const TINTS = [
  'bg-background',
  'bg-muted',
  'bg-card',
  'bg-success/10',
  'bg-warning/10',
  'bg-destructive/10',
];

export const ColourSection = () => (
  <Section title="Colours">
    <div className="grid grid-cols-2 gap-2 lg:grid-cols-5">
      {SURFACES.map(([look, name]) => (
        <div key={name} className={`rounded-md border p-3 font-medium text-xs ${look}`}>
          {name}
        </div>
      ))}
    </div>
    {TINTS.map((tint) => (
      <div key={tint} className={`flex flex-wrap gap-3 rounded-md px-3 py-1 text-sm ${tint}`}>
        {SPOKEN.map((colour) => (
          <span key={colour} className={colour}>
            ₡12 500
          </span>
        ))}
      </div>
    ))}
  </Section>
);

/**
 * `as const` keeps the variants as literal types instead of plain strings, so TypeScript can check
 * them against the prop of `Button`.
 */
const VARIANTS = [
  ['default', 'Send order'],
  ['ternary', 'Pay ₡18 750'],
  ['outline', 'Print'],
  ['secondary', 'Split'],
  ['ghost', 'Move'],
  ['destructive', 'Cancel tab'],
  ['link', 'More'],
] as const;

/**
 * Both rows run through the same table, so a variant added there appears enabled and disabled. The
 * last toggle group sets `sm` for the group and `lg` on one item, which shows what a size on both
 * levels does.
 */
export const ButtonSection = () => (
  <Section title="Buttons">
    <Row>
      {VARIANTS.map(([variant, text]) => (
        <Button key={variant} variant={variant}>
          {text}
        </Button>
      ))}
    </Row>
    <Row>
      {VARIANTS.map(([variant, text]) => (
        <Button key={variant} variant={variant} disabled>
          {text}
        </Button>
      ))}
    </Row>
    <Row>
      <Button size="sm">Small</Button>
      <Button>Default</Button>
      <Button size="lg">Large</Button>
      <Button size="icon" aria-label="Add">
        <Plus />
      </Button>
      <Button variant="outline">
        <Pencil /> Edit
      </Button>
      <Button disabled>
        <Spinner /> Saving…
      </Button>
      <Button asChild variant="outline">
        <a href="#top">Back to the top</a>
      </Button>
    </Row>
    <ToggleGroup type="multiple" variant="outline" defaultValue={['no-ice']}>
      <ToggleGroupItem value="no-ice">Sin hielo</ToggleGroupItem>
      <ToggleGroupItem value="no-sugar">Sin azúcar</ToggleGroupItem>
      <ToggleGroupItem value="to-go">Para llevar</ToggleGroupItem>
    </ToggleGroup>
    <ToggleGroup type="single" size="sm" defaultValue="one" aria-label="Small group">
      <ToggleGroupItem value="one" size="lg">
        One
      </ToggleGroupItem>
      <ToggleGroupItem value="two">Two</ToggleGroupItem>
      <ToggleGroupItem value="three" disabled>
        Three
      </ToggleGroupItem>
    </ToggleGroup>
  </Section>
);
