/*
 * Puts together a random feature list for a vehicle from three tiers of equipment, plus extras for
 * its body type and for plug-in power. Price, and for the middle tier age, decide how many entries
 * are requested from the upper tiers.
 */
import type { Random } from '../kit/random';
import type { Model } from './models';

const common = [
  'Air Conditioning',
  'Electric Windows',
  'Bluetooth',
  'DAB Radio',
  'Alloy Wheels',
  'ISOFIX',
  'ABS',
  'Electronic Stability Control',
  'Cruise Control',
  'USB Ports',
  'Rear Parking Sensors',
  'Hill Start Assist',
  'Tyre Pressure Monitoring',
];
/**
 * A model that cost 19500 asks for 5 of these, or 7 if its age is below 4. At 56700 the newer
 * vehicle asks for 16, more than the list holds.
 */
const better = [
  'Climate Control',
  'Heated Seats',
  'Navigation',
  'Apple CarPlay',
  'Android Auto',
  'Reverse Camera',
  'Front Parking Sensors',
  'Automatic Headlights',
  'Rain-Sensing Wipers',
  'LED Headlights',
  'Keyless Entry',
  'Lane Assist',
  'Automatic Emergency Braking',
  'Power-Folding Mirrors',
  'Privacy Glass',
];
/**
 * Models up to about 25000 get none of these, and each further 4000 adds roughly one: 41200 gives
 * 16200 / 4000, rounded to 4.
 */
const best = [
  'Leather Seats',
  'Electric Seats',
  'Panoramic Roof',
  'Adaptive Cruise Control',
  'Head-Up Display',
  '360 Camera',
  'Premium Sound System',
  'Matrix LED Headlights',
  'Electric Tailgate',
  'Wireless Phone Charging',
  'Ambient Lighting',
  'Heated Steering Wheel',
  'Blind Spot Monitoring',
];
/**
 * The keys have to match the bodyType of a Model. Types without an entry, such as HATCHBACK and
 * SEDAN, get no extras.
 */
const bodyExtras: Record<string, string[]> = {
  ESTATE: ['Roof Rails', 'Split-Folding Rear Seats', 'Electric Tailgate'],
  SUV: ['Roof Rails', 'Split-Folding Rear Seats', 'Hill Descent Control'],
  MPV: ['7 Seats', 'Third-Row Seats', 'Split-Folding Rear Seats'],
  PICKUP_TRUCK: ['Four-Wheel Drive', 'Tow Bar', 'Hill Descent Control'],
  VAN: ['Sliding Rear Doors', 'Tow Bar', 'Speed Limiter'],
  COUPE: ['Sport Suspension', 'Drive Modes'],
  CONVERTIBLE: ['Heated Mirrors', 'Sport Suspension'],
};
const electricExtras = ['Rapid Charging', 'Type 2 Charging Cable', 'Regenerative Braking', 'Heat Pump'];

/** Newer and more expensive vehicles tend to have more features. */
export function createRandomFeatures(
  random: Random,
  { newPrice, bodyType, fuelType }: Model,
  age: number,
): string[] {
  // Other hybrids do not count, as the electric extras include charging equipment.
  const isPlugIn = fuelType === 'ELECTRIC' || fuelType === 'PLUGIN_HYBRID';
  const chosen = [
    ...random.pickSome(common, random.integer(7, 11)),
    ...random.pickSome(better, Math.round(newPrice / 4000) + (age < 4 ? 2 : 0)),
    ...random.pickSome(best, Math.max(0, Math.round((newPrice - 25_000) / 4000))),
    ...random.pickSome(bodyExtras[bodyType] ?? [], 2),
    ...(isPlugIn ? random.pickSome(electricExtras, 3) : []),
  ];
  // The lists overlap: Electric Tailgate is in both the best tier and the ESTATE extras, so it
  // could be picked twice.
  return [...new Set(chosen)];
}
