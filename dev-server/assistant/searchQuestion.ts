/** Query parameters of a vehicle search. */
export type SearchParams = Record<string, string>;

/**
 * Each criterion keeps its parameters and its wording together, so that a caller can leave one out
 * and still describe the rest correctly.
 */
type SearchCriterion = { params: SearchParams; description: string };

/** Names that occur in the current listings. */
type KnownNames = {
  /**
   * Make and model stay paired, so that a model mentioned alone can supply its make.
   */
  models: { make: string; model: string }[];
  towns: string[];
  features: string[];
};

/**
 * Decomposition splits "ë" into "e" and a combining mark, and the mark is then removed: "Citroën"
 * becomes "citroen". The patterns below are written in lower case without the `i` flag, so they
 * match only text that has passed through here.
 */
const normalizeText = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase();

/**
 * Adds two capture groups, the digits and the optional thousands word, and the readers below take
 * them by position. "£5,000" gives "5,000" and nothing; "2.5k" gives "2.5" and "k".
 */
const AMOUNT = String.raw`£?\s*(\d[\d,]*(?:\.\d+)?)\s*(k\b|thousand\b|grand\b)?`;
/**
 * Commas are removed before the conversion, so "5,000" gives 5000, and "2.5" with "k" gives 2500.
 */
const toNumber = (digits = '', thousands?: string) =>
  Number(digits.replace(/,/g, '')) * (thousands ? 1000 : 1);
/** "Under 15" means under £15,000. */
function toPrice(digits?: string, thousands?: string): number {
  // The unit is applied before the comparison, so "15k" is already 15000 and isn't multiplied
  // again. A plain 15 also becomes 15000, while 100 and above stay as they are.
  const price = toNumber(digits, thousands);
  return price < 100 ? price * 1000 : price;
}
const formatNumber = (amount: number) => amount.toLocaleString('en-GB');

const numerals: Record<string, number> = { four: 4, five: 5, six: 6, seven: 7, eight: 8 };
/**
 * A word outside `numerals` would give "NaN", so the seat and door patterns may only accept digits
 * and the words listed there.
 */
const parseCount = (word = '') => String(numerals[word] ?? Number(word));

/**
 * The groups here and in `minWords` don't capture. A capturing group would shift the positions at
 * which the readers expect the amount.
 */
const maxWords = '(?:under|below|less than|fewer than|up to|no more than|at most|max(?:imum)?(?: of)?)';
const minWords = '(?:over|above|more than|at least|from|min(?:imum)?(?: of)?)';

