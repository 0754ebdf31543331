/*
 * Estimates what a vehicle is worth from its make, model, year and mileage, and derives prices for
 * retail and auction from that. The estimate is an average over the closest known models, and
 * matching active listings raise the confidence. All the returned prices build on the rounded
 * `low`, so they stay consistent with each other.
 */
import { openingBid } from '../auctions/rules';
import { roundToPence } from '../kit/rounding';
import type { ServerState } from '../kit/serverState';
import { listingsIn } from '../listings/records';
import { models } from './models';
import { estimateValue } from './vehicles';

type ValuationQuery = {
  make: string;
  model: string;
  year: number;
  mileage: number;
  excludeListingId?: string;
};

/**
 * NFD splits an accent from its letter, so that the accent is removed and the letter stays:
 * "Citroën" becomes "citroen".
 */
const normalizeName = (name: string) => name.normalize('NFD').replace(/[^\w]/g, '').toLowerCase();
const average = (figures: number[]) => figures.reduce((sum, figure) => sum + figure, 0) / figures.length;

/**
 * Never returns less than 500. Steps are 50 below 10,000 and 100 from there on: 9,976 becomes
 * 10,000, and 12,340 becomes 12,300.
 */
function roundMoney(pounds: number): number {
  const amount = Math.max(500, pounds);
  const step = amount < 10_000 ? 50 : 100;
  return Math.round(amount / step) * step;
}

/** Doesn't take the vehicle's condition into account. */
export function valuationOf(
  state: ServerState,
  { make, model, year, mileage, excludeListingId }: ValuationQuery,
) {
  const modelsOfMake = models.filter((one) => normalizeName(one.make) === normalizeName(make));
  const sameModels = modelsOfMake.filter((one) => normalizeName(one.model) === normalizeName(model));
  // Falls back from the same model to the same make, then to all models, so the average isn't
  // taken over an empty list.
  const similarModels = [sameModels, modelsOfMake, models].find(({ length }) => length > 0) ?? models;
  const activeCount = [...listingsIn(state).values()].filter(
    (listing) =>
      listing.status === 'ACTIVE' &&
      listing.id !== excludeListingId &&
      normalizeName(listing.make) === normalizeName(make) &&
      normalizeName(listing.model) === normalizeName(model),
  ).length;

  // Next year's vehicles are accepted too, and their age would be negative.
  const age = Math.max(0.3, new Date().getFullYear() - year);
  const value = average(
    similarModels.map((one) => Math.max(estimateValue(one, age, mileage), one.newPrice * 0.05)),
  );
  // A value of 12,000 gives a low of 10,000 and an asking price of 12,000.
  const low = roundMoney(value / 1.2);
  const asking = Math.round(low * 1.2);
  return {
    low,
    mid: roundMoney(low * 1.1),
    high: roundMoney(low * 1.2),
    confidence: sameModels.length === 0 ? 'LOW' : activeCount < 2 ? 'MEDIUM' : 'HIGH',
    explanation:
      sameModels.length > 0
        ? `Based on what a ${make} ${model} of this age and mileage fetches, and on ${activeCount} for sale now.`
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
