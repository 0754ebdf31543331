import { parseAmount } from '@/core/formats';
import { getAuctionOpeningBid } from '@/data/auctions/auctionPriceRules';
import { nativeScheduledStartIsValid } from './auctionStart';
import {
  list,
  numberText,
  OPTIONAL_NUMBER,
  optionalText,
  type PartialSellFields,
  readNumber,
  text,
  toggle,
} from './fieldKinds';
import { getMinPhotos, photosOfOldDraft } from './photos';
import type { SellForm } from './sellForm';

const isAuction = ({ listingType }: SellForm) => listingType === 'AUCTION';
const isRetail = ({ listingType }: SellForm) => listingType === 'CLASSIFIED';
const positive = (wrong: string) => ({ min: 0.01, wrong });

/** What buyers see of the vehicle, and what they pay. */
export const saleFields = {
  images: {
    ...list<string>({ step: 'MEDIA' }),
    fromDraft: (draft) => draft.images ?? photosOfOldDraft(draft),
    send: (value) => value,
    rule(value, form) {
      const minimum = getMinPhotos(form);
      const missing = minimum - value.length;
      return missing > 0 ? `Add ${missing} more photo(s) to continue (minimum ${minimum}).` : null;
    },
    name: 'photos',
    why: 'Photos allow buyers to assess the condition before bidding or offering.',
  },
  damageRecords: list({ step: 'MEDIA', as: null }),
  videoUrls: list({ step: 'MEDIA' }),

  badgeTier: {
    step: 'PRICING',
    start: 'BASIC',
    read: (given) => (given === 'FREE' || given === 'STANDARD' || given === 'PREMIUM' ? given : 'BASIC'),
    send: (value) => value,
  },
  price: numberText({
    step: 'PRICING',
    registration: 'clears',
    ...positive('Enter a valid asking price (e.g. 12500)'),
    max: 10_000_000,
    why: 'This price is used as the Retail asking price or the Auction valuation guide.',
  }),
  priceMin: numberText({
    step: 'PRICING',
    registration: 'clears',
    asked: isRetail,
    optional: true,
    max: 10_000_000,
    wrong: 'Enter a valid price or leave blank',
    name: 'minimum price',
  }),
  bannerLabel: optionalText({ step: 'PRICING' }),
  deliveryAvailable: toggle({ step: 'PRICING' }),
  deliveryMaxMiles: numberText({
    step: 'PRICING',
    asked: ({ deliveryAvailable }) => deliveryAvailable,
    ...OPTIONAL_NUMBER,
    max: 2000,
    name: 'delivery radius',
  }),
  deliveryPricePerMile: numberText({
    step: 'PRICING',
    asked: ({ deliveryAvailable }) => deliveryAvailable,
    ...OPTIONAL_NUMBER,
    max: 1000,
    name: 'delivery price',
  }),

  auctionStartMode: {
    step: 'AUCTION',
    start: 'NOW',
    read: (given) => (given === 'SCHEDULED' ? 'SCHEDULED' : 'NOW'),
    as: null,
    send: () => undefined,
  },
  auctionStartDate: text({
    step: 'AUCTION',
    asked: (form) => isAuction(form) && form.auctionStartMode === 'SCHEDULED',
    as: null,
    rule: (value) => (nativeScheduledStartIsValid(value) ? null : 'Enter a valid future start'),
    name: 'start',
    why: 'A scheduled Auction needs a valid future start date.',
  }),
  reservePrice: numberText({
    step: 'AUCTION',
    registration: 'clears',
    asked: isAuction,
    as: null,
    ...positive('Enter a valid reserve price'),
    name: 'reserve price',
    why: 'The hidden reserve is your minimum acceptable price.',
  }),
  startingBid: text({
    step: 'AUCTION',
    registration: 'clears',
    asked: isAuction,
    as: null,
    rule: (_, { price }) =>
      getAuctionOpeningBid(parseAmount(price) ?? 0) > 0 ? null : 'Enter a valid Dealer Auction Value first',
    name: 'starting bid',
    why: 'The starting bid is automatically calculated from the Auction value.',
  }),
  minIncrement: {
    ...numberText({
      step: 'AUCTION',
      asked: isAuction,
      as: null,
      ...positive('Enter a valid minimum increment'),
      name: 'minimum increment',
      why: 'Each subsequent bid must rise by at least this amount.',
    }),
    start: '100',
  },
  buyItNowPrice: text({
    step: 'AUCTION',
    registration: 'clears',
    asked: isAuction,
    as: null,
    rule(value, { reservePrice }) {
      if (!value.trim()) return null;
      const price = readNumber(value, { min: 0.01 });
      if (price === null) return 'Enter a valid Buy It Now price';
      return price < (parseAmount(reservePrice) ?? 0)
        ? 'The Buy It Now price must be equal to or higher than the reserve price.'
        : null;
    },
    name: 'Buy It Now price',
    why: 'Buy It Now is optional; leave it empty if not wanted.',
  }),
} satisfies PartialSellFields;
