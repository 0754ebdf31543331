/*
 * Turns the query of a service link into form values, dropping what the form can't use: an unknown
 * `kind`, a year out of range, or the whole vehicle if it has no id.
 */
import { normalizeVrm } from '@/data/listings/vehicleName';
import type { MainStackParamList } from '@/navigation/routeParams';

const kinds = {
  DELIVERY: ['delivery', 'collection', 'recovery'],
  INSPECTION: ['prepurchase', 'mechanical', 'cosmetic', 'stock'],
};

function parseVehicle(query: URLSearchParams) {
  // Trims before it cuts. A missing or blank value becomes `undefined`, so that `??` can supply
  // the default title.
  const readParam = (name: string, length: number) => query.get(name)?.trim().slice(0, length) || undefined;
  const listingId = readParam('listingId', 36);
  if (!listingId) return undefined;
  // Trimmed first, so " 2019 " passes the test for four digits below.
  const year = query.get('year')?.trim() ?? '';
  return {
    listingId,
    title: readParam('vehicleTitle', 120) ?? 'Selected vehicle',
    registration: normalizeVrm(query.get('registration')).slice(0, 10) || undefined,
    make: readParam('make', 60),
    model: readParam('model', 60),
    year: /^\d{4}$/.test(year) && Number(year) >= 1900 && Number(year) <= 2100 ? Number(year) : undefined,
  };
}

/** Returns the values with which a link prefills the form for a service request. */
export const serviceJobParams = (
  serviceType: 'DELIVERY' | 'INSPECTION',
  query: URLSearchParams,
): MainStackParamList['CreateServiceJob'] => ({
  serviceType,
  kind: kinds[serviceType].find((kind) => kind === query.get('kind')),
  purchase: parseVehicle(query),
});
