/*
 * Holds handwritten motorcycles and lorries that `createSpecialListings` turns into listings. It
 * looks up `model` by its exact "make, model, variant" text, gives the listing to the first trader
 * in `town`, and trims `text` into the description. The values in `fields` are applied last, over
 * both the random values and the plain defaults. Whatever a text promises therefore has to be set
 * in `fields` as well: the Honda mentions two keys, so it sets `numberOfKeys` to 2, which would
 * otherwise be left to chance.
 */
import type { Listing } from '../records';
import type { SpecialVehicle } from './specialVehicle';

/**
 * Spread first in the `fields` of the two-wheelers, so that an entry can still override it. The
 * Scania sets a wheelplan of its own, and the other lorries keep the one that
 * `createRandomVehicle` gives them.
 */
const motorcycleFields: Partial<Listing> = { wheelplan: '2 WHEEL' };

/**
 * The position in the combined list sets the seed, the age and the default photo set. Six leisure
 * vehicles come before these, so the Triumph has index 6, seed 1006 and an age of 22.6 days. A new
 * entry at the top would change the ids and random details of those below it. A price of 0 is
 * stored as it is. The `damage` of the Vespa replaces the generated list completely, so its
 * `imageUrl` stays null.
 */
export const bikesAndLorries: SpecialVehicle[] = [
  {
    model: 'Triumph, Street Triple, 765 RS',
    town: 'Newcastle upon Tyne',
    price: 7495,
    text: `
My Sunday bike, kept in a heated garage next to the tumble dryer. Quickshifter, Öhlins at the back, and a tail tidy that I fitted the day I bought it. The original parts are in a box and go with it.

New chain and sprockets 800 miles ago. It has never been on its side and never been on a track.`,
    fields: {
      ...motorcycleFields,
      badgeTier: 'STANDARD',
      features: ['Quickshifter', 'ABS', 'Traction Control', 'Heated Grips'],
      videoUrls: ['https://www.youtube.com/watch?v=VloTriple_1', 'https://x.com/velostra/status/1700000000'],
    },
  },
  {
    model: 'BMW, R 1250 GS, TE Exclusive',
    town: 'Manchester',
    price: 10_995,
    text: `
One owner, three aluminium cases, and a service book with a stamp for every year. It has been to the North Cape and back, which is where the stickers came from.

Comes with the navigator and spot lights. We can bring it to your door on our own trailer.`,
    fields: {
      ...motorcycleFields,
      badgeTier: 'PREMIUM',
      deliveryAvailable: true,
      deliveryMaxMiles: 150,
      deliveryPricePerMile: 1.1,
      owners: 1,
      serviceHistory: 'FULL_MAIN_DEALER',
      features: ['Luggage Cases', 'Heated Grips', 'Cruise Control', 'Keyless Start', 'ABS'],
    },
  },
  {
    model: 'Honda, CB650R, Neo Sports Café',
    town: 'Sheffield',
    price: 5450,
    text: `
Bought new after I passed my test, and a very forgiving teacher. I am moving on to something for two.

Always run on premium petrol, serviced by the dealer in Sheffield, and due its next service in May. Two keys, and a disc lock that I will throw in.`,
    fields: {
      ...motorcycleFields,
      owners: 1,
      numberOfKeys: 2,
      features: ['ABS', 'Traction Control', 'LED Headlights'],
    },
  },
  {
    model: 'Vespa, GTS, 300 Super',
    town: 'Brighton',
    price: 4195,
    text: `
The quickest way from Hove to work, and it still raises a smile at the lights. The top box takes two bags of shopping or one helmet.

A scuff on the left panel from the day it met a bollard, otherwise as new.`,
    fields: {
      ...motorcycleFields,
      damage: [
        {
          id: 'scooter-panel',
          part: 'left side panel',
          type: 'SCUFF - From a bollard, about the length of a hand',
          size: 'MODERATE',
          coords: { x: 50, y: 50, view: 'FRONT' },
          imageUrl: null,
        },
      ],
      features: ['Top Box', 'ABS', 'USB Ports'],
    },
  },
  {
    model: 'DAF, LF, 180 FA Box Body',
    town: 'Nottingham',
    price: 24_995,
    text: `
7.5 tonnes with a 20-foot box and a 1,000 kg tail lift, straight off a furniture round. The lift was inspected in November and the tachograph calibrated in the spring.

Prices exclude VAT, and we can sign-write it for you before collection.`,
    fields: { features: ['Tail Lift', 'Reverse Camera', 'Air Conditioning', 'Cruise Control'] },
  },
  {
    model: 'Scania, R 450, Highline 6x2',
    town: 'Nottingham',
    price: 0,
    text: `
One operator from new, on a maintenance contract with Scania throughout. Two bunks, a fridge, a night heater, and a mid-lift axle.

The price depends on whether you want it with the contract. Call or write, and we will send you both figures the same day.`,
    fields: {
      wheelplan: '3 AXLE & ARTIC',
      features: ['Night Heater', 'Adaptive Cruise Control', 'Lane Departure Warning', 'Navigation'],
    },
  },
  {
    model: 'Iveco, Eurocargo, 75E16 Tipper',
    town: 'Lincoln',
    price: 17_750,
    text: `
It has carried sugar beet and gravel, and it tips as it should. The body is straight, the floor has been replaced, and the sheet works from the cab.

I am giving up the contract side, so it is free to go from today.`,
    fields: { features: ['Tow Bar', 'Beacon Lights', 'Air Conditioning'] },
  },
];
