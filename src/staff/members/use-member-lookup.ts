import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { queryKeys } from '../../data/query-keys';
import { isEmail } from '../../platform/is-email';
import { useOrganizationContext } from '../../session/organization-context';
import { membersService, normalizeEmail } from '../members-service';

/** Finds out whether the person to be added has an account already. */
export function useMemberLookup() {
  const [email, setEmail] = useState('');
  const organizationId = useOrganizationContext().currentOrganization?.id ?? '';
  const { data, isFetching, error } = useQuery({
    queryKey: queryKeys.profileByEmail(organizationId, email),
    queryFn: () => membersService.resolveMemberByEmail(email, organizationId),
    enabled: email !== '' && organizationId !== '',
    staleTime: 60_000,
  });
  return {
    checkEmail: (text: string) => setEmail(isEmail(text) ? normalizeEmail(text) : ''),
    forgetEmail: () => setEmail(''),
    isChecking: isFetching,
    /** Adding them asks again, so a failed look-up does no harm. */
    account: email && !isFetching && !error && data?.found ? data : null,
  };
}
