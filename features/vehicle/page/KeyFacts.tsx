/*
 * Gathers a listing's year, mileage, fuel and transmission and shows those with a value in a grid,
 * two to a row.
 */
import { formatMileage } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';
import { NOT_SPECIFIED } from '@/data/listings/vehicleCodes';
import { FactGrid } from '@/features/vehicle/shared/FactGrid';

export function KeyFacts({ vehicle, isCaravan }: { vehicle: CarListing; isCaravan: boolean }) {
  const { year, mileage, fuelType, transmission } = vehicle;
  const figures = [
    { label: 'YEAR', value: year ? `${year}` : null },
    { label: 'MILEAGE', value: mileage === null ? null : formatMileage(mileage) },
    { label: 'FUEL', value: isCaravan ? null : fuelType },
    { label: 'TRANSMISSION', value: isCaravan ? null : transmission || NOT_SPECIFIED },
  ];
  // Null and empty values drop out here. A caravan from 2015 with null mileage keeps only its
  // year, so no grid is shown, while a mileage of 0 still counts because only null skips the
  // formatting.
  const facts = figures.flatMap(({ label, value }) => (value ? [{ label, value }] : []));
  // A single fact is usually the year, which most titles already contain.
  return facts.length > 1 ? <FactGrid perRow={2} facts={facts} /> : null;
}
