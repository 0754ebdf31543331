/*
 * Holds the fixed content of the body type guide, one entry for each type of car. An entry joins
 * the code that identifies the type to the words, picture and tint that present it. The name does
 * double duty, because browseLabel in bodyGuideRules builds the button text from it, so a change
 * of wording here also changes the button.
 */
import type { BodyType } from '@/data/listings/vehicleCodes';

/**
 * All the fields are required, so an entry without a picture, advice or tint doesn't compile. The
 * check text starts in lower case and ends with a full stop: it continues a sentence and needs an
 * introduction in front of it.
 */
export interface BodyTypeGuideEntry {
  /**
   * The code, not the wording, identifies the type, and the two can differ: SEDAN is presented as
   * Saloons.
   */
  key: BodyType;
  /**
   * A plural that must also read well after "Browse used". browseLabel puts it in lower case
   * unless it starts with two capitals from A to Z: "Estate cars" becomes "estate cars", while
   * "MPVs and people carriers" is kept whole. A name with an abbreviation further along would lose
   * its capitals.
   */
  name: string;
  /** The picture's path on the website. */
  image: string;
  /**
   * Whole sentences that stand by themselves, unlike the check text.
   */
  description: string;
  /** What to check before buying a car of this type. */
  check: string;
  /** The colour that tints the card's background. */
  accent: string;
}

/**
 * The test of the button labels compares the entries in this order, from HATCHBACK to
 * PICKUP_TRUCK, so moving one means changing that test. Each accent has an opacity of 0.08, which
 * leaves the tint faint enough for the background behind it to show through; a new entry needs a
 * similar value to match the others.
 */
export const nativeBodyTypes: readonly BodyTypeGuideEntry[] = [
  {
    key: 'HATCHBACK',
    name: 'Hatchbacks',
    image: '/assets/images/body-hatchback.webp',
    description:
      'Compact outside and flexible inside, a hatchback suits commuting, tight parking and everyday errands. The tailgate lifts up with the rear window, so bulky things go in easily.',
    check:
      'try the boot opening and the rear seats, feel how the clutch or automatic gearbox behaves, and ask whether the car fits the journeys you make most.',
    accent: 'rgba(14, 165, 233, 0.08)',
  },
  {
    key: 'SUV',
    name: 'SUVs',
    image: '/assets/images/body-suv.webp',
    description:
      'You sit higher, and a family has room to spread out. Cabin space and running costs vary a good deal from model to model.',
    check:
      'look up the price of its tyres, its fuel consumption and whether it fits your parking space, check the rear visibility, and consider whether you need all-wheel drive.',
    accent: 'rgba(16, 185, 129, 0.08)',
  },
  {
    key: 'ESTATE',
    name: 'Estate cars',
    image: '/assets/images/body-estate.webp',
    description:
      'An estate drives like a car and carries like a small van. Its long load area takes the luggage of a family trip, sports gear or the dog.',
    check:
      'open and close the tailgate, look at the load floor for damage, fold the rear seats, and read the full service history.',
    accent: 'rgba(245, 158, 11, 0.08)',
  },
  {
    key: 'SEDAN',
    name: 'Saloons',
    image: '/assets/images/body-saloon.webp',
    description:
      'The boot is closed off from the cabin, which keeps long trips quiet and luggage out of sight. Its opening may be smaller than that of a hatchback.',
    check:
      'sit in the back to judge the headroom, measure the boot opening, look for uneven tyre wear, and ask what routine maintenance costs.',
    accent: 'rgba(99, 102, 241, 0.08)',
  },
  {
    key: 'COUPE',
    name: 'Coupés',
    image: '/assets/images/body-coupe.webp',
    description:
      'Style and driving character come first. There are two seats, or four with a small rear row for short trips.',
    check:
      'climb into the back, open the long doors in a tight space, get an insurance quote, and ask about any modifications.',
    accent: 'rgba(244, 63, 94, 0.08)',
  },
  {
    key: 'CONVERTIBLE',
    name: 'Convertibles',
    image: '/assets/images/body-convertible.webp',
    description:
      'Nothing else gives you open-air driving. The folding roof brings seals and moving parts that other cars do not have, and that need a closer look.',
    check:
      'open and close the roof several times, feel for damp carpets and worn seals, and see how much boot space is left with the roof stored.',
    accent: 'rgba(6, 182, 212, 0.08)',
  },
  {
    key: 'MPV',
    name: 'MPVs and people carriers',
    image: '/assets/images/body-mpv.webp',
    description:
      'Made around its passengers. Larger ones have seven seats or rows that move, and smaller ones are simply easy to get into.',
    check:
      'try every seatbelt, the child-seat mounting points, the sliding doors and the folding seats, and the air conditioning in each row.',
    accent: 'rgba(168, 85, 247, 0.08)',
  },
  {
    key: 'PICKUP_TRUCK',
    name: 'Pickup trucks',
    image: '/assets/images/body-pickup.webp',
    description:
      'A cabin for passengers with an open or covered load bed behind it. Ride, dimensions and tax differ from those of a car.',
    check:
      'look at the load bed, the chassis and the underbody for corrosion, inspect the tow equipment, and make sure that the permitted weights suit your work.',
    accent: 'rgba(249, 115, 22, 0.08)',
  },
];
