/*
 * Holds handwritten campervans and caravans that `createSpecialListings` places ahead of the other
 * special vehicles. The campervans keep their generated registration, mileage and MOT details,
 * apart from what their `fields` replace. The caravans start from `caravanFields`, which blanks
 * those details, and then add their own. The defaults for special listings set the BASIC package
 * and no featured place, so an entry that should differ has to say so, as the California does with
 * `badgeTier` and `isFeatured`.
 */
import type { Listing } from '../records';
import type { SpecialVehicle } from './specialVehicle';

/**
 * A caravan is towed and has no engine, registration or MOT, but `createRandomListing` fills in a
 * vehicle's details for any model. These values cover what it made up. Fields that may be missing
 * become null, and plain text fields become empty strings. They are applied after the random
 * description has been written, so the empty MOT date never reaches the date formatter there.
 * Spread this first in `fields`, so that an entry can add to it or override it, as the Bailey does
 * with its `vin`.
 */
const caravanFields: Partial<Listing> = {
  vrm: '',
  mileage: null,
  fuelType: '',
  transmission: '',
  driveType: '',
  euroStandard: null,
  ulezCompliant: null,
  wheelplan: '',
  typeApproval: '',
  monthOfFirstRegistration: '',
  firstUsedDate: '',
  dateOfLastV5CIssued: '',
  motStatus: '',
  motExpiryDate: '',
  taxStatus: '',
  taxDueDate: '',
  motHistory: [],
  officialVehicleData: null,
};

/**
 * `marks` sets how many damage marks are generated, and leaving it out means none here, whereas
 * `createRandomListing` on its own would choose at random. These entries have the indexes 0 to 5,
 * so their seeds are 1000 to 1005 and their ages run from 0.4 to 18.9 days. Adding or removing one
 * moves the index of everything after it, including the bikes, lorries and unusual cars, and so
 * changes their ids and random details.
 */
export const leisureVehicles: SpecialVehicle[] = [
  {
    model: 'Volkswagen, California, 2.0 TDI Ocean 4MOTION',
    town: 'Kendal',
    price: 61_950,
    text: `
Three summers in the Highlands and one winter in the Alps, and it has looked after us everywhere. The roof goes up at the press of a button, and the parking heater has you warm before the kettle boils.

Two gas rings, a 42-litre fridge, a sink and beds for four. The awning, the roof bars and a fitted bed topper stay with it. Serviced at the main dealer in Kendal every year.

You are welcome to come and cook a meal in it before you decide.`,
    fields: {
      badgeTier: 'PREMIUM',
      isFeatured: true,
      serviceHistory: 'FULL_MAIN_DEALER',
      features: ['Elevating Roof', 'Parking Heater', 'Awning', 'Tow Bar', 'Cruise Control', 'Reverse Camera'],
      videoUrls: ['https://youtu.be/VloCampr001', 'https://www.instagram.com/reel/VloCalifornia/'],
    },
  },
  {
    model: 'Ford, Transit Custom Nugget, 2.0 EcoBlue 150',
    town: 'Bristol',
    price: 48_995,
    marks: 1,
    text: `
The Nugget has its kitchen across the back, so one of you can cook while the others sit at the table. It sleeps four, seats five, and fits under the barrier of most car parks.

We took it in part exchange from a couple who moved up to a coachbuilt. The gas system was tested in our workshop last month, and the leisure battery is new.

Part exchange is welcome, whether on four wheels or two.`,
    fields: {
      badgeTier: 'STANDARD',
      deliveryAvailable: true,
      deliveryMaxMiles: 250,
      deliveryPricePerMile: 1.2,
      features: ['Elevating Roof', 'Swivel Front Seats', 'Solar Panel', 'Bluetooth', 'Apple CarPlay'],
    },
  },
  {
    model: 'Mazda, Bongo Friendee, 2.5 V6 Auto Free Top',
    town: 'Swansea',
    price: 9250,
    marks: 4,
    text: `
Came from Japan in 2011 and has lived in the village ever since. The electric roof works, the side conversion has a hob, a sink and a cool box, and the rear seats fold into a proper double bed.

There is surface rust underneath, as you would expect by the sea, and we have treated it each autumn. The coolant alarm that every Bongo needs is fitted.`,
    fields: {
      isImported: true,
      euroStandard: null,
      ulezCompliant: false,
      features: ['Elevating Roof', 'Air Conditioning', 'Electric Windows', 'Tow Bar'],
    },
  },
  {
    model: 'Bailey, Unicorn, Cadiz',
    town: 'Norwich',
    price: 22_995,
    text: `
A four-berth with fixed single beds and an end washroom, always stored under cover. It comes with the motor mover, a full-size awning, two gas bottles and a cover made to measure.

Damp-tested in January with every reading below 15%, and we will hand you the sheet. The maximum weight is 1,583 kg, so please check what your car may tow before you travel.`,
    fields: {
      ...caravanFields,
      vin: 'SGBT000UCM4417302',
      badgeTier: 'BASIC',
      numberOfKeys: 2,
      serviceHistory: 'FULL_MAIN_DEALER',
      features: ['Motor Mover', 'Full Awning', 'Alde Heating', 'Solar Panel', 'ATC Trailer Control'],
    },
  },
  {
    model: 'Swift, Sprite, Major 4 EB',
    town: 'Shrewsbury',
    price: 11_750,
    marks: 0,
    text: `
Used for the same fortnight in Pembrokeshire every August, and for nothing else. Fixed island bed, end bathroom with a proper shower, and a front lounge that makes up into a second double.

The fridge works on gas and mains, though not from the car while towing. That is the one thing we never got round to.`,
    fields: {
      ...caravanFields,
      electricalIssues: 'The fridge does not run from the towing car. Gas and mains are both fine.',
      serviceHistory: 'FULL_INDEPENDENT',
      features: ['Awning', 'Blown-Air Heating', 'Wheel Lock', 'Spare Wheel'],
    },
  },
  {
    model: 'Adria, Altea, 622 DK Avon',
    town: 'Preston',
    price: 14_400,
    text: `
Six berths, with bunks at the back that the children fought over for five years. They are now taller than the bunks.

Serviced every spring by a mobile engineer, tyres from 2023, and a new step. It is on a storage site just off the M6, where you can hitch up and drive away.`,
    fields: {
      ...caravanFields,
      serviceHistory: 'FULL_INDEPENDENT',
      features: ['Bunk Beds', 'Porch Awning', 'Blown-Air Heating', 'Stabiliser Hitch'],
    },
  },
];