/** Tried in this order. Each match is removed from the question, so that no number counts twice. */
const numberPatterns: [pattern: RegExp, read: (found: string[]) => SearchCriterion][] = [
  [
    new RegExp(`${maxWords} ${AMOUNT}\\s*(?:miles|mi)\\b`),
    ([, digits, k]) => {
      // Uses `toNumber`, because the rule that small figures mean thousands is for prices only.
      // This pattern must precede the price patterns, or "less than 60k miles" would become a
      // maximum price of £60,000.
      const miles = toNumber(digits, k);
      return { params: { maxMileage: `${miles}` }, description: `up to ${formatNumber(miles)} miles` };
    },
  ],
  [
    new RegExp(`between ${AMOUNT} and ${AMOUNT}`),
    ([, low, lowK, high, highK]) => {
      // A unit after the second amount applies to the first as well: "between 100 and 150k" means
      // £100,000 to £150,000. Without that, the lower limit would be £100.
      const [from, to] = [toPrice(low, lowK ?? highK), toPrice(high, highK)];
      return {
        params: { minPrice: `${from}`, maxPrice: `${to}` },
        description: `£${formatNumber(from)} to £${formatNumber(to)}`,
      };
    },
  ],
  [
    new RegExp(`${maxWords} ${AMOUNT}`),
    ([, digits, k]) => {
      const price = toPrice(digits, k);
      return { params: { maxPrice: `${price}` }, description: `up to £${formatNumber(price)}` };
    },
  ],
  [
    /\b(?:before|older than) ((?:19|20)\d\d)\b/,
    ([, year]) => ({ params: { maxYear: `${Number(year) - 1}` }, description: `before ${year}` }),
  ],
  [
    /\b(?:after|newer than) ((?:19|20)\d\d)\b/,
    ([, year]) => ({ params: { minYear: `${Number(year) + 1}` }, description: `after ${year}` }),
  ],
  [
    /\b(?:from |since )?((?:19|20)\d\d)(?:\s*\+| onwards?| or (?:newer|later)| and newer)/,
    ([, year = '']) => ({ params: { minYear: year }, description: `${year} or newer` }),
  ],
  [
    /\b(?:from|since) ((?:19|20)\d\d)\b/,
    ([, year = '']) => ({ params: { minYear: year }, description: `${year} or newer` }),
  ],
  [
    /\b((?:19|20)\d\d)\b/,
    ([, year = '']) => ({ params: { minYear: year, maxYear: year }, description: year }),
  ],
  [
    /\b(\d|four|five|six|seven|eight)[ -]seat(?:s|er|ers)?\b/,
    ([, seats]) => ({
      params: { minSeats: parseCount(seats) },
      description: `${parseCount(seats)} seats or more`,
    }),
  ],
  [
    /\b(\d|four|five)[ -]doors?\b/,
    ([, doors]) => ({
      params: { minDoors: parseCount(doors) },
      description: `${parseCount(doors)} doors or more`,
    }),
  ],
  [/\b(\d{2,3}) ?b?hp\b/, ([, bhp = '']) => ({ params: { minBhp: bhp }, description: `${bhp} bhp or more` })],
  [
    new RegExp(`${minWords} ${AMOUNT}`),
    ([, digits, k]) => {
      // Comes after the year patterns because "from" introduces both: in "from 2020 onwards" the
      // year has already been removed, so it can't be read as £2,020.
      const price = toPrice(digits, k);
      return { params: { minPrice: `${price}` }, description: `from £${formatNumber(price)}` };
    },
  ],
];

/**
 * When two phrases set the same parameter, the earlier one wins, so specific phrases come before
 * general ones. "Small first car" keeps the engine limit of "first car", and "small" is dropped
 * because it sets the body type again. Keep these patterns free of the `g` flag, which would make
 * `test` and `exec` remember a position between questions.
 */
