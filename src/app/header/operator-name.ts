import { useAuth } from '../../session/use-auth';

/** First the PIN user's name, then the member's, then what the address says of them. */
export function useOperatorName(): string {
  const { simpleUser, profile, user } = useAuth();
  return simpleUser?.username || profile?.full_name.trim() || user?.email?.split('@')[0] || 'User';
}
