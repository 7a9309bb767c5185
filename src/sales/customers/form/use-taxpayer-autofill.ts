import { useEffect, useEffectEvent } from 'react';
import type { ClientFormValues } from '../client';
import { lookupTaxpayer, pickActivityCode } from '../taxpayer-lookup';

const TYPING_PAUSE_MS = 400;

type Taxpayer = Pick<ClientFormValues, 'name' | 'tipo' | 'activityCode'>;

/**
 * Writes the registered name to an identification, once nobody types any more. A saved customer keeps the
 * name under which they bought: the report finds their sales by it.
 */
export function useTaxpayerAutofill(
  identification: string,
  fill: (values: Taxpayer) => void,
  saved?: Taxpayer & { identification: string },
) {
  const onFound = useEffectEvent(fill);
  const getSaved = useEffectEvent(() => saved);
  useEffect(() => {
    if (!identification.trim()) return;
    const known = getSaved();
    if (known?.identification === identification) {
      onFound({ name: known.name, tipo: known.tipo, activityCode: known.activityCode });
      return;
    }
    let isStale = false;
    const timer = setTimeout(async () => {
      const found = await lookupTaxpayer(identification);
      if (isStale || !found) return;
      onFound({
        name: found.nombre,
        tipo: found.tipoIdentificacion,
        activityCode: pickActivityCode(found.actividades),
      });
    }, TYPING_PAUSE_MS);
    return () => {
      isStale = true;
      clearTimeout(timer);
    };
  }, [identification]);
}
