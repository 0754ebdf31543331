import { parseAmount } from '@/core/formats';
import { getChangedFields } from '@/core/getChangedFields';
import { serverNow } from '@/core/requests/serverClock';
import type { NewAuction } from '@/data/listings/listingsApi';
import { parseNativeAuctionLocalStart } from './auctionStart';
import { SELL_FIELD_ENTRIES } from './formValues';
import type { SellForm } from './sellForm';

type Body = Record<string, unknown>;

/** A new listing. What the seller hasn't said isn't in it. */
export function newListingBody(form: SellForm): Body {
  const body: Body = {};
  for (const [name, { as = name, asked, unasked, send }] of SELL_FIELD_ENTRIES) {
    const value = asked?.(form) === false ? unasked : send(form[name], form);
    if (as !== null && value !== undefined) body[as] = value;
  }
  if (body.price !== undefined) body.priceMax = body.price;
  return body;
}

/** A listing of which nothing is said: its switches are off, its lists empty. */
const unsaid: Body = {
  ...Object.fromEntries(
    SELL_FIELD_ENTRIES.flatMap(([name, { as = name, start }]) =>
      as === null ? [] : [[as, start === false || Array.isArray(start) ? start : null]],
    ),
  ),
  priceMax: null,
};

/** The same for a listing that an earlier attempt has saved: what has been emptied since is emptied there, too. */
export const wholeListingBody = (form: SellForm): Body => ({ ...unsaid, ...newListingBody(form) });

/**
 * What the seller has changed in a listing that is there, its damage included, and whatever an earlier save has `sent`. How
 * the vehicle is sold, and with which package, is settled.
 */
export function changesOf(before: SellForm, now: SellForm, sent: ReadonlySet<string>) {
  const whole = (form: SellForm) => ({ ...wholeListingBody(form), damageRecords: form.damageRecords });
  const { listingType, badgeTier, ...wanted }: Body & Pick<SellForm, 'damageRecords'> = whole(now);
  return getChangedFields(wanted, whole(before), sent);
}

/** What the seller has settled for the auction. The form has been checked before. */
export function toAuctionSchedule(form: SellForm): NewAuction {
  const { auctionStartMode, auctionStartDate, reservePrice, startingBid, minIncrement, buyItNowPrice } = form;
  const start =
    auctionStartMode === 'SCHEDULED' ? parseNativeAuctionLocalStart(auctionStartDate) : new Date(serverNow());
  if (!start) throw new Error('Choose a valid future auction start time.');
  const buyItNow = parseAmount(buyItNowPrice);
  return {
    startTime: start.toISOString(),
    reservePrice: parseAmount(reservePrice) ?? 0,
    startingBid: parseAmount(startingBid) ?? 0,
    minIncrement: parseAmount(minIncrement) ?? 0,
    ...(buyItNow !== null && { buyItNowPrice: buyItNow }),
  };
}
