import { createHash } from 'node:crypto';
import { randomFrom } from '../kit/random';
import { keeps, type World } from '../kit/world';
import type { Vehicle } from '../listings/records';
import { type Model, models, rareModels } from './models';
import { plainPlate, plateDate, readPlate } from './plates';
import { makeVehicle } from './vehicles';

/** Every registration that has been asked for, by its plain letters. */
export const registerIn = keeps(() => new Map<string, Vehicle>());

const startsWith = (body: string) => (model: Model) =>
  model.vehicleType === body || model.bodyType.startsWith(body);

/** Plates that end like this have a vehicle of that kind, so that each kind can be tried out. */
const endings: Record<string, Model[]> = {
  BKE: rareModels.filter(startsWith('MOTORCYCLE')),
  HGV: rareModels.filter(startsWith('HGV')),
  CMP: rareModels.filter(startsWith('CAMPERVAN')),
  VAN: models.filter(startsWith('VAN')),
};

const colours = ['Silver', 'Grey', 'Black', 'White', 'Blue', 'Red', 'Green', 'Orange'];

/** Makes up the vehicle behind a plate: always the same one, and as old as the plate says. */
function inventVehicle(plate: string): Vehicle {
  const seed = createHash('sha256').update(plate).digest().readUInt32BE();
  const since = plateDate(plate);
  const choice = endings[plate.slice(-3)] ?? models;
  for (let turn = seed; ; turn += 1) {
    const random = randomFrom(turn);
    const color = random.pick(colours);
    const year = since && new Date(since).getUTCFullYear();
    const yearsOff = ({ firstYear, lastYear }: Model) =>
      year ? Math.max(firstYear - year, year - lastYear, 0) : 0;
    const least = Math.min(...choice.map(yearsOff));
    const model = random.pick(choice.filter((one) => yearsOff(one) === least));
    const built = year ? { ...model, firstYear: year, lastYear: year } : model;
    const { vehicle } = makeVehicle(random, built, color);
    if (!since || vehicle.vrm.slice(2, 4) === plate.slice(2, 4)) return { ...vehicle, vrm: plate };
  }
}

/** The vehicle with this registration; null where no such plate has been given out. */
export function registeredVehicle(world: World, written: string): Vehicle | null {
  const plate = readPlate(written);
  if (!plate || (plateDate(plate) ?? 0) > Date.now()) return null;
  const register = registerIn(world);
  const vehicle = register.get(plainPlate(plate)) ?? inventVehicle(plate);
  register.set(plainPlate(plate), vehicle);
  return vehicle;
}
