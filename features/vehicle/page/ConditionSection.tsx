/*
 * Loads the damage records of a vehicle and hands the load result as a whole to `ConditionReport`,
 * which does the drawing.
 */
import { useLoad } from '@/core/loading/useLoad';
import type { CarListing } from '@/data/listings/carListing';
import { getDamage } from '@/data/listings/damageApi';
import { ConditionReport, hasDamageReport } from '@/features/vehicle/offered/damage/ConditionReport';

interface ConditionSectionProps {
  vehicle: CarListing;
  isReading: boolean;
}

export function ConditionSection({ vehicle, isReading }: ConditionSectionProps) {
  // The load is enabled only if `hasDamageReport` accepts the vehicle. The hook itself is called
  // on every render, as hooks must be.
  const damage = useLoad(() => getDamage(vehicle.id), { on: 'mount', enabled: hasDamageReport(vehicle) });
  return <ConditionReport vehicle={vehicle} damage={damage} isReading={isReading} />;
}
