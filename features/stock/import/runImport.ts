import { isSessionEndedError } from '@/core/requests/apiClient';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { send } from '@/core/requests/request';
import { getCurrentUserId } from '@/core/session/authStore';
import { LISTING_CREATION_TIMEOUT_MS } from '@/data/listings/listingsApi';
import { fetchAllMyListings } from '@/data/listings/ownListings';
import { lookUpVehicle } from '@/data/listings/vehicleLookup';
import { normalizeVrm, vehicleName } from '@/data/listings/vehicleName';
import type { BulkImportRow, FailedRow } from './bulkCsv';

export interface ImportProgress {
  /** The number of the latest row. Unlike `line`, only counts the rows that could be read. */
  row: number;
  created: number;
  failed: readonly FailedRow[];
}

/**
 * Takes the make, model, year and fuel type from the lookup, or leaves them empty. The seller adds the missing details
 * before publishing the draft.
 */
async function createDraft({ line, ...vehicle }: BulkImportRow, isSameSession: () => boolean): Promise<void> {
  const lookup = await lookUpVehicle(vehicle.vrm).catch(() => null);
  if (!isSameSession()) throw new Error(SIGNED_OUT_MESSAGE);
  const { make, model, year, fuelType } = lookup ?? {};
  const body = {
    ...vehicle,
    title: vehicleName(lookup) || vehicle.vrm,
    make: make ?? '',
    model: model ?? '',
    ...(year && { year }),
    ...(fuelType && { fuelType }),
    status: 'DRAFT',
    badgeTier: 'FREE',
  };
  await send('POST', '/listings', body, { timeoutMs: LISTING_CREATION_TIMEOUT_MS });
}

const SIGNED_OUT_MESSAGE = 'Not imported, as you were signed out.';

/**
 * Returns the registrations of unsold listings, which `runImport` skips. An earlier import may have created a listing
 * although its response was lost.
 */
async function loadStockVrms(): Promise<ReadonlySet<string>> {
  const listings = await fetchAllMyListings();
  return new Set(listings.filter(({ status }) => status !== 'SOLD').map(({ vrm }) => normalizeVrm(vrm)));
}

/** Returns the `vrm` of all failed rows if a sign-out has stopped the import, or else an empty list. */
export const getVrmsMissedBySignOut = ({ failed }: ImportProgress): string[] =>
  failed.some(({ message }) => message === SIGNED_OUT_MESSAGE) ? failed.map(({ vrm }) => vrm) : [];

/**
 * Creates the drafts one at a time. After a sign-out, the remaining rows fail: their drafts could belong to the next
 * user.
 */
export async function runImport(
  rows: readonly BulkImportRow[],
  unreadableRows: readonly FailedRow[],
  onProgress: (progress: ImportProgress) => void,
): Promise<ImportProgress> {
  const sellerId = getCurrentUserId();
  let hasSessionEnded = false;
  const isSameSession = () => !hasSessionEnded && getCurrentUserId() === sellerId;
  let progress: ImportProgress = { row: 0, created: 0, failed: unreadableRows };
  let stockVrms: ReadonlySet<string> | undefined;

  for (const [index, row] of rows.entries()) {
    progress = { ...progress, row: index + 1 };
    onProgress(progress);
    try {
      stockVrms ??= await loadStockVrms();
      if (!isSameSession()) throw new Error(SIGNED_OUT_MESSAGE);
      if (stockVrms.has(row.vrm)) throw new Error('Already in your stock.');
      await createDraft(row, isSameSession);
      progress = { ...progress, created: progress.created + 1 };
    } catch (error) {
      hasSessionEnded ||= isSessionEndedError(error);
      const message = hasSessionEnded ? SIGNED_OUT_MESSAGE : getErrorMessage(error, 'Import failed');
      const failedRow = { line: row.line, vrm: row.vrm, message };
      progress = { ...progress, failed: [...progress.failed, failedRow].sort((a, b) => a.line - b.line) };
    }
  }
  return progress;
}
