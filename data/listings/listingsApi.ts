/*
 * Searches, reads and creates listings on the server. A search goes through `buildSearchQuery`,
 * which leaves out unset filters and translates fuel and body types into the server's codes.
 * Listings meant for display are converted by `mapApiListingToCarListing`, while the raw variants
 * return them as received. Errors are handled in three ways: reads through `requestOptional`
 * replace any failed request with a fallback, the `find` functions turn only "not found" into
 * `null`, and the creating requests let errors reach the caller. Choose a function by whether its
 * caller must tell a failure from an absence.
 */
import { type ApiEnvelope, apiClient, pathSegment, rethrowUnlessNotFound } from '@/core/requests/apiClient';
import { request, requestList, send } from '@/core/requests/request';
import type { ApiListing, BadgeTier, ListingType } from './apiListing';
import { type CarListing, mapApiListingToCarListing } from './carListing';
import { toBackendBodyType, toBackendFuelType } from './vehicleCodes';

type Text = string | null;
type Count = number | null;

export interface SearchParams {
  search?: Text;
  makes?: string[];
  /**
   * Ignored if `makes` has at least one entry.
   */
  make?: Text;
  model?: Text;
  variant?: Text;
  /** Ignored without `originLatitude` and `originLongitude`. */
  maxDistanceMi?: Count;
  /**
   * Sent only together with `originLongitude` and `maxDistanceMi`. If one of the three is missing,
   * none is sent.
   */
  originLatitude?: Count;
  originLongitude?: Count;
  vehicleType?: Text;
  location?: Text;
  minPrice?: Count;
  maxPrice?: Count;
  minYear?: Count;
  maxYear?: Count;
  minMileage?: Count;
  maxMileage?: Count;
  conditions?: string[];
  exteriorGrades?: (string | number)[];
  writeOffCategories?: string[];
  transmissions?: string[];
  /**
   * `false` is sent as a filter of its own. Use `null` or leave the field out for no filter.
   */
  ulezCompliant?: boolean | null;
  minBhp?: Count;
  maxBhp?: Count;
  minEngine?: Count;
  maxEngine?: Count;
  maxCo2?: Count;
  minCombinedMpg?: Count;
  maxZeroTo60Mph?: Count;
  driveType?: Text;
  /**
   * `false` means no filter and isn't sent. The same holds for `motValid`, `taxedOnly` and
   * `markedForExport`.
   */
  deliveryAvailable?: boolean;
  sellerType?: Text;
  listingType?: ListingType | null;
  color?: Text;
  minDoors?: Count;
  minSeats?: Count;
  maxDoors?: Count;
  maxSeats?: Count;
  motValid?: boolean;
  taxedOnly?: boolean;
  serviceHistories?: string[];
  maxOwners?: Count;
  euroStandard?: Text;
  features?: string[];
  isImported?: boolean | null;
  markedForExport?: boolean;
  sortBy?: Text;
  page?: Count;
  limit?: Count;
  fuelTypes?: string[];
  /**
   * Ignored if `fuelTypes` has at least one entry.
   */
  fuelType?: Text;
  bodyType?: Text;
  /** Whether to throw errors. By default, an error gives an empty result. */
  strictErrors?: boolean;
}

/**
 * Appends the parameters in a fixed order, whatever the order of the fields in `params`. A new
 * filter must be added here as well as to `SearchParams`, or it is silently left out of the
 * request. `strictErrors` is deliberately absent, since only `searchListings` uses it.
 */
