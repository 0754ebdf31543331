import type { PartnerTeamPermission } from '@/data/services/serviceRecords';
import {
  blankTradeDraft,
  getTradeDraft,
  getTradeSwitches,
  hasSamePermissions,
  setTradeFlag,
  type TradeFlag,
} from './tradeAccessRules';

const draft = (...flags: TradeFlag[]): PartnerTeamPermission => ({
  ...blankTradeDraft(' Tom@Aireside.example '),
  ...Object.fromEntries(flags.map((flag) => [flag, true])),
});
const getEnabledFlags = (access: PartnerTeamPermission) =>
  Object.entries(access)
    .filter(([, value]) => value === true)
    .map(([flag]) => flag);

test.each<[string, TradeFlag[], TradeFlag, boolean, TradeFlag[]]>([
  [
    'the last service takes all rights along',
    ['deliveryEnabled', 'canView', 'canChat'],
    'deliveryEnabled',
    false,
    [],
  ],
  [
    'one of two services',
    ['deliveryEnabled', 'inspectionEnabled', 'canView'],
    'deliveryEnabled',
    false,
    ['inspectionEnabled', 'canView'],
  ],
  [
    'who can’t see a job can’t act on it',
    ['deliveryEnabled', 'canView', 'canQuote', 'canComplete'],
    'canView',
    false,
    ['deliveryEnabled'],
  ],
  [
    'acting needs seeing',
    ['inspectionEnabled'],
    'canManage',
    true,
    ['inspectionEnabled', 'canView', 'canManage'],
  ],
  ['no right without a service', [], 'canView', true, []],
])('%s', (_, before, flag, value, after) => {
  expect(getEnabledFlags(setTradeFlag(draft(...before), flag, value))).toEqual(after);
});

test('what was withdrawn elsewhere doesn’t come back with another switch', () => {
  const savedPermissions = draft('deliveryEnabled', 'canView');
  const turnOnInspection = (saved: PartnerTeamPermission) =>
    getTradeDraft([saved], savedPermissions.email, [['inspectionEnabled', true]]);
  expect(getEnabledFlags(turnOnInspection(savedPermissions))).toEqual([
    'deliveryEnabled',
    'inspectionEnabled',
    'canView',
  ]);
  expect(getEnabledFlags(turnOnInspection(draft()))).toEqual(['inspectionEnabled']);
  expect(hasSamePermissions(turnOnInspection(savedPermissions), turnOnInspection(draft()))).toBe(false);
});

test.each<[TradeFlag[], number]>([
  [[], 2],
  [['deliveryEnabled'], 3],
  [['deliveryEnabled', 'canView'], 7],
])('with %j, %i switches can be turned', (flags, enabledCount) => {
  expect(getTradeSwitches(draft(...flags)).filter(({ isEnabled }) => isEnabled)).toHaveLength(enabledCount);
});
