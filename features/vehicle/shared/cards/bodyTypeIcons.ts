import type { BodyType } from '@/data/listings/vehicleCodes';
import type { IconName } from '@/ui/icons';

/** In the default display order. */
export const BODY_TYPE_ICONS = [
  { value: 'HATCHBACK', label: 'Hatchback', icon: 'car-hatchback' },
  { value: 'SEDAN', label: 'Sedan', icon: 'car' },
  { value: 'ESTATE', label: 'Estate', icon: 'car-estate' },
  { value: 'STATION_WAGON', label: 'Station Wagon', icon: 'car-estate' },
  { value: 'SUV', label: 'SUV', icon: 'car-side' },
  { value: 'CROSSOVER', label: 'Crossover', icon: 'car-side' },
  { value: 'COUPE', label: 'Coupé', icon: 'car-sports' },
  { value: 'SPORTS_CAR', label: 'Sports Car', icon: 'car-sports' },
  { value: 'CONVERTIBLE', label: 'Convertible', icon: 'car-convertible' },
  { value: 'MINIVAN', label: 'Minivan', icon: 'car-minivan' },
  { value: 'MPV', label: 'MPV', icon: 'car-2-plus' },
  { value: 'VAN', label: 'Van', icon: 'van-utility' },
  { value: 'CARAVAN', label: 'Caravan', icon: 'caravan' },
  { value: 'CAMPERVAN', label: 'Campervan', icon: 'rv-truck' },
  { value: 'PICKUP_TRUCK', label: 'Pickup Truck', icon: 'car-pickup' },
] as const satisfies { value: BodyType; label: string; icon: IconName }[];
