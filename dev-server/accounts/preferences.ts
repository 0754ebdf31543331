import { throwHttpError } from '../kit/httpError';
import type { ServerState } from '../kit/serverState';
import { type Account, accountsIn } from './records';

type Choices = Record<string, unknown>;

const isRecord = (value: unknown): value is Choices =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const choicesOf = ({ preferences: { notifications } }: Pick<Account, 'preferences'>): Choices =>
  isRecord(notifications) ? notifications : {};

/** The switch that covers a kind of news, and how it stands until the person moves it. */
const switches: Record<string, [name: string, isOn: boolean]> = {
  OUTBID: ['outbid', true],
  AUCTION_LEADING: ['outbid', true],
  WATCHLIST_ENDING_24H: ['endingSoon', true],
  OFFER_COUNTERED: ['counterOffer', true],
  OFFER_ACCEPTED: ['offerAccepted', true],
  OFFER_REJECTED: ['offerDeclined', false],
};

/** How a person wants to hear of this kind of news, besides finding it in their list. */
export function getNotificationChannels(
  account: Account,
  { type, data }: { type: string; data?: Choices },
): { live: boolean; email: boolean } {
  const choices = choicesOf(account);
  const [name = '', isOn = true] = switches[type] ?? [];
  const live = choices.muteAll !== true && (choices[name] ?? isOn) === true;
  const isWanted = !data?.isOwnSale || account.notifyOnSale;
  return { live, email: live && choices.email !== false && isWanted };
}

/** Each program sends the preferences that it knows; the others stay. */
export function updatePreferences(state: ServerState, account: Account, changes: Choices): void {
  const { notifications, expoPushToken } = changes;
  if (notifications !== undefined && !isRecord(notifications)) {
    throwHttpError(400, 'The notification settings must be an object.');
  }
  // A phone tells its news to one person: the last who signed in there.
  for (const other of expoPushToken ? accountsIn(state).values() : []) {
    if (other.preferences.expoPushToken === expoPushToken) delete other.preferences.expoPushToken;
  }
  account.preferences = {
    ...account.preferences,
    ...changes,
    ...(notifications && { notifications: { ...choicesOf(account), ...notifications } }),
  };
}
