import { type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query';
import { describeFailure, knownReason } from '../i18n/describe-failure';
import { useTranslator } from '../i18n/language-context';
import type { TranslationKey } from '../i18n/translate';
import { useOrganizationContext } from '../session/organization-context';
import { notify } from '../ui/notify';
import type { Message } from './refusals';

type CatalogWrite<Values> = {
  write: (values: Values, organizationId: string) => Promise<unknown>;
  /** The reads that it makes old. */
  refreshes: readonly ((organizationId: string) => QueryKey)[];
  /** Told when it is done; nothing where the page shows it. */
  done?: Message;
  /** Above what the backend says; without it, the error is simply unexpected. */
  failed?: TranslationKey;
  /** A refusal that staff can do something about. */
  explain?: (error: Error) => Message | undefined;
};

const DURATION_MS = 5000;

const withReason = (reason: TranslationKey, failed?: TranslationKey): Message =>
  failed ? { title: failed, description: reason } : { title: reason };

/** A change to the catalog: what came of it is told once, and what it changed is read again. */
export function useCatalogWrite<Values>({
  write,
  refreshes,
  done,
  failed,
  explain,
}: CatalogWrite<Values>) {
  const translator = useTranslator();
  const queryClient = useQueryClient();
  const organizationId = useOrganizationContext().currentOrganization?.id;

  return useMutation({
    mutationFn: async (values: Values) => {
      if (!organizationId) throw new Error('No organization selected');
      await write(values, organizationId);
    },
    onSuccess: () => {
      if (!done) return;
      notify.success(translator(done.title), {
        description: done.description && translator(done.description),
        duration: DURATION_MS,
      });
    },
    onError: (error) => {
      console.error('Error changing the catalog:', error);
      const reason = knownReason(error);
      const known = explain?.(error) ?? (reason && withReason(reason, failed));
      notify.error(translator(known?.title ?? failed ?? 'Errors.unexpectedError'), {
        description: known
          ? known.description && translator(known.description)
          : describeFailure(error, translator),
        duration: DURATION_MS,
      });
    },
    // Also after a failure: its answer may have been lost on the way back.
    onSettled: () => {
      for (const keyOf of refreshes) {
        void queryClient.invalidateQueries({ queryKey: keyOf(organizationId ?? '') });
      }
    },
  });
}