const phrases: [pattern: RegExp, params: SearchParams, description: string][] = [
  [/\bhot hatch(es|backs?)?\b/, { bodyType: 'HATCHBACK', maxZeroTo60Mph: '8' }, 'quick hatchbacks'],
  [/\bexecutive\b/, { bodyType: 'SEDAN', minBhp: '150' }, 'executive saloons'],
  [/\b(suvs?|4 ?x ?4s?|off-?roaders?)\b/, { bodyType: 'SUV' }, 'SUVs'],
  [/\bhatch(es|backs?)?\b/, { bodyType: 'HATCHBACK' }, 'hatchbacks'],
  [/\b(estates?|dogs?)\b/, { bodyType: 'ESTATE' }, 'estates'],
  [/\b(saloons?|sedans?)\b/, { bodyType: 'SEDAN' }, 'saloons'],
  [/\b(convertibles?|cabriolets?|roof down)\b/, { bodyType: 'CONVERTIBLE' }, 'convertibles'],
  [/\b(coupes?|sports? cars?)\b/, { bodyType: 'COUPE' }, 'coupés'],
  [/\b(mpvs?|people carriers?)\b/, { bodyType: 'MPV' }, 'people carriers'],
  [/\bpick-?ups?\b/, { bodyType: 'PICKUP_TRUCK' }, 'pickups'],
  [/\b(campers?|campervans?|motorhomes?)\b/, { bodyType: 'CAMPERVAN' }, 'campervans'],
  [/\bcaravans?\b/, { bodyType: 'CARAVAN' }, 'caravans'],
  [/\bvans?\b/, { bodyType: 'VAN' }, 'vans'],
  [/\b(motor ?(bikes?|cycles?)|scooters?)\b/, { vehicleType: 'MOTORCYCLE' }, 'motorcycles'],
  [/\b(lorry|lorries|hgvs?|trucks?)\b/, { vehicleType: 'HGV' }, 'lorries'],
  [/\b(first cars?|new drivers?|learners?)\b/, { bodyType: 'HATCHBACK', maxEngine: '1250' }, 'small engines'],
  [/\b(small|compact|city cars?)\b/, { bodyType: 'HATCHBACK' }, 'small cars'],
  [/\b(famil(y|ies)|children|kids|spacious)\b/, { minSeats: '5', minDoors: '5' }, 'room for a family'],
  [/\b(electric or hybrid|hybrid or electric)\b/, { fuelTypes: 'ELECTRIC,HYBRID' }, 'electric or hybrid'],
  [/\bplug-?in\b/, { fuelTypes: 'PLUGIN_HYBRID' }, 'plug-in hybrid'],
  [/\bhybrids?\b/, { fuelTypes: 'HYBRID' }, 'hybrid'],
  [/\b(electric(?! (seat|window|mirror|tailgate))|evs?)\b/, { fuelTypes: 'ELECTRIC' }, 'electric'],
  [/\bdiesels?\b/, { fuelTypes: 'DIESEL' }, 'diesel'],
  [/\bpetrol\b/, { fuelTypes: 'PETROL' }, 'petrol'],
  [/\bauto(matics?)?\b/, { transmissions: 'AUTOMATIC' }, 'automatic'],
  [/\bmanuals?\b/, { transmissions: 'MANUAL' }, 'manual'],
  [/\b(ulez|clean air)\b/, { ulezCompliant: 'true' }, 'ULEZ compliant'],
  [/\b(co2|emissions?)\b/, { maxCo2: '110' }, 'low emissions'],
  [/\b(economical|efficient|cheap to run|mpg)\b/, { minCombinedMpg: '55' }, '55 mpg or more'],
  [/\b(fast|quick|sporty)\b/, { maxZeroTo60Mph: '7' }, '0 to 60 in 7 seconds'],
  [/\blow (mileage|miles)\b/, { maxMileage: '30000' }, 'up to 30,000 miles'],
  [/\bone (previous )?owner\b/, { maxOwners: '1' }, 'one owner'],
  [/\bfull (service )?history\b/, { serviceHistories: 'FULL_MAIN_DEALER,FULL_INDEPENDENT' }, 'full history'],
  [/\bdeliver(y|ed)?\b/, { deliveryAvailable: 'true' }, 'delivered'],
  [/\bprivate(ly)?\b/, { sellerType: 'PRIVATE' }, 'from private sellers'],
  [/\bcheap(est)?\b/, { sortBy: 'price_asc' }, 'cheapest first'],
];

/**
 * If a question names several colours, the first in this list is used, not the first in the
 * question.
 */
const colours = ['white', 'silver', 'grey', 'black', 'blue', 'red', 'green', 'orange', 'brown'];
/**
 * Keys must be single lower-case words, because the lookup goes word by word through normalised
 * text.
 */
const nicknames: Record<string, string> = {
  vw: 'volkswagen',
  merc: 'mercedes-benz',
  mercedes: 'mercedes-benz',
};

/** Some models have names like "Convertible", which usually mean the body type. */
const isCommonWord = (name: string) =>
  phrases.some(([pattern]) => pattern.exec(normalizeText(name))?.[0] === normalizeText(name));

/**
 * Finds listing names in a normalised question. The criteria carry the spelling of the listings,
 * so "volkswagen golf" gives Volkswagen and Golf. Make and model form one criterion, while colour,
 * features and town are separate and can be dropped one by one.
 */
