import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { notify } from '../../ui/notify';
import type { Client, ClientFormValues } from './client';
import { useClientMutations } from './use-client-mutations';

/** Saves what the form holds. True once it is stored: until then the form keeps what was typed. */
export function useSaveClient() {
  const translator = useTranslator();
  const { createClient, updateClient, findClientByIdentification } = useClientMutations();
  const [isSaving, setIsSaving] = useState(false);

  const isFree = async (identification: string, id: string) => {
    try {
      const other = await findClientByIdentification(identification);
      if (!other || other.id === id) return true;
      notify.error(translator('Clients.clientAlreadyExists'));
    } catch (error) {
      console.error('The identification could not be checked:', error);
      notify.error(translator('Errors.unexpectedError'));
    }
    return false;
  };

  /** `id` is that of the new customer, too. */
  const saveClient = async (id: string, values: ClientFormValues, edited?: Client) => {
    setIsSaving(true);
    try {
      if (!(await isFree(values.identification, id))) return false;
      const { activityCode: _, discount = 0, ...kept } = values;
      if (edited) {
        await updateClient({ changed: { ...edited, ...kept, discount }, before: edited });
      } else await createClient({ ...values, id });
      return true;
    } catch {
      // The person has been told.
      return false;
    } finally {
      setIsSaving(false);
    }
  };

  return { saveClient, isSaving };
}
