import { pathSegment } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';
import { type ApiOffer, decodeReceivedDealerOffers, type Offer, parseOffer } from './offer';

export type OfferDraft = { amount: number; message: string };

/** Between two readings an offer may change: what a cache holds doesn't count. */
const uncached = { headers: { 'Cache-Control': 'no-cache', Pragma: 'no-cache' } };

const readOwn = (offer: ApiOffer | undefined): Offer | null => (offer?.status ? parseOffer(offer) : null);

/** What the person has offered for a vehicle. */
export const getOwnOffer = async (listingId: string): Promise<Offer | null> =>
  readOwn(await send<ApiOffer>('GET', `/offers/my/${pathSegment(listingId)}`));

const readOffers = async (path: string) =>
  (await request<ApiOffer[]>('GET', path, undefined, uncached)).map(parseOffer);

/** The offers that the person, or the dealership, has made. */
export const getMadeOffers = () => readOffers('/offers/my');

/** The offers for the caller's own vehicles. */
export const getReceivedOffers = () => readOffers('/offers/received');

export const getReceivedDealerOffers = async (): Promise<Offer[]> =>
  decodeReceivedDealerOffers(await send<unknown>('GET', '/offers/received', undefined, uncached));

/** Somebody else, or another device, may change the offer just now: the marketplace then refuses what is sent with this. */
export const getIfMatchOptions = ({ updatedAt }: Offer) => ({
  headers: updatedAt ? { 'If-Match': `"${updatedAt}"` } : undefined,
});

const amend = (offer: Offer, body: object) =>
  send<ApiOffer>('PATCH', `/offers/${pathSegment(offer.id)}/amend`, body, getIfMatchOptions(offer));

export const withdrawOffer = (id: string) => send('PATCH', `/offers/${pathSegment(id)}/withdraw`);

/** An offer that the seller hasn't answered is changed; otherwise there is a new one. */
async function put(listingId: string, { amount, message }: OfferDraft, known: Offer | null) {
  const reply =
    known?.status === 'PENDING'
      ? amend(known, { amount, message })
      : send<ApiOffer>('POST', '/offers', { listingId, amount, message: message || undefined });
  return readOwn(await reply);
}

const says = (offer: Offer, { amount, message }: OfferDraft) =>
  offer.amount === amount && (offer.message ?? '').trim() === message.trim();

/** The own offer, where it says what was sent and didn't before: then that has arrived, though its answer is lost. */
async function findSent(listingId: string, draft: OfferDraft, known: Offer | null): Promise<Offer | null> {
  const found = await getOwnOffer(listingId).catch(() => null);
  const stoodBefore = known !== null && known.id === found?.id && says(known, draft);
  return found?.status === 'PENDING' && says(found, draft) && !stoodBefore ? found : null;
}

/** Changes an offer that the seller hasn't answered yet. */
export async function amendOffer(offer: Offer, draft: OfferDraft): Promise<void> {
  const { amount, message } = draft;
  try {
    await amend(offer, { amount, amountMin: amount, amountMax: amount, message });
  } catch (error) {
    if (!offer.listingId || !(await findSent(offer.listingId, draft, offer))) throw error;
  }
}

/**
 * Sends an offer, and gives it as the server holds it. Where the answer is lost or says nothing, the own offer tells
 * whether it has arrived; so it does when the person then tries again, and the server refuses a second one.
 */
export async function sendOffer(listingId: string, draft: OfferDraft, known: Offer | null): Promise<Offer> {
  let failure: unknown;
  try {
    const sent = await put(listingId, draft, known);
    if (sent) return sent;
  } catch (error) {
    failure = error;
  }
  const found = await findSent(listingId, draft, known);
  if (found) return found;
  throw failure ?? new Error('Could not submit offer. Please try again.');
}
