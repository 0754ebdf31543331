import { numberFrom } from '@/core/formats';
import { pathSegment } from '@/core/requests/apiClient';
import { send } from '@/core/requests/request';

export type OfferStatus = 'PENDING' | 'ACCEPTED' | 'REJECTED' | 'COUNTERED' | 'WITHDRAWN' | 'CANCELLED';

/** What the person has offered for a vehicle. */
export interface Offer {
  id: string;
  /** In pounds. */
  amount: number;
  status: OfferStatus;
  message: string | null;
}

export type OfferDraft = { amount: number; message: string };

type ApiOffer = Omit<Offer, 'amount'> & { amount: number | string };

function readOffer(offer: ApiOffer | undefined): Offer | null {
  if (!offer?.status) return null;
  const { id, amount, status, message } = offer;
  return { id, amount: numberFrom(amount) ?? 0, status, message: message || null };
}

export const getOwnOffer = async (listingId: string): Promise<Offer | null> =>
  readOffer(await send<ApiOffer>('GET', `/offers/my/${pathSegment(listingId)}`));

/** An offer that the seller hasn't answered is changed; otherwise there is a new one. */
async function put(listingId: string, { amount, message }: OfferDraft, known: Offer | null) {
  const reply =
    known?.status === 'PENDING'
      ? send<ApiOffer>('PATCH', `/offers/${pathSegment(known.id)}/amend`, { amount, message })
      : send<ApiOffer>('POST', '/offers', { listingId, amount, message: message || undefined });
  return readOffer(await reply);
}

const says = (offer: Offer, { amount, message }: OfferDraft) =>
  offer.amount === amount && (offer.message ?? '') === message;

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
  const found = await getOwnOffer(listingId).catch(() => null);
  const stoodBefore = known?.id === found?.id && known !== null && says(known, draft);
  if (found?.status === 'PENDING' && says(found, draft) && !stoodBefore) return found;
  throw failure ?? new Error('Could not submit offer. Please try again.');
}