export function buildSearchQuery(params: SearchParams): string {
  const query = new URLSearchParams();
  const add = (key: string, value: unknown) => {
    const isList = Array.isArray(value);
    // The check names the empty values one by one because 0 and `false` must pass: a `minPrice` of
    // 0 gives `minPrice=0`.
    if (value == null || value === '' || (isList && value.length === 0)) return;
    // A list becomes one parameter separated by commas, which `URLSearchParams` encodes: PETROL
    // and PLUGIN_HYBRID give `fuelTypes=PETROL%2CPLUGIN_HYBRID`.
    query.append(key, isList ? value.join(',') : String(value));
  };
  const addAll = (...keys: (keyof SearchParams)[]) => {
    for (const key of keys) add(key, params[key]);
  };
  // Turns `false` into `null`, which `add` skips. With `addAll`, `false` would be sent as a
  // filter.
  const addIfTrue = (key: keyof SearchParams) => add(key, params[key] || null);

  addAll('search');
  if (params.makes?.length) addAll('makes');
  else addAll('make');
  addAll('model', 'variant');
  // Compares with `null` because 0 is a valid coordinate: a longitude of 0 lies on the prime
  // meridian.
  if (params.maxDistanceMi != null && params.originLatitude != null && params.originLongitude != null) {
    addAll('maxDistanceMi', 'originLatitude', 'originLongitude');
  }
  addAll('vehicleType', 'location', 'minPrice', 'maxPrice', 'minYear', 'maxYear', 'minMileage', 'maxMileage');
  addAll('conditions', 'exteriorGrades', 'writeOffCategories', 'transmissions', 'ulezCompliant');
  addAll('minBhp', 'maxBhp', 'minEngine', 'maxEngine', 'maxCo2', 'minCombinedMpg', 'maxZeroTo60Mph');
  addAll('driveType');
  addIfTrue('deliveryAvailable');
  addAll('sellerType', 'listingType', 'color', 'minDoors', 'minSeats', 'maxDoors', 'maxSeats');
  addIfTrue('motValid');
  addIfTrue('taxedOnly');
  addAll('serviceHistories', 'maxOwners', 'euroStandard', 'features', 'isImported');
  addIfTrue('markedForExport');
  addAll('sortBy', 'page', 'limit');
  // Fuel types that translate to an empty value are dropped. If none is left, no fuel filter is
  // sent, and `fuelType` isn't used instead.
  if (params.fuelTypes?.length) add('fuelTypes', params.fuelTypes.map(toBackendFuelType).filter(Boolean));
  else add('fuelType', toBackendFuelType(params.fuelType));
  add('bodyType', toBackendBodyType(params.bodyType));
  return query.toString();
}

interface SearchResult {
  listings: CarListing[];
  /** The number of matches on all pages. */
  total: number;
}

export async function searchListings(params: SearchParams): Promise<SearchResult> {
  const query = buildSearchQuery(params);
  try {
    // Calls `apiClient` directly because the total is in `pagination`, beside `data` in the
    // envelope.
    const response: ApiEnvelope<ApiListing[]> = await apiClient(query ? `/listings?${query}` : '/listings');
    const apiListings = Array.isArray(response.data) ? response.data : [];
    // Without pagination details the total is 0, even if there are listings.
    return { listings: apiListings.map(mapApiListingToCarListing), total: response.pagination?.total ?? 0 };
  } catch (error) {
    // Without `strictErrors`, a failed search looks the same as one without matches.
    if (params.strictErrors) throw error;
    return { listings: [], total: 0 };
  }
}

/**
 * `parse` runs inside the `try`, so data that it can't handle gives the fallback just as a failed
 * request does. The caller never learns the cause.
 */
async function requestOptional<T>(path: string, parse: (data: unknown) => T, fallback: T): Promise<T> {
  try {
    return parse(await send<unknown>('GET', path));
  } catch {
    return fallback;
  }
}

const toArray = (data: unknown) => (Array.isArray(data) ? data : []);

/**
 * Has no fallback, so a failed request rejects and the caller must handle it.
 */
export const getFeaturedListings = async () =>
  (await requestList<ApiListing>('/listings/featured')).map(mapApiListingToCarListing);

/** Accepts an id or a slug. Returns `null` after any error; `findRawListing` tells errors apart. */
export const getRawListingById = (id: string) =>
  requestOptional<ApiListing | null>(
    `/listings/${pathSegment(id)}`,
    (data) => (data as ApiListing | undefined) ?? null,
    null,
  );

/**
 * `null` can mean a missing listing or a failed request. Use `findListing` where the difference
 * matters.
 */
export async function getListingById(id: string): Promise<CarListing | null> {
  const listing = await getRawListingById(id);
  return listing && mapApiListingToCarListing(listing);
}

