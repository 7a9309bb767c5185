import { useEffect, useEffectEvent } from 'react';
import type { ClientFormValues } from '../client';
import { lookupTaxpayer, pickActivityCode } from '../taxpayer-lookup';

const TYPING_PAUSE_MS = 400;

/** Writes the registered name to an identification, once nobody types any more. */
export function useTaxpayerAutofill(
  identification: string,
  fill: (values: Pick<ClientFormValues, 'name' | 'tipo' | 'activityCode'>) => void,
) {
  const onFound = useEffectEvent(fill);
  useEffect(() => {
    if (!identification.trim()) return;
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
