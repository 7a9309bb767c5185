import { useIsMutating, useMutation } from '@tanstack/react-query';
import { saveOrganization } from './save-organization';

const SAVING = ['organization', 'save'];

export const useIsSavingOrganization = () => useIsMutating({ mutationKey: SAVING }) > 0;

/**
 * A save of the organization with its progress. `what` names it in the console when it fails, and
 * `onFailure` tells the person.
 */
export const useSaveOrganization = (what: string, onFailure?: () => void) =>
  useMutation({
    mutationKey: SAVING,
    mutationFn: saveOrganization,
    onError: (error) => {
      console.error(`Error updating ${what}:`, error);
      onFailure?.();
    },
  });
