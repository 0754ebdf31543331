/*
 * Defines the form's rules for photos, price, delivery and auction terms: the step a field belongs
 * to, when it applies, and how it is checked or turned into a listing value. Most entries come
 * from the builders in `fieldKinds`, and a property written after a spread replaces the builder's
 * own. Some rules read other answers from the form, so changing the price or reserve can make
 * another field invalid. `satisfies` checks the table while keeping the exact type of each entry.
 */
import { parseAmount } from '@/core/formats';
import { getAuctionOpeningBid } from '@/data/auctions/auctionPriceRules';
import { nativeScheduledStartIsValid } from './auctionStart';
import {
  list,
  numberText,
  OPTIONAL_NUMBER,
  optionalText,
  type PartialSellFields,
  parseNumber,
  text,
  toggle,
} from './fieldKinds';
import { getMinPhotos, getOldDraftPhotos } from './photos';
import type { SellForm } from './sellForm';

const isAuction = ({ listingType }: SellForm) => listingType === 'AUCTION';
const isRetail = ({ listingType }: SellForm) => listingType === 'CLASSIFIED';
/**
 * The minimum is 0.01 because a minimum of 0 would let zero through.
 */
const positiveAmount = (errorText: string) => ({ min: 0.01, errorText });

export const saleFields = {
  images: {
    ...list<string>({ step: 'MEDIA' }),
    // `??` falls back only for `null` or `undefined`, so a draft whose `images` is an empty list
    // stays without photos.
    fromDraft: (draft) => draft.images ?? getOldDraftPhotos(draft),
    toListingValue: (value) => value,
    validate(value, form) {
      const minPhotos = getMinPhotos(form);
      // With a minimum of 10 and 7 photos, `missing` is 3 and the seller is asked for 3 more; with
      // 12 photos it is -2, which passes.
      const missing = minPhotos - value.length;
      return missing > 0 ? `Add ${missing} more photo(s) to continue (minimum ${minPhotos}).` : null;
    },
    label: 'photos',
    reason: 'Photos allow buyers to assess the condition before bidding or offering.',
  },
  damageRecords: list({ step: 'MEDIA', listingKey: null }),
  videoUrls: list({ step: 'MEDIA' }),

  badgeTier: {
    step: 'PRICING',
    defaultValue: 'BASIC',
    // Any other input, including a missing one, becomes BASIC, so the result is one of four known
    // tiers.
    parse: (input) => (input === 'FREE' || input === 'STANDARD' || input === 'PREMIUM' ? input : 'BASIC'),
    toListingValue: (value) => value,
  },
  price: numberText({
    step: 'PRICING',
    registration: 'clears',
    ...positiveAmount('Enter a valid asking price (e.g. 12500)'),
    max: 10_000_000,
    reason: 'This price is used as the Retail asking price or the Auction valuation guide.',
  }),
  priceMin: numberText({
    step: 'PRICING',
    registration: 'clears',
    isApplicable: isRetail,
    optional: true,
    max: 10_000_000,
    errorText: 'Enter a valid price or leave blank',
    label: 'minimum price',
  }),
  bannerLabel: optionalText({ step: 'PRICING' }),
  deliveryAvailable: toggle({ step: 'PRICING' }),
  deliveryMaxMiles: numberText({
    step: 'PRICING',
    isApplicable: ({ deliveryAvailable }) => deliveryAvailable,
    ...OPTIONAL_NUMBER,
    max: 2000,
    label: 'delivery radius',
  }),
  deliveryPricePerMile: numberText({
    step: 'PRICING',
    isApplicable: ({ deliveryAvailable }) => deliveryAvailable,
    ...OPTIONAL_NUMBER,
    max: 1000,
    label: 'delivery price',
  }),

  auctionStartMode: {
    step: 'AUCTION',
    defaultValue: 'NOW',
    parse: (input) => (input === 'SCHEDULED' ? 'SCHEDULED' : 'NOW'),
    listingKey: null,
    toListingValue: () => undefined,
  },
  auctionStartDate: text({
    step: 'AUCTION',
    // The mode alone is not enough, as it is a separate answer from the listing type.
    isApplicable: (form) => isAuction(form) && form.auctionStartMode === 'SCHEDULED',
    listingKey: null,
    validate: (value) => (nativeScheduledStartIsValid(value) ? null : 'Enter a valid future start'),
    label: 'start',
    reason: 'A scheduled Auction needs a valid future start date.',
  }),
  reservePrice: numberText({
    step: 'AUCTION',
    registration: 'clears',
    isApplicable: isAuction,
    listingKey: null,
    ...positiveAmount('Enter a valid reserve price'),
    label: 'reserve price',
    reason: 'The hidden reserve is your minimum acceptable price.',
  }),
  startingBid: text({
    step: 'AUCTION',
    registration: 'clears',
    isApplicable: isAuction,
    listingKey: null,
    // Ignores the field's own value and tests the price it derives from. A price that can't be
    // read counts as 0.
    validate: (_, { price }) =>
      getAuctionOpeningBid(parseAmount(price) ?? 0) > 0 ? null : 'Enter a valid Dealer Auction Value first',
    label: 'starting bid',
    reason: 'The starting bid is automatically calculated from the Auction value.',
  }),
  minIncrement: {
    ...numberText({
      step: 'AUCTION',
      isApplicable: isAuction,
      listingKey: null,
      ...positiveAmount('Enter a valid minimum increment'),
      label: 'minimum increment',
      reason: 'Each subsequent bid must rise by at least this amount.',
    }),
    defaultValue: '100',
  },
  buyItNowPrice: text({
    step: 'AUCTION',
    registration: 'clears',
    isApplicable: isAuction,
    listingKey: null,
    // Empty text passes, as this price is optional. Otherwise it may equal the reserve but not be
    // lower: with a reserve of 5000, 4500 fails and 5000 passes. A reserve that can't be read
    // counts as 0 here, so it sets no lower limit.
    validate(value, { reservePrice }) {
      if (!value.trim()) return null;
      const price = parseNumber(value, { min: 0.01 });
      if (price === null) return 'Enter a valid Buy It Now price';
      return price < (parseAmount(reservePrice) ?? 0)
        ? 'The Buy It Now price must be equal to or higher than the reserve price.'
        : null;
    },
    label: 'Buy It Now price',
    reason: 'Buy It Now is optional; leave it empty if not wanted.',
  }),
} satisfies PartialSellFields;
