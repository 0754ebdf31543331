/*
 * Writes the description of a listing from the same vehicle data that fills its fields, so that
 * the text and the details agree. A trader's closing text decides between the voice of a dealer
 * and that of a private owner, and quick hatchbacks get an extra opening sentence. The sentences
 * are drawn from the generator that `createRandomListing` goes on using afterwards, so a change in
 * the number of draws here also changes later values, such as the view count.
 */
import type { Trader } from '../../accounts/sampleTraders';
import { joinWithAnd } from '../../kit/joinWithAnd';
import type { Random } from '../../kit/random';
import type { Vehicle } from '../records';

/**
 * `marks` holds phrases that are joined into the middle of a sentence, not whole sentences.
 */
type Car = { vehicle: Vehicle; marks: string[] };

const lowerFirst = (text: string) => text.charAt(0).toLowerCase() + text.slice(1);
const isElectric = ({ fuelType }: Vehicle) => fuelType === 'ELECTRIC';

/** Some models contain the name of their make: "Mazda2". */
export const vehicleName = ({ make, model, variant }: Vehicle) =>
  `${model.startsWith(make) ? '' : `${make} `}${model} ${variant}`;

/**
 * The fixed time zone keeps a date at midnight UTC on the first of a month from being shown as the
 * month before on a machine further west.
 */
const monthOf = new Intl.DateTimeFormat('en-GB', { month: 'long', year: 'numeric', timeZone: 'UTC' });
/**
 * Call this only with a real date: `format` throws a RangeError for an invalid one, such as that
 * from an empty string. `writeAsOwner` checks for a valid MOT first.
 */
const motEnd = ({ motExpiryDate }: Vehicle) => monthOf.format(new Date(motExpiryDate));

const isWorkVehicle = ({ bodyType }: Vehicle) => bodyType === 'VAN' || bodyType === 'PICKUP_TRUCK';

const tradeReasons = [
  'I retire at the end of the month, and the van keeps working.',
  'We have taken on a second fitter and need something with a longer load bed.',
  'The new one has arrived, so this one can go to a good home.',
  'I have gone back to being employed, and no longer carry my own tools.',
];
const tradeHabits = [
  'It has carried joinery and hand tools, never rubble.',
  'Lined from new, so the load area is as straight as the day it was bought.',
  'Used for site visits and the odd run to the tip. It pulls like a train.',
  'Always locked up in the yard at night.',
];

/**
 * The whole list is built before one sentence is picked, so the number of years is drawn even when
 * its sentence is not used. A car with five seats gets the line about the baby, and one with seven
 * gets the line about the children who left.
 */
const reasons = (random: Random, { model, seats }: Vehicle) => [
  'Reluctant sale, as a company car is on its way and two will not fit on the drive.',
  `After ${random.pick(['three', 'four', 'five'])} happy years with this ${model} it is time for a change.`,
  'I now work from home, and it has barely moved since the summer.',
  'Selling for my mum, who has decided that the bus suits her better these days.',
  'Moving into the city centre, where the parking permit costs more than the insurance.',
  `We have had the ${model} since it was nearly new and it has never once let us down.`,
  seats && seats < 7
    ? 'Baby number two arrives in spring, so we need something bigger.'
    : 'The children have left home, so we no longer need all these seats.',
  'Bought to get us through a house move, and it has done its job.',
];

/**
 * Both kinds of car have six sentences to choose from, as the fuel only swaps one for another.
 */
const habits = (vehicle: Vehicle) => [
  'Mostly motorway miles to work and back, so it has had an easy life.',
  'It does the school run, the weekly shop and a few trips to the coast.',
  'Kept in a garage, never smoked in, and washed by hand on Sundays.',
  'Drives beautifully, with no knocks or rattles.',
  isElectric(vehicle)
    ? 'Charged at home overnight on a slow charger. It shows a little over 170 miles in winter and well over 200 in summer.'
    : 'Starts first time every time, and the air con is icy.',
  'The dog travelled in the boot on a blanket, and you would never know.',
];

/**
 * The keys are the values of `serviceHistory`. `writeAsOwner` picks from `closings` for a value
 * that has no entry.
 */
const history: Record<string, string[]> = {
  FULL_MAIN_DEALER: [
    'Serviced at the main dealer every year, with the invoices to show for it.',
    'Full main dealer history, last stamped two months ago.',
  ],
  FULL_INDEPENDENT: [
    'The same local garage has serviced it every year, and I have all the receipts.',
    'Full history with an independent specialist who knows these cars well.',
  ],
  PARTIAL: [
    'There are stamps for most years, though two are missing from before my time.',
    'The book has gaps, but it has had oil and filters every year that I have owned it.',
  ],
  NONE: ['I have no service book for it, which is reflected in the price.'],
};

const closings = [
  'Viewings evenings and weekends. I am happy to do a video call first.',
  'Sensible offers considered. Please come and drive it before you ask for my lowest price.',
  'Cleaned and ready to go. First to see will buy.',
  'Message me here and I will answer the same day.',
  'Bank transfer on collection, please. A coffee is included.',
];

