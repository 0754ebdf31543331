import { readAmount } from '@/core/formats';
import type { AuctionSchedule } from '@/data/listings/listingsApi';
import { parseNativeAuctionLocalStart } from './auctionStart';
import type { SellField } from './fieldKinds';
import { ALL_FIELDS } from './formValues';
import type { SellFieldName, SellForm } from './sellForm';

type Body = Record<string, unknown>;

const sent = (form: SellForm, name: SellFieldName, { asked, send }: SellField<unknown>) =>
  asked?.(form) === false ? undefined : send(form[name], form);

function bodyOf(form: SellForm): Body {
  const body: Body = {};
  for (const [name, field] of ALL_FIELDS) {
    const { as = name } = field;
    if (as !== null) body[as] = sent(form, name, field);
  }
  return { ...body, priceMax: body.price };
}

/** A new listing. What the seller hasn't said isn't in it. */
export const newListingBody = (form: SellForm): Body =>
  Object.fromEntries(Object.entries(bodyOf(form)).filter(([, value]) => value !== undefined));

/** The same for a listing that an earlier attempt has saved: what has been emptied since is emptied there, too. */
export const wholeListingBody = (form: SellForm): Body =>
  Object.fromEntries(Object.entries(bodyOf(form)).map(([name, value]) => [name, value ?? null]));

/** Only what the seller has changed. How the vehicle is sold, and with which package, is settled. */
export function changesBody(before: SellForm, now: SellForm): Body {
  const old = wholeListingBody(before);
  const { listingType, badgeTier, ...body } = wholeListingBody(now);
  return Object.fromEntries(
    Object.entries(body).filter(([name, value]) => JSON.stringify(value) !== JSON.stringify(old[name])),
  );
}

/** What the seller has settled for the auction. The form has been checked before. */
export function auctionTerms(form: SellForm): AuctionSchedule {
  const { auctionStartMode, auctionStartDate, reservePrice, startingBid, minIncrement, buyItNowPrice } = form;
  const start =
    auctionStartMode === 'SCHEDULED' ? parseNativeAuctionLocalStart(auctionStartDate) : new Date();
  if (!start) throw new Error('Choose a valid future auction start time.');
  const buyItNow = readAmount(buyItNowPrice);
  return {
    startTime: start.toISOString(),
    reservePrice: readAmount(reservePrice) ?? 0,
    startingBid: readAmount(startingBid) ?? 0,
    minIncrement: readAmount(minIncrement) ?? 0,
    ...(buyItNow !== null && { buyItNowPrice: buyItNow }),
  };
}
