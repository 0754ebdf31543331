import { useLoad } from '@/core/useLoad';
import type { CarListing } from '@/data/listings/carListing';
import { ConditionReport, hasDamageReport } from '@/features/vehicle/offered/damage/ConditionReport';
import { getDamage } from '@/features/vehicle/offered/damage/damageApi';

interface ConditionSectionProps {
  vehicle: CarListing;
  isReading: boolean;
}

export function ConditionSection({ vehicle, isReading }: ConditionSectionProps) {
  const damage = useLoad(() => getDamage(vehicle.id), { on: 'mount', enabled: hasDamageReport(vehicle) });
  return <ConditionReport vehicle={vehicle} damage={damage} isReading={isReading} />;
}
