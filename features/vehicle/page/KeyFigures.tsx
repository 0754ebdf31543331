import { formatMileage } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';
import { NOT_SPECIFIED } from '@/data/listings/vehicleCodes';
import { FactGrid } from '@/features/vehicle/shared/FactGrid';

/** The four figures by which people judge a vehicle first. A caravan has no engine to tell of. */
export function KeyFigures({ vehicle, isCaravan }: { vehicle: CarListing; isCaravan: boolean }) {
  const { year, mileage, fuelType, transmission } = vehicle;
  const figures = [
    { label: 'YEAR', value: year ? `${year}` : null },
    { label: 'MILEAGE', value: mileage === null ? null : formatMileage(mileage) },
    { label: 'FUEL', value: isCaravan ? null : fuelType },
    { label: 'TRANSMISSION', value: isCaravan ? null : transmission || NOT_SPECIFIED },
  ];
  const facts = figures.flatMap(({ label, value }) => (value ? [{ label, value }] : []));
  // One alone would only repeat the title.
  return facts.length > 1 ? <FactGrid perRow={2} facts={facts} /> : null;
}