/** Returns `null` if the listing doesn't exist or isn't visible to the user. Throws other errors. */
export const findRawListing = (id: string): Promise<ApiListing | null> =>
  request<ApiListing>('GET', `/listings/${pathSegment(id)}`).catch(rethrowUnlessNotFound);

/**
 * Differs from `getListingById` in that an error other than "not found" is thrown.
 */
export async function findListing(id: string): Promise<CarListing | null> {
  const listing = await findRawListing(id);
  return listing && mapApiListingToCarListing(listing);
}

/** Returns the number of listings for each make. The keys are in lower case. */
export const getMakeCounts = () =>
  requestOptional<Record<string, number>>(
    '/listings/facets/makes',
    (data) => {
      const counts: Record<string, number> = {};
      // Data that can't be iterated makes this loop throw, and `requestOptional` then returns an
      // empty object.
      for (const { make, count } of (data ?? []) as { make?: string; count?: number | string }[]) {
        // Adds up makes that differ only in case: 3 for "BMW" and "2" for "bmw" give 5 for "bmw".
        // `Number` keeps a count sent as text from being joined as a string, and a missing or
        // unreadable count adds 0.
        if (make) counts[make.toLowerCase()] = (counts[make.toLowerCase()] ?? 0) + (Number(count) || 0);
      }
      return counts;
    },
    {},
  );

export interface VehicleSearchOption {
  make: string;
  model?: string | null;
  variant?: string | null;
  vehicleType?: string | null;
}

export const getVehicleSearchOptions = () =>
  requestOptional<VehicleSearchOption[]>(
    '/listings/facets/search-options',
    (data) => toArray(data).filter(({ make }) => typeof make === 'string'),
    [],
  );

/** Creating a listing may take long. After a timeout, the user might create a second one. */
export const LISTING_CREATION_TIMEOUT_MS = 30_000;

/** The details that the server has read from a listing on another website. */
export interface ListingImportPreview {
  originalUrl: string;
  platform?: Text;
  title?: Text;
  price?: Count;
  vrm?: Text;
  make?: Text;
  model?: Text;
  year?: Count;
  mileage?: Count;
  fuelType?: Text;
  transmission?: Text;
  color?: Text;
  /** In cc. */
  engineSize?: Count;
  bhp?: Count;
  images?: string[] | null;
}

export const previewImport = (url: string) =>
  request<ListingImportPreview>(
    'POST',
    '/listings/preview-import',
    { url },
    { timeoutMs: LISTING_CREATION_TIMEOUT_MS },
  );

export const importFromUrl = (body: { url: string; price: number; vrm: string; title?: string }) =>
  request<{ id: string }>('POST', '/listings/import-from-url', body, {
    timeoutMs: LISTING_CREATION_TIMEOUT_MS,
  });

export interface RetailConversionCandidate {
  candidate: {
    listingId: string;
    title?: string;
    auctionStatus?: string | null;
    /** Whether a retail listing can be added while the auction continues. */
    canAlsoListRetail?: boolean;
    canConvert: boolean;
    blockedReason: string | null;
    existingRetailSlug: string | null;
  } | null;
}

/** Looks for an auction listing of the user or their dealership with this registration. */
export const getRetailConversionCandidate = (vrm: string) =>
  request<RetailConversionCandidate>(
    'GET',
    `/listings/retail-conversion-candidate?vrm=${encodeURIComponent(vrm)}`,
  );

export const convertAuctionToRetail = (listingId: string, body: object) =>
  request<{ listingId: string }>('POST', `/listings/${pathSegment(listingId)}/convert-to-retail`, body);

export const alsoListRetail = (listingId: string, price: number, badgeTier: BadgeTier) =>
  request<{ linkedListingId: string }>(
    'POST',
    `/listings/${pathSegment(listingId)}/also-list-retail`,
    { price, badgeTier },
    { timeoutMs: LISTING_CREATION_TIMEOUT_MS },
  );

export interface NewAuction {
  startTime: string;
  reservePrice: number;
  startingBid: number;
  minIncrement: number;
  buyItNowPrice?: number;
}

export const alsoAuction = (listingId: string, auction: NewAuction) =>
  send('POST', `/listings/${pathSegment(listingId)}/also-auction`, auction);
