/*
 * Lets one listing value fill two form fields, a choice and a free text, and joins them again on
 * the way back. `relationship` builds such a pair; the estate sale and the registered keeper each
 * get one. The two functions at the top do the joining, and both saving and validation go through
 * them.
 */
import { type SellField, text } from './fieldKinds';
import type { SellForm } from './sellForm';
import {
  OTHER_OPTION,
  SELL_ESTATE_RELATIONSHIPS,
  SELL_KEEPER_RELATIONSHIPS,
  type SellOption,
} from './sellOptions';

export const departedRelationship = ({ departedRelSelect, departedRelOther }: SellForm): string =>
  (departedRelSelect === OTHER_OPTION ? departedRelOther : departedRelSelect).trim();
export const notOwnerRelationship = ({ notOwnerRelSelect, notOwnerRelOther }: SellForm): string =>
  (notOwnerRelSelect === OTHER_OPTION ? notOwnerRelOther : notOwnerRelSelect).trim();

interface Relationship extends Pick<SellField<string>, 'isApplicable' | 'label' | 'reason'> {
  /** The field's name in the API. */
  listingKey: string;
  options: readonly SellOption[];
  getText: (form: SellForm) => string;
  errorText: string;
}

/**
 * Creates two form fields: the chosen option, and the seller's own text for "Other". Listings have one field
 * for both.
 */
function relationship({ listingKey, options, getText, errorText, isApplicable, ...labels }: Relationship) {
  const isListed = (value: unknown) => options.some(({ v }) => v === value);
  return {
    select: text({
      ...labels,
      step: 'DETAILS',
      isApplicable,
      listingKey,
      // A stored value outside the options counts as the seller's own text: "Neighbour" loads as
      // "Other" here and as "Neighbour" in the other field, while a listed "Son" loads as "Son"
      // and leaves the other field empty.
      fromListing: ({ [listingKey]: value }) => (value && !isListed(value) ? OTHER_OPTION : value),
      toListingValue: (_, form) => getText(form) || undefined,
      // Checks the joined text, so "Other" with only spaces typed beside it fails as well.
      validate: (_, form) => (getText(form) ? null : errorText),
    }),
    other: text({
      step: 'DETAILS',
      maxLength: 200,
      isApplicable,
      listingKey: null,
      fromListing: ({ [listingKey]: value }) => (isListed(value) ? '' : value),
    }),
  };
}

export const departedOwnerFields = relationship({
  listingKey: 'departedRelationship',
  options: SELL_ESTATE_RELATIONSHIPS,
  getText: departedRelationship,
  errorText: 'Required',
  isApplicable: ({ isDepartedSale }) => isDepartedSale,
  label: 'relationship to the owner',
  reason: 'Estate sales require an explanation of your relationship to the owner.',
});

export const keeperFields = relationship({
  listingKey: 'notOwnerRelationship',
  options: SELL_KEEPER_RELATIONSHIPS,
  getText: notOwnerRelationship,
  errorText: 'Please select your relationship to the registered keeper.',
  // `null` means unanswered, so only an explicit no asks for the relationship.
  isApplicable: ({ isLegalKeeper }) => isLegalKeeper === false,
  label: 'relationship to the keeper',
  reason: 'Explain your relationship to the registered keeper.',
});
