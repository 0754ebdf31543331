import { openingBid } from '../auctions/rules';
import { roundToPence } from '../kit/rounding';
import type { ServerState } from '../kit/serverState';
import { listingsIn } from '../listings/records';
import { models } from './models';
import { estimateValue } from './vehicles';

type Asked = { make: string; model: string; year: number; mileage: number; excludeListingId?: string };

const plain = (name: string) => name.normalize('NFD').replace(/[^\w]/g, '').toLowerCase();
const average = (figures: number[]) => figures.reduce((sum, figure) => sum + figure, 0) / figures.length;
/** Guides are round figures: to £50, and to £100 from £10,000 on. */
function roundMoney(pounds: number): number {
  const amount = Math.max(500, pounds);
  const step = amount < 10_000 ? 50 : 100;
  return Math.round(amount / step) * step;
}

/** What dealers and private buyers pay for such a vehicle, before its condition is known. */
export function valuationOf(state: ServerState, { make, model, year, mileage, excludeListingId }: Asked) {
  const ofMake = models.filter((one) => plain(one.make) === plain(make));
  const ofModel = ofMake.filter((one) => plain(one.model) === plain(model));
  const alike = [ofModel, ofMake, models].find(({ length }) => length > 0) ?? models;
  const onOffer = [...listingsIn(state).values()].filter(
    (listing) =>
      listing.status === 'ACTIVE' &&
      listing.id !== excludeListingId &&
      plain(listing.make) === plain(make) &&
      plain(listing.model) === plain(model),
  ).length;

  const age = Math.max(0.3, new Date().getFullYear() - year);
  const worth = average(alike.map((one) => Math.max(estimateValue(one, age, mileage), one.newPrice * 0.05)));
  const low = roundMoney(worth / 1.2);
  const asking = Math.round(low * 1.2);
  return {
    low,
    mid: roundMoney(low * 1.1),
    high: roundMoney(low * 1.2),
    confidence: ofModel.length === 0 ? 'LOW' : onOffer < 2 ? 'MEDIUM' : 'HIGH',
    explanation:
      ofModel.length > 0
        ? `Based on what a ${make} ${model} of this age and mileage fetches, and on ${onOffer} on offer now.`
        : 'Based on vehicles of a similar age and mileage, as little is known of this model.',
    retail: { suggestedAsking: asking, suggestedMinimum: Math.min(asking, roundMoney(asking * 0.95)) },
    auction: {
      marketValue: low,
      openingBid: openingBid(low),
      reserveLow: roundToPence(low * 0.9),
      reserveHigh: low,
      suggestedReserve: Math.min(low, roundMoney(low * 0.95)),
    },
  };
}
