/*
 * Decides how much of an account another person may see: whether the profile opens at all, and
 * whether the surname is written out.
 */
import { type Account, accountsIn } from '../accounts/records';
import { ownedDealership } from '../dealerships/records';
import { requireFound, throwHttpError } from '../kit/httpError';
import type { ServerState } from '../kit/serverState';

export function requirePublicAccount(state: ServerState, id: string, reader: Account | null): Account {
  const account = requireFound(accountsIn(state).get(id), 'This profile');
  // A guest's `reader?.id` is undefined and never equals `id`, so guests are refused a private
  // profile while its owner still gets it.
  if (!account.showPublicProfile && reader?.id !== id)
    throwHttpError(404, 'This person keeps their profile private.');
  return account;
}

/** Shortens the surname to its initial, unless `isNameVisible` is true or the user owns a dealership. */
export const publicSurname = (
  state: ServerState,
  { id, lastName }: Pick<Account, 'id' | 'lastName'>,
  isNameVisible: boolean,
): string => (isNameVisible || ownedDealership(state, id) ? lastName : lastName.charAt(0));
