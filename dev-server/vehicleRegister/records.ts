import { createHash } from 'node:crypto';
import { createSeededRandom } from '../kit/random';
import { defineStore, type ServerState } from '../kit/serverState';
import type { Vehicle } from '../listings/records';
import { type Model, models, rareModels } from './models';
import { formatVrm, normalizeVrm, plateDate } from './plates';
import { createRandomVehicle } from './vehicles';

/** By registration, without spaces. */
export const registeredVehiclesIn = defineStore(() => new Map<string, Vehicle>());

const hasBody = (body: string) => (model: Model) =>
  model.vehicleType === body || model.bodyType.startsWith(body);

/** To try out other kinds of vehicles, look up a registration with one of these endings. */
const modelsByEnding: Record<string, Model[]> = {
  BKE: rareModels.filter(hasBody('MOTORCYCLE')),
  HGV: rareModels.filter(hasBody('HGV')),
  CMP: rareModels.filter(hasBody('CAMPERVAN')),
  VAN: models.filter(hasBody('VAN')),
};

const colours = ['Silver', 'Grey', 'Black', 'White', 'Blue', 'Red', 'Green', 'Orange'];

/**
 * Returns a random vehicle, which only depends on the plate and the date. The vehicle has the age that the plate shows,
 * if there is one.
 */
function createVehicleForPlate(plate: string): Vehicle {
  const plateSeed = createHash('sha256').update(plate).digest().readUInt32BE();
  const issuedAt = plateDate(plate);
  const candidates = modelsByEnding[plate.slice(-3)] ?? models;
  for (let seed = plateSeed; ; seed += 1) {
    const random = createSeededRandom(seed);
    const color = random.pick(colours);
    const year = issuedAt && new Date(issuedAt).getUTCFullYear();
    const getYearDifference = ({ firstYear, lastYear }: Model) =>
      year ? Math.max(firstYear - year, year - lastYear, 0) : 0;
    const min = Math.min(...candidates.map(getYearDifference));
    const model = random.pick(candidates.filter((one) => getYearDifference(one) === min));
    const modelOfYear = year ? { ...model, firstYear: year, lastYear: year } : model;
    const { vehicle } = createRandomVehicle(random, modelOfYear, color);
    if (!issuedAt || vehicle.vrm.slice(2, 4) === plate.slice(2, 4)) return { ...vehicle, vrm: plate };
  }
}

/** Returns null if the format is unknown, or if plates with this date haven't been issued yet. */
export function lookUpVehicle(state: ServerState, vrm: string): Vehicle | null {
  const plate = formatVrm(vrm);
  if (!plate || (plateDate(plate) ?? 0) > Date.now()) return null;
  const register = registeredVehiclesIn(state);
  const vehicle = register.get(normalizeVrm(plate)) ?? createVehicleForPlate(plate);
  register.set(normalizeVrm(plate), vehicle);
  return vehicle;
}
