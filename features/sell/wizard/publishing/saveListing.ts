import { pathSegment } from '@/core/requests/apiClient';
import { request, requestPage, send } from '@/core/requests/request';
import { isRefusal, retryUnlessRefused } from '@/core/requests/retry';
import { serverNow } from '@/core/requests/serverClock';
import type { ApiListing } from '@/data/listings/apiListing';
import { findRawListing, LISTING_CREATION_TIMEOUT_MS } from '@/data/listings/listingsApi';
import { addHasBids } from '@/features/sell/wizard/addHasBids';
import { damageEntryToRecord } from '@/features/sell/wizard/form/damageEntries';
import { fullListingBody, newListingBody, toAuctionSchedule } from '@/features/sell/wizard/form/listingBody';
import { getPhotoUrl } from '@/features/sell/wizard/form/photos';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { normalizeNativeRegistration } from '@/features/sell/wizard/form/vehicleValues';
import { fieldsOfStep, type SavedListing, type SellWizard } from '@/features/sell/wizard/sellWizard';
import { outcomes } from './publishOutcomes';

/** The marketplace's clock is known to the second. */
const CLOCK_TOLERANCE_MS = 5000;

/** Sends the listing, unless it is being sent already: a second press changes nothing. */
export async function runUnlessPublishing<T>(
  wizard: SellWizard,
  work: () => Promise<T>,
): Promise<T | undefined> {
  if (wizard.getState().publishing) return undefined;
  wizard.setState({ publishing: true });
  // Whatever becomes of it, the marketplace may show them from now on.
  for (const photo of wizard.getForm().images) wizard.savedPhotos.add(getPhotoUrl(photo));
  try {
    return await work();
  } finally {
    wizard.setState({ publishing: false });
  }
}

/** What the marketplace has of the vehicle that stands in the form now. */
function getSavedListing(wizard: SellWizard): SavedListing | null {
  const { saved, form } = wizard.getState();
  return saved?.vrm === form.vrm ? saved : null;
}

export function setSavedListing(wizard: SellWizard, changes: Partial<SavedListing>): void {
  const current = getSavedListing(wizard) ?? { vrm: wizard.getForm().vrm, since: 0 };
  wizard.setState({ saved: { ...current, ...changes } });
}

/** The listing of an attempt whose answer was lost. Vehicles without a registration are told apart by their titles. */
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

/** From then on its seller changes it in My Listings. A form that was left before may be older than what stands there. */
const hasBeenListed = ({ status }: ApiListing) =>
  status === 'ACTIVE' || status === 'OFFER_ACCEPTED' || status === 'SOLD' || status === 'WITHDRAWN';

/** The highest bid may still stand as an offer to the seller, and another auction would decline it. */
const hasEndedWithBids = ({ auction }: ApiListing) => auction?.status === 'ENDED' && auction.hasBids === true;

const isAuctionOver = ({ auction }: ApiListing) =>
  auction?.status === 'CANCELLED' || auction?.status === 'ENDED';

/**
 * Brings the form to the listing that an earlier attempt has made, unless it has been listed since. Null where there is
 * none.
 */
export async function updateSavedListing(
  wizard: SellWizard,
): Promise<string | typeof outcomes.alreadyListed | null> {
  const saved = getSavedListing(wizard);
  const listingId = saved && (saved.listingId ?? (await findUnconfirmedListing(saved)));
  if (!listingId) return null;
  const current = await findRawListing(listingId);
  // The seller has deleted it elsewhere.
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
 * Sends what makes a listing of the form. That it was sent is noted first: if the answer is lost, even with the app, the
 * listing is looked for before another is made.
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

/** Names the terms, to know whether they have changed since the auction was planned. */
export const getAuctionTermsKey = (form: SellForm): string =>
  JSON.stringify(fieldsOfStep('AUCTION').map((name) => form[name]));

/** A new listing carries the terms of its auction. */
function toAuctionFields(form: SellForm) {
  if (form.listingType !== 'AUCTION') return {};
  const terms = Object.entries(toAuctionSchedule(form));
  return Object.fromEntries(
    terms.map(([name, value]) => [`auction${name.charAt(0).toUpperCase()}${name.slice(1)}`, value]),
  );
}

/**
 * Makes the listing, which nobody sees before it is handed in. One that isn't to be handed in yet is made as a draft,
 * and without its auction.
 */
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

/** Saves what the form says of the damage. Gives what has gone wrong, if anything. */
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
