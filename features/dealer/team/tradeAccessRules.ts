/*
 * Rules for staff permissions, without any state or requests. Permissions form three levels: a
 * service, then `canView`, then the four dependent ones, and nothing may be on without the level
 * above it. `setTradeFlag` keeps this up for each change, `getTradeDraft` replays a list of
 * changes through it, and `getTradeSwitches` uses the same levels to decide which switches can be
 * pressed.
 */
import type { PartnerTeamPermission } from '@/data/services/serviceRecords';
import { type DealerStaff, getDisplayName } from './dealerStaff';

export type TradeFlag = Exclude<keyof PartnerTeamPermission, 'email'>;

const services = ['deliveryEnabled', 'inspectionEnabled'] as const;
/** Permissions that require `canView`. */
const dependentPermissions = ['canChat', 'canQuote', 'canManage', 'canComplete'] as const;

export const normalizeEmail = (email: string): string => email.trim().toLowerCase();

export const blankTradeDraft = (email: string): PartnerTeamPermission => ({
  email: normalizeEmail(email),
  deliveryEnabled: false,
  inspectionEnabled: false,
  canView: false,
  canChat: false,
  canQuote: false,
  canManage: false,
  canComplete: false,
});

const turnOff = (draft: PartnerTeamPermission, flags: readonly TradeFlag[]): PartnerTeamPermission => ({
  ...draft,
  ...Object.fromEntries(flags.map((permission) => [permission, false])),
});

/** Changes one permission, and adjusts the others that are linked to it. */
export function setTradeFlag(
  draft: PartnerTeamPermission,
  flag: TradeFlag,
  value: boolean,
): PartnerTeamPermission {
  // Applied before the checks, so that they see the services as they will be after the change.
  const changed = { ...draft, [flag]: value };
  // With only `deliveryEnabled` on, turning it off clears everything. Turning on `canView` without
  // a service ends here too, and is undone.
  if (!services.some((service) => changed[service]))
    return turnOff(changed, ['canView', ...dependentPermissions]);
  if (flag === 'canView' && !value) return turnOff(changed, dependentPermissions);
  // Turning on `canChat` also turns on `canView`, whereas turning it off leaves `canView` alone.
  const needsView = value && dependentPermissions.some((permission) => permission === flag);
  return needsView ? { ...changed, canView: true } : changed;
}

export type TradeFlagChange = readonly [flag: TradeFlag, value: boolean];

/** Returns a staff member's saved permissions with the unsaved changes applied. */
export function getTradeDraft(
  permissions: readonly PartnerTeamPermission[],
  key: string,
  changes: readonly TradeFlagChange[] = [],
): PartnerTeamPermission {
  // `key` must already be normalized, as only the saved address is normalized here.
  const saved = permissions.find(({ email }) => normalizeEmail(email) === key);
  // Later spreads win: saved flags replace the blank ones, and the key replaces the address as it
  // was saved. Someone without a saved entry starts with everything off.
  return changes.reduce((draft, [flag, value]) => setTradeFlag(draft, flag, value), {
    ...blankTradeDraft(key),
    ...saved,
    email: key,
  });
}

export function getTradeSwitches(draft: PartnerTeamPermission) {
  const hasService = services.some((service) => draft[service]);
  const canAct = hasService && draft.canView;
  const rows: [flag: TradeFlag, label: string, isEnabled: boolean][] = [
    ['deliveryEnabled', 'Delivery & Recovery', true],
    ['inspectionEnabled', 'Vehicle Inspection', true],
    ['canView', 'View jobs', hasService],
    ['canChat', 'Job chat', canAct],
    ['canQuote', 'Can bid / quote', canAct],
    ['canManage', 'Manage job', canAct],
    ['canComplete', 'Complete job', canAct],
  ];
  return rows.map(([flag, label, isEnabled]) => ({ flag, label, isEnabled, value: draft[flag] }));
}

/**
 * Compares the flags only and ignores the email address.
 */
export const hasSamePermissions = (one: PartnerTeamPermission, other: PartnerTeamPermission): boolean =>
  getTradeSwitches(one).every(({ flag, value }) => value === other[flag]);

export const getTradeStaff = ({ active, pending }: DealerStaff) => [
  ...active.map(({ user }) => ({
    key: normalizeEmail(user.email),
    name: getDisplayName(user),
    isPending: false,
  })),
  ...pending.map(({ email }) => ({ key: normalizeEmail(email), name: email, isPending: true })),
];
