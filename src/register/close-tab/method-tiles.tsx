/*
 * Shows the ways to pay as buttons, in the order given, and passes a tapped one on to the caller.
 * The choice itself lives with the caller, through chosenId, so a tap that is refused leaves the
 * tile in use as it was.
 */
import { useTranslator } from '../../i18n/language-context';
import { useOrganizationContext } from '../../session/organization-context';
import type { PaymentMethod } from '../../tabs/payments/payment-method';
import { PaymentMethodIcon } from '../../tabs/payments/payment-method-icon';
import { lacksExchangeRate } from '../../tabs/payments/payments';
import { notify } from '../../ui/notify';

type MethodTilesProps = {
  label: string;
  methods: PaymentMethod[];
  /** The one in use. */
  chosenId?: string;
  /**
   * Also called for the tile that is already chosen; not called for a method that lacks its
   * exchange rate.
   */
  onChoose: (method: PaymentMethod) => void;
};

/** Every way to pay, one tap away. */
export function MethodTiles({ label, methods, chosenId, onChoose }: MethodTilesProps) {
  const translator = useTranslator();
  const { currentOrganization } = useOrganizationContext();
  const choose = (method: PaymentMethod) => {
    // The check comes before the choice, so that no row ends up with a method whose amounts can't
    // be converted. The cashier gets the notice below instead.
    if (!lacksExchangeRate(method, currentOrganization)) return onChoose(method);
    notify.error(translator('Tabs.noExchangeRate'), {
      description: translator('Tabs.noExchangeRateDescription'),
    });
  };
  // Without a chosenId no tile is pressed. Each one is of type button, so that it would not submit
  // a form around it.
  return (
    <fieldset
      aria-label={label}
      className="grid grid-cols-3 gap-2 sm:max-md:grid-cols-4 lg:grid-cols-4"
    >
      {methods.map((method) => (
        <button
          key={method.id}
          type="button"
          aria-pressed={method.id === chosenId}
          className="flex h-16 min-w-0 flex-col items-center justify-center gap-0.5 rounded-lg border chosen:border-primary chosen:bg-primary/12 px-0.5 chosen:font-medium text-sm chosen:text-primary hover:bg-accent active:bg-accent max-sm:text-[0.8125rem] sm:px-1.5"
          onClick={() => choose(method)}
        >
          <PaymentMethodIcon {...method} className="size-5 shrink-0" />
          <span className="line-clamp-2 max-w-full leading-tight">{method.name}</span>
        </button>
      ))}
    </fieldset>
  );
}
