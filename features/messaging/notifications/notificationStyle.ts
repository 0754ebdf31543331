/*
 * Gives a notification its look and its age text. Styles are kept as short tuples of colour names,
 * built by helpers that each stand for a mood, so notifications with a similar meaning share their
 * colours. The names are turned into actual colours only when a style is looked up.
 */
import { formatLocalDate, formatTimeAgo } from '@/core/formats';
import { getOwnValue } from '@/core/getOwnValue';
import type { NotificationType } from '@/data/notifications/notificationsApi';
import { Colors, type ColorToken } from '@/ui/colors';
import type { IconName } from '@/ui/icons';

const WEEK = 7 * 86_400_000;

type Style = [icon: IconName, color: ColorToken, bg: ColorToken];

const good = (icon: IconName): Style => [icon, 'accentGreen', 'accentGreenAlpha12'];
const bad = (icon: IconName): Style => [icon, 'accent', 'accentAlpha12'];
const info = (icon: IconName): Style => [icon, 'infoBlue', 'infoBlueAlpha12'];
const waiting = (icon: IconName): Style => [icon, 'warning', 'warningAlpha12'];
const ended = (icon: IconName): Style => [icon, 'iconMuted', 'whiteAlpha04'];

/**
 * Types may be left out here. They get the default style.
 */
const styles: Partial<Record<NotificationType, Style>> = {
  AUCTION_WON: good('trophy'),
  AUCTION_ENDED: ended('hammer-outline'),
  AUCTION_WIN_EXPIRED: bad('alert-circle'),
  WATCHLIST_ENDING_24H: waiting('heart'),
  OFFER_RECEIVED: waiting('pricetag-outline'),
  OFFER_ACCEPTED: good('checkmark-circle'),
  OFFER_REJECTED: bad('close'),
  OFFER_COUNTERED: info('arrow-forward'),
  OFFER_WITHDRAWN: ended('arrow-back'),
  DEAL_CLOSED: good('checkmark-circle'),
  MESSAGE_RECEIVED: info('chatbubble-outline'),
  DELIVERY_REQUESTED: info('cube-outline'),
  DELIVERY_ACCEPTED: good('checkmark-circle'),
  DELIVERY_DECLINED: bad('close'),
  DELIVERY_EXPIRED: ended('hourglass-outline'),
  KYC_APPROVED: good('shield-checkmark'),
  KYC_REJECTED: bad('alert-circle'),
  LISTING_SUBMITTED: waiting('hourglass-outline'),
  LISTING_APPROVED: good('checkmark-circle'),
  LISTING_REJECTED: bad('close-circle'),
  LISTING_UNPUBLISHED: waiting('eye-off-outline'),
};

const defaultStyle: Style = ['notifications-outline', 'textSecondary', 'whiteAlpha04'];

export function notifStyle(type?: string | null) {
  // The type can be any text, null or undefined. Reading own values only keeps a type such as
  // 'constructor' from matching an inherited property, which couldn't be unpacked as a style.
  const [icon, color, bg] = getOwnValue(styles, type) ?? defaultStyle;
  return { icon, color: Colors[color], bg: Colors[bg] };
}

/** Returns an age such as "5m ago", or the date after a week. */
export function notifTimeAgo(createdAt: string, now = Date.now()): string {
  // Exactly seven days already gives the date, while a millisecond less gives '6d ago'.
  if (now - Date.parse(createdAt) >= WEEK) return formatLocalDate(createdAt);
  const age = formatTimeAgo(createdAt, now, '');
  // An empty age means less than a minute, or a time in the future if the phone's clock is behind.
  return age ? `${age} ago` : 'Just now';
}
