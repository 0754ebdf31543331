import { type Account, accountsIn } from '../accounts/records';
import { ownDealership } from '../dealerships/records';
import { found, refuse } from '../kit/refusals';
import type { World } from '../kit/world';

/** The account behind a public page, unless its owner keeps it private. */
export function shownAccount(world: World, id: string, reader: Account | null): Account {
  const account = found(accountsIn(world).get(id), 'This profile');
  if (!account.showPublicProfile && reader?.id !== id)
    refuse(404, 'This person keeps their profile private.');
  return account;
}

/** Dealerships trade under the names of their people; of a private person, strangers read the initial alone. */
export const shownSurname = (
  world: World,
  { id, lastName }: Pick<Account, 'id' | 'lastName'>,
  isKnown: boolean,
): string => (isKnown || ownDealership(world, id) ? lastName : lastName.charAt(0));
