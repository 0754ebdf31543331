import { createHash } from 'node:crypto';
import { createSeededRandom } from '../kit/random';
import { defineStore, type ServerState } from '../kit/serverState';
import type { Vehicle } from '../listings/records';
import { type Model, models, rareModels } from './models';
import { formatVrm, normalizeVrm, plateDate } from './plates';
import { createRandomVehicle } from './vehicles';

/** Every registration that has been asked for, by its plain letters. */
export const registeredVehiclesIn = defineStore(() => new Map<string, Vehicle>());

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
    const random = createSeededRandom(turn);
    const color = random.pick(colours);
    const year = since && new Date(since).getUTCFullYear();
    const yearsOff = ({ firstYear, lastYear }: Model) =>
      year ? Math.max(firstYear - year, year - lastYear, 0) : 0;
    const min = Math.min(...choice.map(yearsOff));
    const model = random.pick(choice.filter((one) => yearsOff(one) === min));
    const built = year ? { ...model, firstYear: year, lastYear: year } : model;
    const { vehicle } = createRandomVehicle(random, built, color);
    if (!since || vehicle.vrm.slice(2, 4) === plate.slice(2, 4)) return { ...vehicle, vrm: plate };
  }
}

/** The vehicle with this registration; null where no such plate has been given out. */
export function lookUpVehicle(state: ServerState, written: string): Vehicle | null {
  const plate = formatVrm(written);
  if (!plate || (plateDate(plate) ?? 0) > Date.now()) return null;
  const register = registeredVehiclesIn(state);
  const vehicle = register.get(normalizeVrm(plate)) ?? inventVehicle(plate);
  register.set(normalizeVrm(plate), vehicle);
  return vehicle;
}
