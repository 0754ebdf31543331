import { type SellField, text } from './fieldKinds';
import type { SellForm } from './sellForm';
import { OTHER, SELL_ESTATE_RELATIONSHIPS, SELL_KEEPER_RELATIONSHIPS, type SellOption } from './sellOptions';

/** The relationship in words, whichever way it was given. */
export const departedRelationship = ({ departedRelSelect, departedRelOther }: SellForm): string =>
  (departedRelSelect === OTHER ? departedRelOther : departedRelSelect).trim();
export const notOwnerRelationship = ({ notOwnerRelSelect, notOwnerRelOther }: SellForm): string =>
  (notOwnerRelSelect === OTHER ? notOwnerRelOther : notOwnerRelSelect).trim();

interface Relationship extends Pick<SellField<string>, 'asked' | 'name' | 'why'> {
  /** The listing's name for it. */
  as: string;
  options: readonly SellOption[];
  inWords: (form: SellForm) => string;
  missing: string;
}

/** Two fields: the picked answer, and the seller's own words where that is "Other". A listing holds what counts. */
function relationship({ as, options, inWords, missing, asked, ...notice }: Relationship) {
  const isListed = (words: unknown) => options.some(({ v }) => v === words);
  return {
    select: text({
      ...notice,
      step: 'DETAILS',
      asked,
      as,
      fromListing: ({ [as]: words }) => (words && !isListed(words) ? OTHER : words),
      send: (_, form) => inWords(form) || undefined,
      rule: (_, form) => (inWords(form) ? null : missing),
    }),
    other: text({
      step: 'DETAILS',
      maxLength: 200,
      asked,
      as: null,
      fromListing: ({ [as]: words }) => (isListed(words) ? '' : words),
    }),
  };
}

/** Of the seller to an owner who has died. */
export const estate = relationship({
  as: 'departedRelationship',
  options: SELL_ESTATE_RELATIONSHIPS,
  inWords: departedRelationship,
  missing: 'Required',
  asked: ({ isDepartedSale }) => isDepartedSale,
  name: 'relationship to the owner',
  why: 'Estate sales require an explanation of your relationship to the owner.',
});

/** Of the seller to the registered keeper. */
export const keeper = relationship({
  as: 'notOwnerRelationship',
  options: SELL_KEEPER_RELATIONSHIPS,
  inWords: notOwnerRelationship,
  missing: 'Please select your relationship to the registered keeper.',
  asked: ({ isLegalKeeper }) => isLegalKeeper === false,
  name: 'relationship to the keeper',
  why: 'Explain your relationship to the registered keeper.',
});