function findNames(question: string, { models, towns, features }: KnownNames): SearchCriterion[] {
  // The surrounding spaces restrict matches to whole words: "golf," matches Golf, but "golfer"
  // doesn't. Hyphens are kept for names such as "mercedes-benz".
  const isMentioned = (name: string) =>
    ` ${question.replace(/[^a-z0-9-]+/g, ' ')} `.includes(` ${normalizeText(name)} `);
  // Prefers the longest name, so that "Golf GTI" is not cut down to "Golf" when both are listed.
  // Gives undefined if none is mentioned.
  const findLongest = (names: string[]) => names.filter(isMentioned).sort((a, b) => b.length - a.length)[0];
  const namedMake = findLongest(models.map((one) => one.make));
  // A model called "Convertible" counts only if its make is named too. Otherwise the word is left
  // for the phrases, which read it as a body type.
  const model = findLongest(
    models.filter((one) => one.make === namedMake || !isCommonWord(one.model)).map((one) => one.model),
  );
  // A model on its own takes the make of the first listing that has it.
  const make = namedMake ?? models.find((one) => one.model === model)?.make;
  // A town counts only after one of these prepositions, unlike the other names.
  const town = towns.find((name) =>
    new RegExp(`\\b(in|near|around|from) ${normalizeText(name)}\\b`).test(question),
  );
  const colour = colours.find(isMentioned);
  const mentionedFeatures = [...new Set(features)].filter(isMentioned);
  return [
    ...(make
      ? [{ params: { make, ...(model && { model }) }, description: model ? `${make} ${model}` : make }]
      : []),
    ...(colour ? [{ params: { color: colour }, description: colour }] : []),
    ...(mentionedFeatures.length > 0
      ? [{ params: { features: mentionedFeatures.join(',') }, description: mentionedFeatures.join(' and ') }]
      : []),
    ...(town ? [{ params: { location: town }, description: `in ${town}` }] : []),
  ];
}

/**
 * Reads numbers first, then names, then phrases, each from the text that the earlier steps left
 * over. Overlapping criteria are then discarded, so no two results set the same parameter. An
 * empty array means that nothing was recognised.
 */
export function parseSearchQuestion(question: string, knownNames: KnownNames): SearchCriterion[] {
  let remaining = normalizeText(question).replace(/\w+/g, (word) => nicknames[word] ?? word);
  const fromNumbers: SearchCriterion[] = [];
  for (const [pattern, read] of numberPatterns) {
    const found = pattern.exec(remaining);
    if (!found) continue;
    fromNumbers.push(read([...found]));
    // Leaves a space, so that the words on either side don't run together into a new one.
    remaining = remaining.replace(found[0], ' ');
  }
  const fromNames = findNames(remaining, knownNames);
  // Otherwise the words of a model's name could also match a phrase and add a criterion that the
  // user didn't mean.
  for (const { params } of fromNames)
    if (params.model) remaining = remaining.replace(normalizeText(params.model), ' ');
  const fromPhrases = phrases.flatMap(([pattern, params, text]) =>
    pattern.test(remaining) ? [{ params, description: text }] : [],
  );
  // In "a family car with seven seats", the seven seats replace the five seats and doors that "family" implies.
  const isNewCriterion = ({ params }: SearchCriterion, others: SearchCriterion[]) =>
    !others.some((other) => Object.keys(params).some((name) => name in other.params));
  const explicit = [...fromNames, ...fromNumbers];
  // One shared parameter is enough to drop the whole phrase. Names and numbers take precedence
  // over phrases, and earlier phrases over later ones.
  const newFromPhrases = fromPhrases.filter((criterion, index) =>
    isNewCriterion(criterion, [...explicit, ...fromPhrases.slice(0, index)]),
  );
  // The order shapes the description and decides what `findVehicles` gives up first, which is the
  // last entry. Among numbers the earlier pattern wins: in "between 10 and 20k, over 12k" the
  // second minimum price is discarded.
  return [
    ...fromNames,
    ...newFromPhrases,
    ...fromNumbers.filter((criterion, index) => isNewCriterion(criterion, fromNumbers.slice(0, index))),
  ];
}
