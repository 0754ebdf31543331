import { throwHttpError } from '../kit/httpError';
import type { ServerState } from '../kit/serverState';
import { type Account, accountsIn } from './records';

type Settings = Record<string, unknown>;

const isRecord = (value: unknown): value is Settings =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const getNotificationSettings = ({
  preferences: { notifications },
}: Pick<Account, 'preferences'>): Settings => (isRecord(notifications) ? notifications : {});

/** The setting for a type of notification, and its default. */
const settingByType: Record<string, [setting: string, isOn: boolean]> = {
  OUTBID: ['outbid', true],
  AUCTION_LEADING: ['outbid', true],
  WATCHLIST_ENDING_24H: ['endingSoon', true],
  OFFER_COUNTERED: ['counterOffer', true],
  OFFER_ACCEPTED: ['offerAccepted', true],
  OFFER_REJECTED: ['offerDeclined', false],
};

export function getNotificationChannels(
  account: Account,
  { type, data }: { type: string; data?: Settings },
): { socket: boolean; email: boolean } {
  const settings = getNotificationSettings(account);
  const [setting = '', isOn = true] = settingByType[type] ?? [];
  const socket = settings.muteAll !== true && (settings[setting] ?? isOn) === true;
  const wantsSaleEmails = !data?.isOwnSale || account.notifyOnSale;
  return { socket, email: socket && settings.email !== false && wantsSaleEmails };
}

/** Keeps preferences that `changes` doesn't contain, because a request may only contain some of them. */
export function updatePreferences(state: ServerState, account: Account, changes: Settings): void {
  const { notifications, expoPushToken } = changes;
  if (notifications !== undefined && !isRecord(notifications)) {
    throwHttpError(400, 'The notification settings must be an object.');
  }
  // A phone has one push token, so remove it from the users who have registered the phone before.
  for (const other of expoPushToken ? accountsIn(state).values() : []) {
    if (other.preferences.expoPushToken === expoPushToken) delete other.preferences.expoPushToken;
  }
  account.preferences = {
    ...account.preferences,
    ...changes,
    ...(notifications && { notifications: { ...getNotificationSettings(account), ...notifications } }),
  };
}