/**
 * Gives the sentences about faults in a fixed order and leaves out those that do not apply.
 */
function describeCondition(random: Random, { vehicle, marks }: Car): string[] {
  const { numberOfKeys, hasOutstandingFinance, writeOffCategory } = vehicle;
  const clean = 'The bodywork is very tidy, with nothing worth photographing.';
  // Parts that do not apply are empty strings, which `filter(Boolean)` removes so that the joined
  // text has no double spaces. A car without marks but with one key gives just the tidy bodywork
  // and the key. The tyre sentence calls `chance` before it checks the fuel, so an electric car
  // uses up a draw as well.
  return [
    marks.length > 0 ? `To be honest about the marks: ${joinWithAnd(marks)}.` : clean,
    writeOffCategory === 'NONE'
      ? ''
      : `It was recorded as ${writeOffCategory.replace('CAT_', 'Cat ')} after a low-speed knock before I bought it. I have photographs of the repair.`,
    numberOfKeys === 1 ? 'Only one key, I am afraid.' : '',
    hasOutstandingFinance
      ? 'There is some finance left on it, which I will settle on the day of the sale.'
      : '',
    random.chance(0.4) && !isElectric(vehicle)
      ? 'Four good tyres, and new brakes at the front last winter.'
      : '',
  ].filter(Boolean);
}

function writeAsOwner(random: Random, car: Car): string {
  const { vehicle } = car;
  // The number of habits, one or two, is drawn before the habits themselves. They are drawn before
  // the reason although they follow it in the text, so swapping these lines would change the
  // sample texts.
  const habit = random.pickSome(isWorkVehicle(vehicle) ? tradeHabits : habits(vehicle), random.pick([1, 2]));
  const reason = random.pick(isWorkVehicle(vehicle) ? tradeReasons : reasons(random, vehicle));
  const service = random.pick(history[vehicle.serviceHistory] ?? closings);
  const mot = vehicle.motStatus === 'Valid' ? `MOT until ${motEnd(vehicle)}.` : 'It will need an MOT.';
  // Makes three paragraphs: why it is for sale and how it was used, then its history and
  // condition, then how to buy it.
  return [
    [reason, ...habit].join(' '),
    [service, mot, ...describeCondition(random, car)].join(' '),
    random.pick(closings),
  ].join('\n\n');
}

/**
 * `pledge` is the closing text of the dealer and always forms the last paragraph.
 */
function writeAsDealer(random: Random, { vehicle, marks }: Car, pledge: string): string {
  const { year, color, owners, mileage, features, serviceHistory } = vehicle;
  const ownersText = owners === 1 ? 'one owner' : `${owners} owners`;
  const miles = `${mileage?.toLocaleString('en-GB')} miles`;
  const name = vehicleName(vehicle);
  // Takes the last four features, or all of them if there are fewer.
  const highlights = joinWithAnd(features.slice(-4));
  // All three openings are built, and the pick takes one draw. The third starts a sentence with
  // the owners, so "one owner" becomes "One owner", while "3 owners" stays the same.
  const intro = random.pick([
    `A well-kept ${name} in ${lowerFirst(color)}, with ${ownersText} from new and ${miles} on the clock.`,
    `Just arrived: ${year} ${name}, ${ownersText} and ${miles}. These do not stay with us for long.`,
    `A part exchange that we know well, having looked after it for its last owner. ${ownersText.charAt(0).toUpperCase()}${ownersText.slice(1)}, ${miles}.`,
  ]);
  // There is one fixed sentence for each kind of history, so a dealer's text uses no draw here,
  // unlike an owner's.
  const book: Record<string, string> = {
    FULL_MAIN_DEALER: 'Full main dealer history.',
    FULL_INDEPENDENT: 'Full history from independent specialists.',
    PARTIAL: 'Part service history, and a fresh service before you collect it.',
    NONE: 'Sold with a full service, as the earlier book has been lost.',
  };
  const finish =
    marks.length > 0
      ? `Our honest list of marks: ${joinWithAnd(marks)}. We are happy to quote for putting them right.`
      : 'The paint and the wheels are as good as the photographs suggest.';
  return [intro, `It comes with ${highlights}. ${book[serviceHistory]} ${finish}`, pledge].join('\n\n');
}

/**
 * A time of 8.9 seconds counts and 9 does not. The null check is needed because JavaScript
 * compares null as 0, which would make a car without a known time sporty.
 */
const isSporty = ({ bodyType, zeroTo60Mph }: Vehicle) =>
  bodyType === 'HATCHBACK' && zeroTo60Mph !== null && zeroTo60Mph < 9;

/** Only dealers have a `closingText`. */
export function createRandomDescription(random: Random, car: Car, { closingText }: Trader): string {
  const text = closingText ? writeAsDealer(random, car, closingText) : writeAsOwner(random, car);
  // The extra sentence joins the first paragraph of either voice and takes no draw.
  return isSporty(car.vehicle) ? `Small, sporty and a joy on a bendy road. ${text}` : text;
}
