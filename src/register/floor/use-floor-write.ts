import { useIsMutating, useMutation } from '@tanstack/react-query';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import { isForConnection } from '../../platform/reachability';
import { useOrganizationContext } from '../../session/organization-context';
import { notify } from '../../ui/notify';

const FLOOR_WRITES = ['floor'];

/** Whether a change of the floor is on its way. */
export const useIsFloorSyncing = () => useIsMutating({ mutationKey: FLOOR_WRITES }) > 0;

type FloorWrite = { action: string; run: (organizationId: string) => Promise<unknown> };

/** Changes rooms and tables. What is refused has changed nothing, and whoever did it hears so. */
export function useFloorWrite() {
  const translator = useTranslator();
  const organizationId = useOrganizationContext().currentOrganization?.id;
  const { mutate } = useMutation({
    mutationKey: FLOOR_WRITES,
    mutationFn: async ({ run }: FloorWrite) => {
      if (!organizationId) throw new Error('Organization not selected');
      await run(organizationId);
    },
    onError: (error, { action }) => {
      console.error(`[Floor] ${action} failed:`, error);
      if (isForConnection(error)) {
        notify.error(translator('Errors.connectionFailed'), { duration: 5_000 });
      } else {
        const description = describeFailure(error, translator);
        notify.error(translator('Errors.unexpectedError'), { description, duration: 5_000 });
      }
    },
  });
  /** The action is named for the log, as in "removing table". */
  return (action: string, run: FloorWrite['run']) => mutate({ action, run });
}
