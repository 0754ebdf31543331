import { parseAmount } from '@/core/formats';
import { getChangedFields } from '@/core/getChangedFields';
import { serverNow } from '@/core/requests/serverClock';
import type { NewAuction } from '@/data/listings/listingsApi';
import { parseNativeAuctionLocalStart } from './auctionStart';
import { SELL_FIELD_ENTRIES } from './formValues';
import type { SellForm } from './sellForm';

type Body = Record<string, unknown>;

export function newListingBody(form: SellForm): Body {
  const body: Body = {};
  for (const [
    name,
    { listingKey = name, isApplicable, notApplicableValue, toListingValue },
  ] of SELL_FIELD_ENTRIES) {
    const value = isApplicable?.(form) === false ? notApplicableValue : toListingValue(form[name], form);
    if (listingKey !== null && value !== undefined) body[listingKey] = value;
  }
  if (body.price !== undefined) body.priceMax = body.price;
  return body;
}

/** The values that clear fields of a saved listing: `false` for switches, `[]` for lists, `null` for others. */
const emptyListingBody: Body = {
  ...Object.fromEntries(
    SELL_FIELD_ENTRIES.flatMap(([name, { listingKey = name, defaultValue }]) =>
      listingKey === null
        ? []
        : [[listingKey, defaultValue === false || Array.isArray(defaultValue) ? defaultValue : null]],
    ),
  ),
  priceMax: null,
};

/** The body for updating a saved listing. It also clears fields that are empty in the form. */
export const fullListingBody = (form: SellForm): Body => ({ ...emptyListingBody, ...newListingBody(form) });

/**
 * Returns the fields that the seller has changed, and all `sentFields`, which earlier attempts may have
 * changed on the server. Leaves out the selling method and package, which an edit can't change.
 */
export function getListingChanges(
  initialForm: SellForm,
  currentForm: SellForm,
  sentFields: ReadonlySet<string>,
) {
  const toBody = (form: SellForm) => ({ ...fullListingBody(form), damageRecords: form.damageRecords });
  const { listingType, badgeTier, ...current }: Body & Pick<SellForm, 'damageRecords'> = toBody(currentForm);
  return getChangedFields(current, toBody(initialForm), sentFields);
}

/** Expects a validated form. */
export function newAuctionBody(form: SellForm): NewAuction {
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
