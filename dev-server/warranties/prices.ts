/*
 * Works out the price of a warranty as a list of lines, starting with the cover for the kind of
 * vehicle. The other lines are a discount for the lower repair limit, a surcharge for labour and
 * the chosen extras. All amounts are in pence, and the total is their sum.
 */
import { listOf, oneOf } from '../kit/validation';

const vehicles = { CAR: ['a car', 36_000], SUV: ['an SUV', 44_500] } as const;
/**
 * Shares of the base price by hourly rate. For an SUV, 150 adds 44,500 * 0.75 = 33,375 pence.
 */
const labourShares: Record<number, number> = { 75: 0, 100: 0.5, 150: 0.75, 200: 1 };
const extras = {
  AIRBAGS: ['Airbag protection', 2000],
  DRIVER_ASSISTANCE: ['Driver assistance', 2000],
  EMISSIONS: ['Emissions', 2000],
  MULTIMEDIA: ['Multimedia', 8000],
} as const;

export const selectionFields = {
  vehicleCategory: oneOf(['CAR', 'SUV']),
  months: oneOf([12]),
  repairLimit: oneOf([1000, 2000]),
  labourRate: oneOf([75, 100, 150, 200]),
  extras: listOf(oneOf(['AIRBAGS', 'DRIVER_ASSISTANCE', 'EMISSIONS', 'MULTIMEDIA'])),
};

type Selection = {
  vehicleCategory: keyof typeof vehicles;
  repairLimit: number;
  labourRate: number;
  extras: (keyof typeof extras)[];
};

export type PriceLine = { code: string; label: string; amountPence: number };

/** Prices include tax. */
export function priceLines({
  vehicleCategory,
  repairLimit,
  labourRate,
  extras: selectedExtras,
}: Selection): PriceLine[] {
  const [vehicle, base] = vehicles[vehicleCategory];
  // A share of 0, as for the rate of 75, adds no line.
  const share = labourShares[labourRate] ?? 0;
  // The Set makes sure that an extra selected twice is charged once.
  return [
    { code: 'COVER', label: `12 months for ${vehicle}`, amountPence: base },
    ...(repairLimit === 1000
      ? [{ code: 'REPAIR_LIMIT', label: '£1,000 single repair limit', amountPence: -3000 }]
      : []),
    ...(share > 0
      ? [{ code: 'LABOUR_RATE', label: `£${labourRate} labour per hour`, amountPence: base * share }]
      : []),
    ...[...new Set(selectedExtras)].map((code) => ({
      code,
      label: extras[code][0],
      amountPence: extras[code][1],
    })),
  ];
}
