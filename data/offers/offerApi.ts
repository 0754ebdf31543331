import { pathSegment } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';
import { type ApiOffer, decodeReceivedDealerOffers, type Offer, parseOffer } from './offer';

export type OfferDraft = { amount: number; message: string };

/** Between two readings an offer may change: what a cache holds doesn't count. */
const noCacheOptions = { headers: { 'Cache-Control': 'no-cache', Pragma: 'no-cache' } };

const parseOwnOffer = (offer: ApiOffer | undefined): Offer | null =>
  offer?.status ? parseOffer(offer) : null;

/** What the person has offered for a vehicle. */
export const getOwnOffer = async (listingId: string): Promise<Offer | null> =>
  parseOwnOffer(await send<ApiOffer>('GET', `/offers/my/${pathSegment(listingId)}`));

const loadOffers = async (path: string) =>
  (await request<ApiOffer[]>('GET', path, undefined, noCacheOptions)).map(parseOffer);

/** The offers that the person, or the dealership, has made. */
export const getMadeOffers = () => loadOffers('/offers/my');

/** The offers for the caller's own vehicles. */
export const getReceivedOffers = () => loadOffers('/offers/received');

export const getReceivedDealerOffers = async (): Promise<Offer[]> =>
  decodeReceivedDealerOffers(await send<unknown>('GET', '/offers/received', undefined, noCacheOptions));

/** Somebody else, or another device, may change the offer just now: the marketplace then refuses what is sent with this. */
export const getIfMatchOptions = ({ updatedAt }: Offer) => ({
  headers: updatedAt ? { 'If-Match': `"${updatedAt}"` } : undefined,
});

const amend = (offer: Offer, body: object) =>
  send<ApiOffer>('PATCH', `/offers/${pathSegment(offer.id)}/amend`, body, getIfMatchOptions(offer));

export const withdrawOffer = (id: string) => send('PATCH', `/offers/${pathSegment(id)}/withdraw`);

/** An offer that the seller hasn't answered is changed; otherwise there is a new one. */
async function createOrAmendOffer(
  listingId: string,
  { amount, message }: OfferDraft,
  previousOffer: Offer | null,
) {
  const reply =
    previousOffer?.status === 'PENDING'
      ? amend(previousOffer, { amount, message })
      : send<ApiOffer>('POST', '/offers', { listingId, amount, message: message || undefined });
  return parseOwnOffer(await reply);
}

const matchesDraft = (offer: Offer, { amount, message }: OfferDraft) =>
  offer.amount === amount && (offer.message ?? '').trim() === message.trim();

/** The own offer, where it says what was sent and didn't before: then that has arrived, though its answer is lost. */
async function findSentOffer(
  listingId: string,
  draft: OfferDraft,
  previousOffer: Offer | null,
): Promise<Offer | null> {
  const found = await getOwnOffer(listingId).catch(() => null);
  const matchedBefore =
    previousOffer !== null && previousOffer.id === found?.id && matchesDraft(previousOffer, draft);
  return found?.status === 'PENDING' && matchesDraft(found, draft) && !matchedBefore ? found : null;
}

/** Changes an offer that the seller hasn't answered yet. */
export async function amendOffer(offer: Offer, draft: OfferDraft): Promise<void> {
  const { amount, message } = draft;
  try {
    await amend(offer, { amount, amountMin: amount, amountMax: amount, message });
  } catch (error) {
    if (!offer.listingId || !(await findSentOffer(offer.listingId, draft, offer))) throw error;
  }
}

/**
 * Sends an offer, and gives it as the server holds it. Where the answer is lost or says nothing, the own offer tells
 * whether it has arrived; so it does when the person then tries again, and the server refuses a second one.
 */
export async function sendOffer(
  listingId: string,
  draft: OfferDraft,
  previousOffer: Offer | null,
): Promise<Offer> {
  let sendError: unknown;
  try {
    const sent = await createOrAmendOffer(listingId, draft, previousOffer);
    if (sent) return sent;
  } catch (error) {
    sendError = error;
  }
  const found = await findSentOffer(listingId, draft, previousOffer);
  if (found) return found;
  throw sendError ?? new Error('Could not submit offer. Please try again.');
}
