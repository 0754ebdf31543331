/*
 * Tests how linked permissions change together, how unsaved changes combine with saved
 * permissions, and how many switches can be used.
 */
import type { PartnerTeamPermission } from '@/data/services/serviceRecords';
import {
  blankTradeDraft,
  getTradeDraft,
  getTradeSwitches,
  hasSamePermissions,
  setTradeFlag,
  type TradeFlag,
} from './tradeAccessRules';

/**
 * The address has spaces and capitals, so the lookup by email only works if both sides are
 * normalized.
 */
const draft = (...flags: TradeFlag[]): PartnerTeamPermission => ({
  ...blankTradeDraft(' Tom@Aireside.example '),
  ...Object.fromEntries(flags.map((flag) => [flag, true])),
});
/**
 * The `true` check drops the email. Flags come out in the key order of `blankTradeDraft`, so
 * expected lists must follow that order rather than the order of the changes.
 */
const getEnabledFlags = (access: PartnerTeamPermission) =>
  Object.entries(access)
    .filter(([, value]) => value === true)
    .map(([flag]) => flag);

// Columns: the name, the flags that are on before, the flag to change, its new value, and the
// flags that are on after.
test.each<[string, TradeFlag[], TradeFlag, boolean, TradeFlag[]]>([
  [
    'turning off the last service removes all permissions',
    ['deliveryEnabled', 'canView', 'canChat'],
    'deliveryEnabled',
    false,
    [],
  ],
  [
    'turning off one of two services keeps the permissions',
    ['deliveryEnabled', 'inspectionEnabled', 'canView'],
    'deliveryEnabled',
    false,
    ['inspectionEnabled', 'canView'],
  ],
  [
    'turning off "View jobs" removes the permissions that need it',
    ['deliveryEnabled', 'canView', 'canQuote', 'canComplete'],
    'canView',
    false,
    ['deliveryEnabled'],
  ],
  [
    'turning on "Manage job" also turns on "View jobs"',
    ['inspectionEnabled'],
    'canManage',
    true,
    ['inspectionEnabled', 'canView', 'canManage'],
  ],
  ['permissions can’t be turned on without a service', [], 'canView', true, []],
])('%s', (_, before, flag, value, after) => {
  expect(getEnabledFlags(setTradeFlag(draft(...before), flag, value))).toEqual(after);
});

test('an unsaved change doesn’t restore permissions that were revoked elsewhere', () => {
  const savedPermissions = draft('deliveryEnabled', 'canView');
  // Replays one unsaved change on whichever permissions are saved at that moment.
  const turnOnInspection = (saved: PartnerTeamPermission) =>
    getTradeDraft([saved], savedPermissions.email, [['inspectionEnabled', true]]);
  expect(getEnabledFlags(turnOnInspection(savedPermissions))).toEqual([
    'deliveryEnabled',
    'inspectionEnabled',
    'canView',
  ]);
  // Here the saved flags are all off, so only the user's own change may appear.
  expect(getEnabledFlags(turnOnInspection(draft()))).toEqual(['inspectionEnabled']);
  expect(hasSamePermissions(turnOnInspection(savedPermissions), turnOnInspection(draft()))).toBe(false);
});

// The two service switches can always be used. A service adds "View jobs", which makes 3, and
// `canView` adds the four that depend on it, which makes 7.
test.each<[TradeFlag[], number]>([
  [[], 2],
  [['deliveryEnabled'], 3],
  [['deliveryEnabled', 'canView'], 7],
])('with %j, %i switches are enabled', (flags, enabledCount) => {
  expect(getTradeSwitches(draft(...flags)).filter(({ isEnabled }) => isEnabled)).toHaveLength(enabledCount);
});
