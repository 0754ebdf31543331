/** Search parameters as the app's address carries them: names to text. */
export type SearchParams = Record<string, string>;

type SearchWish = { wishes: SearchParams; words: string };

/** Names that only the marketplace's own stock can tell. */
type KnownNames = {
  models: { make: string; model: string }[];
  towns: string[];
  features: string[];
};

const plain = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase();

const FIGURE = String.raw`£?\s*(\d[\d,]*(?:\.\d+)?)\s*(k\b|thousand\b|grand\b)?`;
const toNumber = (digits = '', thousands?: string) =>
  Number(digits.replace(/,/g, '')) * (thousands ? 1000 : 1);
/** "Under 15" means thousands, too. */
function toPrice(digits?: string, thousands?: string): number {
  const price = toNumber(digits, thousands);
  return price < 100 ? price * 1000 : price;
}
const written = (amount: number) => amount.toLocaleString('en-GB');

const numerals: Record<string, number> = { four: 4, five: 5, six: 6, seven: 7, eight: 8 };
const count = (word = '') => String(numerals[word] ?? Number(word));

const most = '(?:under|below|less than|fewer than|up to|no more than|at most|max(?:imum)?(?: of)?)';
const least = '(?:over|above|more than|at least|from|min(?:imum)?(?: of)?)';

/** Read in this order. What one has understood, the next no longer sees, so that no figure counts twice. */
const figures: [pattern: RegExp, read: (found: string[]) => SearchWish][] = [
  [
    new RegExp(`${most} ${FIGURE}\\s*(?:miles|mi)\\b`),
    ([, digits, k]) => {
      const miles = toNumber(digits, k);
      return { wishes: { maxMileage: `${miles}` }, words: `up to ${written(miles)} miles` };
    },
  ],
  [
    new RegExp(`between ${FIGURE} and ${FIGURE}`),
    ([, low, lowK, high, highK]) => {
      const [from, to] = [toPrice(low, lowK ?? highK), toPrice(high, highK)];
      return {
        wishes: { minPrice: `${from}`, maxPrice: `${to}` },
        words: `£${written(from)} to £${written(to)}`,
      };
    },
  ],
  [
    new RegExp(`${most} ${FIGURE}`),
    ([, digits, k]) => {
      const price = toPrice(digits, k);
      return { wishes: { maxPrice: `${price}` }, words: `up to £${written(price)}` };
    },
  ],
  [
    /\b(?:before|older than) ((?:19|20)\d\d)\b/,
    ([, year]) => ({ wishes: { maxYear: `${Number(year) - 1}` }, words: `before ${year}` }),
  ],
  [
    /\b(?:after|newer than) ((?:19|20)\d\d)\b/,
    ([, year]) => ({ wishes: { minYear: `${Number(year) + 1}` }, words: `after ${year}` }),
  ],
  [
    /\b(?:from |since )?((?:19|20)\d\d)(?:\s*\+| onwards?| or (?:newer|later)| and newer)/,
    ([, year = '']) => ({ wishes: { minYear: year }, words: `${year} or newer` }),
  ],
  [
    /\b(?:from|since) ((?:19|20)\d\d)\b/,
    ([, year = '']) => ({ wishes: { minYear: year }, words: `${year} or newer` }),
  ],
  [/\b((?:19|20)\d\d)\b/, ([, year = '']) => ({ wishes: { minYear: year, maxYear: year }, words: year })],
  [
    /\b(\d|four|five|six|seven|eight)[ -]seat(?:s|er|ers)?\b/,
    ([, seats]) => ({ wishes: { minSeats: count(seats) }, words: `${count(seats)} seats or more` }),
  ],
  [
    /\b(\d|four|five)[ -]doors?\b/,
    ([, doors]) => ({ wishes: { minDoors: count(doors) }, words: `${count(doors)} doors or more` }),
  ],
  [/\b(\d{2,3}) ?b?hp\b/, ([, bhp = '']) => ({ wishes: { minBhp: bhp }, words: `${bhp} bhp or more` })],
  [
    new RegExp(`${least} ${FIGURE}`),
    ([, digits, k]) => {
      const price = toPrice(digits, k);
      return { wishes: { minPrice: `${price}` }, words: `from £${written(price)}` };
    },
  ],
];

const phrases: [pattern: RegExp, wishes: SearchParams, words: string][] = [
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

const colours = ['white', 'silver', 'grey', 'black', 'blue', 'red', 'green', 'orange', 'brown'];
const nicknames: Record<string, string> = {
  vw: 'volkswagen',
  merc: 'mercedes-benz',
  mercedes: 'mercedes-benz',
};

/** There are models called Hatch and Convertible, but few people mean these. */
const isCommonWord = (name: string) =>
  phrases.some(([pattern]) => pattern.exec(plain(name))?.[0] === plain(name));

/** Words of the question that are names: makes, models, places, equipment and colours. */
function readNames(question: string, { models, towns, features }: KnownNames): SearchWish[] {
  const holds = (name: string) => ` ${question.replace(/[^a-z0-9-]+/g, ' ')} `.includes(` ${plain(name)} `);
  const longest = (names: string[]) => names.filter(holds).sort((a, b) => b.length - a.length)[0];
  const namedMake = longest(models.map((one) => one.make));
  const model = longest(
    models.filter((one) => one.make === namedMake || !isCommonWord(one.model)).map((one) => one.model),
  );
  const make = namedMake ?? models.find((one) => one.model === model)?.make;
  const town = towns.find((name) => new RegExp(`\\b(in|near|around|from) ${plain(name)}\\b`).test(question));
  const colour = colours.find(holds);
  const wanted = [...new Set(features)].filter(holds);
  return [
    ...(make
      ? [{ wishes: { make, ...(model && { model }) }, words: model ? `${make} ${model}` : make }]
      : []),
    ...(colour ? [{ wishes: { color: colour }, words: colour }] : []),
    ...(wanted.length > 0 ? [{ wishes: { features: wanted.join(',') }, words: wanted.join(' and ') }] : []),
    ...(town ? [{ wishes: { location: town }, words: `in ${town}` }] : []),
  ];
}

/** What somebody is looking for, from their own words, each wish by itself. */
export function parseSearchQuestion(question: string, known: KnownNames): SearchWish[] {
  let left = plain(question).replace(/\w+/g, (word) => nicknames[word] ?? word);
  const understood: SearchWish[] = [];
  for (const [pattern, read] of figures) {
    const found = pattern.exec(left);
    if (!found) continue;
    understood.push(read([...found]));
    left = left.replace(found[0], ' ');
  }
  const named = readNames(left, known);
  for (const { wishes } of named) if (wishes.model) left = left.replace(plain(wishes.model), ' ');
  const described = phrases.flatMap(([pattern, wishes, text]) =>
    pattern.test(left) ? [{ wishes, words: text }] : [],
  );
  // "A family car with seven seats": the figure says more than the phrase.
  const isNews = ({ wishes }: SearchWish, others: SearchWish[]) =>
    !others.some((other) => Object.keys(wishes).some((name) => name in other.wishes));
  const said = [...named, ...understood];
  const news = described.filter((wish, index) => isNews(wish, [...said, ...described.slice(0, index)]));
  return [...named, ...news, ...understood.filter((wish, index) => isNews(wish, understood.slice(0, index)))];
}
