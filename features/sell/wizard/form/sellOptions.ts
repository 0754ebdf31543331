/*
 * Holds the choices that the sell form offers, mostly as pairs of stored value and visible label.
 * Two helpers build many of the lists: `options` from a table of codes and labels, and
 * `textOptions` where the label is itself the value. Other code depends on the values:
 * `relationships.ts` tests stored answers against them, and `vehicleValues.ts` takes its HGV body
 * codes from here.
 */
import { BODY_TYPE_ICONS } from '@/features/vehicle/shared/cards/bodyTypeIcons';
import type { IconName } from '@/ui/icons';

/** `v` is the value, and `l` the label. */
export interface SellOption {
  v: string;
  l: string;
}

/**
 * The list follows the order of the table, except that JavaScript moves keys that look like whole
 * numbers to the front.
 */
const options = (labels: Record<string, string>): readonly SellOption[] =>
  Object.entries(labels).map(([v, l]) => ({ v, l }));
/**
 * Here a change of wording also changes the stored value.
 */
const textOptions = (...texts: string[]): readonly SellOption[] =>
  texts.map((text) => ({ v: text, l: text }));

export const SELL_FUEL_OPTIONS = options({
  PETROL: 'Petrol',
  DIESEL: 'Diesel',
  ELECTRIC: 'Electric',
  HYBRID: 'Hybrid',
  PETROL_HYBRID: 'Petrol Hybrid',
  DIESEL_HYBRID: 'Diesel Hybrid',
  PLUGIN_HYBRID: 'Plug-in Hybrid',
  PETROL_PLUGIN_HYBRID: 'Petrol Plug-in Hybrid',
  DIESEL_PLUGIN_HYBRID: 'Diesel Plug-in Hybrid',
  LPG: 'LPG',
  BI_FUEL: 'Bi Fuel',
  NATURAL_GAS: 'Natural Gas',
  HYDROGEN_CELL: 'Hydrogen',
  UNLISTED: 'Unlisted',
});

export const SELL_TRANSMISSION_OPTIONS = options({
  AUTOMATIC: 'Automatic',
  MANUAL: 'Manual',
  SEMI_AUTOMATIC: 'Semi-Auto',
  CVT: 'CVT',
});

export const SELL_DRIVE_TYPE_OPTIONS = textOptions('FWD', 'RWD', 'AWD', '4WD');

export const SELL_SERVICE_HISTORY_OPTIONS = textOptions(
  'Full Main Dealer',
  'Full Independent',
  'Partial',
  'None',
);

export const SELL_CONDITION_OPTIONS = options({
  EXCELLENT: 'Excellent',
  GOOD: 'Good',
  FAIR: 'Fair',
  POOR: 'Poor',
});

export const SELL_OWNER_OPTIONS: readonly SellOption[] = [
  { v: '1', l: '1 Owner' },
  { v: '2', l: '2 Owners' },
  { v: '3', l: '3 Owners' },
  { v: '4', l: '4 Owners' },
  { v: '5+', l: '5+ Owners' },
];

/**
 * "3" stands for three or more, and only the label says so.
 */
export const SELL_KEY_OPTIONS: readonly SellOption[] = [
  { v: '0', l: '0' },
  { v: '1', l: '1' },
  { v: '2', l: '2' },
  { v: '3', l: '3+' },
];

export const SELL_EURO_STANDARDS = options({
  EURO_4: 'EURO 4',
  EURO_5: 'EURO 5',
  EURO_6: 'EURO 6',
  EURO_6D: 'EURO 6D',
});

/**
 * NONE is an answer in itself; an unanswered question is empty text.
 */
export const SELL_WRITE_OFF_OPTIONS = options({
  NONE: 'None',
  CAT_S: 'Cat S',
  CAT_N: 'Cat N',
  CAT_B: 'Cat B',
  CAT_A: 'Cat A',
});

interface SellBodyOption extends SellOption {
  icon: IconName;
}

export const SELL_CAR_BODY_OPTIONS: readonly SellBodyOption[] = BODY_TYPE_ICONS.map(
  ({ value, label, icon }) => ({ v: value, l: label, icon }),
);

/**
 * The values double as the codes that `normalizeNativeBodyType` in `vehicleValues.ts` accepts for
 * an HGV, so a body removed here turns into empty text there.
 */
export const SELL_HGV_BODY_OPTIONS: readonly SellBodyOption[] = [
  { v: 'HGV_TRACTOR_UNIT', l: 'Tractor Unit', icon: 'van-utility' },
  { v: 'HGV_BOX', l: 'Box', icon: 'van-utility' },
  { v: 'HGV_CURTAIN_SIDER', l: 'Curtain Sider', icon: 'van-utility' },
  { v: 'HGV_FLATBED', l: 'Flatbed', icon: 'car-pickup' },
  { v: 'HGV_TIPPER', l: 'Tipper', icon: 'car-pickup' },
  { v: 'HGV_DROPSIDE', l: 'Dropside', icon: 'car-pickup' },
  { v: 'HGV_TANKER', l: 'Tanker', icon: 'van-utility' },
  { v: 'HGV_REFRIGERATED', l: 'Refrigerated', icon: 'van-utility' },
  { v: 'HGV_CAR_TRANSPORTER', l: 'Car Transporter', icon: 'car-pickup' },
];

/** With this option, the seller describes the relationship in their own words. */
export const OTHER_OPTION = 'Other';

/**
 * `OTHER_OPTION` must stay in the list, because stored values that match no option load as that
 * choice. After renaming "Solicitor", for instance, a listing saved with it would load as "Other"
 * with "Solicitor" as the seller's own text.
 */
export const SELL_ESTATE_RELATIONSHIPS = textOptions(
  'Son',
  'Daughter',
  'Sibling',
  'Spouse',
  'Executor of Will',
  'Solicitor',
  OTHER_OPTION,
);

export const SELL_KEEPER_RELATIONSHIPS = textOptions(
  'Family member',
  'Friend',
  'Employer',
  "Selling with owner's permission",
  OTHER_OPTION,
);

export const SELL_RIBBON_PRESETS = [
  'Special Offer',
  'Limited Time Offer',
  "Manager's Special",
  'Below Market Value',
  'Weekend Deal',
  '5% Discount',
  '10% Discount',
  '15% Discount',
  'Save £500',
  'Save £1,000',
] as const;
