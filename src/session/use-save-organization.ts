import { useIsMutating, useMutation } from '@tanstack/react-query';
import { saveOrganization } from './save-organization';

const SAVING = ['organization', 'save'];

export const useIsSavingOrganization = () => useIsMutating({ mutationKey: SAVING }) > 0;

/** A save of the organization with its progress. `what` names it in the console when it fails. */
export const useSaveOrganization = (what: string) =>
  useMutation({
    mutationKey: SAVING,
    mutationFn: saveOrganization,
    onError: (error) => console.error(`Error updating ${what}:`, error),
  });
