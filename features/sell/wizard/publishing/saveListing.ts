import { pathSegment } from '@/core/requests/apiClient';
import { request, requestPage, send } from '@/core/requests/request';
import { isRefusal, retryUnlessRefused } from '@/core/requests/retry';
import { serverNow } from '@/core/requests/serverClock';
import type { ApiListing } from '@/data/listings/apiListing';
import { findRawListing, LISTING_CREATION_TIMEOUT_MS } from '@/data/listings/listingsApi';
import { addHasBids } from '@/features/sell/wizard/addHasBids';
import { damageEntryToRecord } from '@/features/sell/wizard/form/damageEntries';
import { fullListingBody, newAuctionBody, newListingBody } from '@/features/sell/wizard/form/listingBody';
import { getPhotoUrl } from '@/features/sell/wizard/form/photos';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { normalizeNativeRegistration } from '@/features/sell/wizard/form/vehicleValues';
import { fieldsOfStep, type SavedListing, type SellWizard } from '@/features/sell/wizard/sellWizard';
import { outcomes } from './publishOutcomes';

/** `serverNow` may differ from the server's clock by a second or two. */
const CLOCK_TOLERANCE_MS = 5000;

/** Returns `undefined` without running `work` if `publishing` is already set. */
export async function runUnlessPublishing<T>(
  wizard: SellWizard,
  work: () => Promise<T>,
): Promise<T | undefined> {
  if (wizard.getState().publishing) return undefined;
  wizard.setState({ publishing: true });
  // From now on, a saved listing may use these photos, so their files must not be deleted.
  for (const photo of wizard.getForm().images) wizard.savedPhotos.add(getPhotoUrl(photo));
  try {
    return await work();
  } finally {
    wizard.setState({ publishing: false });
  }
}

/** Returns `saved`, or `null` if it is missing or belongs to another registration. */
function getSavedListing(wizard: SellWizard): SavedListing | null {
  const { saved, form } = wizard.getState();
  return saved?.vrm === form.vrm ? saved : null;
}

export function setSavedListing(wizard: SellWizard, changes: Partial<SavedListing>): void {
  const current = getSavedListing(wizard) ?? { vrm: wizard.getForm().vrm, since: 0 };
  wizard.setState({ saved: { ...current, ...changes } });
}

/**
 * Finds a draft listing whose id isn't known, for example because the response was lost. Without a registration,
 * the title must match, unless `title` is missing.
 */
async function findUnconfirmedListing({ vrm, title, since }: SavedListing): Promise<string | undefined> {
  const { items } = await requestPage<ApiListing & { createdAt: string }>('/listings/my', 1, 50);
  return items.find(
    (listing) =>
      listing.status === 'DRAFT' &&
      normalizeNativeRegistration(listing.vrm ?? listing.registrationNumber) === vrm &&
      (vrm !== '' || title === undefined || listing.title?.trim() === title) &&
      Date.parse(listing.createdAt) >= since - CLOCK_TOLERANCE_MS,
  )?.id;
}

/** After publication, the listing is edited in My Listings, so this form may be outdated. */
const hasBeenListed = ({ status }: ApiListing) =>
  status === 'ACTIVE' || status === 'OFFER_ACCEPTED' || status === 'SOLD' || status === 'WITHDRAWN';

/** The highest bid may still be an open offer, which a new auction would decline. */
const hasEndedWithBids = ({ auction }: ApiListing) => auction?.status === 'ENDED' && auction.hasBids === true;

const isAuctionOver = ({ auction }: ApiListing) =>
  auction?.status === 'CANCELLED' || auction?.status === 'ENDED';

/**
 * Updates the `saved` listing. Returns its id, `null` if there is none, or `alreadyListed` if this form can no
 * longer change it.
 */
export async function updateSavedListing(
  wizard: SellWizard,
): Promise<string | typeof outcomes.alreadyListed | null> {
  const saved = getSavedListing(wizard);
  const listingId = saved && (saved.listingId ?? (await findUnconfirmedListing(saved)));
  if (!listingId) return null;
  const current = await findRawListing(listingId);
  // The listing was deleted, or the user can no longer see it.
  if (!current) {
    wizard.setState({ saved: null });
    return null;
  }
  const listing = await addHasBids(current);
  const form = wizard.getForm();
  if (hasBeenListed(listing) || (form.listingType === 'AUCTION' && hasEndedWithBids(listing))) {
    return outcomes.alreadyListed;
  }
  const hasNoAuction = form.listingType === 'CLASSIFIED' || isAuctionOver(listing);
  setSavedListing(wizard, { listingId, ...(hasNoAuction && { auction: undefined }) });
  await send('PATCH', `/listings/${pathSegment(listingId)}`, fullListingBody(form));
  return listingId;
}

/**
 * Records the attempt before sending it. If the response is lost, even because the app was closed, the next
 * attempt looks for the listing before it creates another.
 */
export async function createListingOnce(
  wizard: SellWizard,
  create: () => Promise<string | undefined>,
  since = serverNow(),
): Promise<string> {
  const { vrm, title } = wizard.getForm();
  wizard.setState({ saved: { vrm, title: title.trim(), since } });
  try {
    const listingId = await create();
    if (!listingId) throw new Error('No saved listing was returned. Publication has not started.');
    setSavedListing(wizard, { listingId });
    return listingId;
  } catch (error) {
    if (isRefusal(error)) wizard.setState({ saved: null });
    const foundId = isRefusal(error) ? null : await updateSavedListing(wizard).catch(() => null);
    if (typeof foundId === 'string') return foundId;
    throw error;
  }
}

/** Used to detect whether the terms have changed since the auction was scheduled. */
export const getAuctionTermsKey = (form: SellForm): string =>
  JSON.stringify(fieldsOfStep('AUCTION').map((name) => form[name]));

/** With these fields, the API creates the auction together with its listing. */
function toAuctionFields(form: SellForm) {
  if (form.listingType !== 'AUCTION') return {};
  const terms = Object.entries(newAuctionBody(form));
  return Object.fromEntries(
    terms.map(([name, value]) => [`auction${name.charAt(0).toUpperCase()}${name.slice(1)}`, value]),
  );
}

/** Creates an unpublished listing. With `draft`, an auction listing is created without its auction. */
export async function createListing(wizard: SellWizard, draft?: { status: 'DRAFT' }): Promise<string> {
  const form = wizard.getForm();
  const body = { ...newListingBody(form), ...(draft ?? toAuctionFields(form)) };
  return createListingOnce(wizard, async () => {
    const { id } = await request<{ id?: string }>('POST', '/listings', body, {
      timeoutMs: LISTING_CREATION_TIMEOUT_MS,
    });
    if (!id && draft) throw new Error('Could not save a draft listing to run the check against.');
    if (id && !draft && form.listingType === 'AUCTION')
      setSavedListing(wizard, { auction: getAuctionTermsKey(form) });
    return id;
  });
}

/** Returns the error instead of throwing it. */
export const saveDamage = (listingId: string, { damageRecords }: SellForm): Promise<Error | null> =>
  retryUnlessRefused(() =>
    send('POST', `/damage/${pathSegment(listingId)}/save`, {
      detections: damageRecords.map(damageEntryToRecord),
    }),
  ).then(
    () => null,
    (error) => {
      console.warn(`Failed to save damage records for listing ${listingId}:`, error);
      return error;
    },
  );
