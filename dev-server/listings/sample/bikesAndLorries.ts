import type { Listing } from '../records';
import type { Special } from './specials';

const bike: Partial<Listing> = { driveType: '', wheelplan: '2 WHEEL' };

export const bikesAndLorries: Special[] = [
  {
    body: 'MOTORCYCLE',
    model: 'Triumph, Street Triple, 765 RS | P M 765 121 3.2 150 79 54.3 122 - - 2 | 2020-2021 | 10300',
    town: 'Newcastle upon Tyne',
    price: 7495,
    text: `
My Sunday bike, kept in a heated garage next to the tumble dryer. Quickshifter, Öhlins at the back, and a tail tidy that I fitted the day I bought it. The original parts are in a box and go with it.

New chain and sprockets 800 miles ago. It has never been on its side and never been on a track.`,
    given: {
      ...bike,
      badgeTier: 'STANDARD',
      features: ['Quickshifter', 'ABS', 'Traction Control', 'Heated Grips'],
      videoUrls: ['https://www.youtube.com/watch?v=VloTriple_1', 'https://x.com/velostra/status/1700000000'],
    },
  },
  {
    body: 'MOTORCYCLE',
    model: 'BMW, R 1250 GS, TE Exclusive | P M 1254 136 3.5 125 143 59.4 110 - - 2 | 2019-2020 | 15500',
    town: 'Manchester',
    price: 10_995,
    text: `
One owner, three aluminium cases, and a service book with a stamp for every year. It has been to the North Cape and back, which is where the stickers came from.

Comes with the navigator and spot lights. We can bring it to your door on our own trailer.`,
    given: {
      ...bike,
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
    body: 'MOTORCYCLE',
    model: 'Honda, CB650R, Neo Sports Café | P M 649 94 3.9 130 63 57.6 112 - - 2 | 2021-2022 | 7400',
    town: 'Sheffield',
    price: 5450,
    text: `
Bought new after I passed my test, and a very forgiving teacher. I am moving on to something for two.

Always run on premium petrol, serviced by the dealer in Sheffield, and due its next service in May. Two keys, and a disc lock that I will throw in.`,
    given: { ...bike, owners: 1, numberOfKeys: 2, features: ['ABS', 'Traction Control', 'LED Headlights'] },
  },
  {
    body: 'MOTORCYCLE',
    model: 'Vespa, GTS, 300 Super | P C 278 23 - 75 26 85.6 73 - - 2 | 2022-2022 | 6300',
    town: 'Brighton',
    price: 4195,
    text: `
The quickest way from Hove to work, and it still raises a smile at the lights. The top box takes two bags of shopping or one helmet.

A scuff on the left panel from the day it met a bollard, otherwise as new.`,
    given: {
      ...bike,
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
    body: 'HGV_BOX',
    model: 'DAF, LF, 180 FA Box Body | D A 4462 180 - 56 700 - - RWD 2 3 | 2018-2019 | 54000',
    town: 'Nottingham',
    price: 24_995,
    text: `
7.5 tonnes with a 20-foot box and a 1,000 kg tail lift, straight off a furniture round. The lift was inspected in November and the tachograph calibrated in the spring.

Prices exclude VAT, and we can sign-write it for you before collection.`,
    given: { features: ['Tail Lift', 'Reverse Camera', 'Air Conditioning', 'Cruise Control'] },
  },
  {
    body: 'HGV_TRACTOR_UNIT',
    model: 'Scania, R 450, Highline 6x2 | D A 12742 450 - 56 2350 - - RWD 2 2 | 2019-2020 | 98000',
    town: 'Nottingham',
    price: 0,
    text: `
One operator from new, on a maintenance contract with Scania throughout. Two bunks, a fridge, a night heater, and a mid-lift axle.

The price depends on whether you want it with the contract. Call or write, and we will send you both figures the same day.`,
    given: {
      wheelplan: '3 AXLE & ARTIC',
      features: ['Night Heater', 'Adaptive Cruise Control', 'Lane Departure Warning', 'Navigation'],
    },
  },
  {
    body: 'HGV_TIPPER',
    model: 'Iveco, Eurocargo, 75E16 Tipper | D M 4485 160 - 56 580 - - RWD 2 3 | 2016-2017 | 46000',
    town: 'Lincoln',
    price: 17_750,
    text: `
It has carried sugar beet and gravel, and it tips as it should. The body is straight, the floor has been replaced, and the sheet works from the cab.

I am giving up the contract side, so it is free to go from today.`,
    given: { features: ['Tow Bar', 'Beacon Lights', 'Air Conditioning'] },
  },
];
