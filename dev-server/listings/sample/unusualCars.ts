import type { SpecialVehicle } from './specialVehicle';

/** Cars for special cases, such as imports, damage and missing details. */
export const unusualCars: SpecialVehicle[] = [
  {
    body: 'MINIVAN',
    model:
      'Toyota, Alphard, 2.5 Executive Lounge | P A 2493 180 10.9 112 235 31.4 205 FWD 5 7 | 2019-2020 | 46000',
    town: 'Manchester',
    price: 31_995,
    text: `
First class on wheels: two reclining armchairs in the second row, each with its own footrest and table. Brought over from Osaka last spring, with its auction sheet and a verified mileage.

UK registered, rustproofed, and converted to miles. The menus speak English, too.`,
    fields: {
      isImported: true,
      importedSource: 'AUTOTRADER',
      importedFromUrl: 'https://www.autotrader.co.uk/car-details/202611140000001',
      features: [
        'Leather Seats',
        'Electric Sliding Doors',
        '360 Camera',
        'Rear Entertainment',
        'Third-Row Seats',
      ],
    },
  },
  {
    body: 'SPORTS_CAR',
    model: 'Honda, Integra, Type R | P M 1998 217 6.2 145 206 27.7 245 FWD 3 4 | 2004-2004 | 22000',
    town: 'Coventry',
    price: 14_500,
    marks: 2,
    text: `
A Japanese-market Type R, in the country since 2009 and with me for nine years. It revs to 8,400 and I have never tired of it.

Standard apart from the exhaust, and I have the original. There is a thick folder of receipts and a small list of things for the next owner to enjoy doing.`,
    fields: {
      isImported: true,
      importedSource: 'CARGURUS',
      importedFromUrl: 'https://www.cargurus.co.uk/details/400000002',
      ulezCompliant: false,
      euroStandard: null,
      features: ['Limited-Slip Differential', 'Sport Suspension', 'Alloy Wheels'],
    },
  },
  {
    body: 'STATION_WAGON',
    model: 'Subaru, Levorg, 1.6 GT EyeSight | P C 1600 170 8.9 130 250 39.8 164 AWD 5 5 | 2017-2018 | 28500',
    town: 'Edinburgh',
    price: 13_995,
    text: `
Four-wheel drive, a boot for two dogs, and heated seats for everybody in front. Imported new to order by its first owner, an engineer who kept every receipt.

Serviced with us since, and a familiar sight at the ski centre.`,
    fields: {
      isImported: true,
      importedSource: 'CARWOW',
      importedFromUrl: 'https://www.carwow.co.uk/used-cars/300000003',
      features: [
        'Heated Seats',
        'Adaptive Cruise Control',
        'Four-Wheel Drive',
        'Roof Rails',
        'Reverse Camera',
      ],
    },
  },
  {
    body: 'CONVERTIBLE',
    model:
      'Ford, Mustang, 2.3 EcoBoost Premium | P A 2261 314 5.8 145 434 29.7 218 RWD 2 4 | 2017-2018 | 38000',
    town: 'Guildford',
    price: 19_250,
    marks: 1,
    text: `
Bought in Florida, shipped when we moved home, and still left-hand drive. You get used to it in a day, apart from car parks.

The roof is electric and dry. All the import papers are paid and stamped, and it has a UK logbook.`,
    fields: {
      isImported: true,
      importedSource: 'OTHER',
      importedFromUrl: 'https://classifieds.example/mustang-ecoboost-convertible',
      features: ['Leather Seats', 'Ventilated Seats', 'Premium Sound System', 'Reverse Camera'],
    },
  },
  {
    body: 'CROSSOVER',
    model:
      'Ford, Puma, 1.0 EcoBoost mHEV ST-Line | H M 999 125 9.6 119 210 50.4 127 FWD 5 5 | 2021-2022 | 25500',
    town: 'Bristol',
    price: 15_495,
    framing: [
      'cover,50,60,1.15,EXTERIOR',
      'contain,50,50,1.00,EXTERIOR',
      'cover,70,55,1.60,EXTERIOR',
      'cover,50,50,1.00,EXTERIOR',
    ],
    text: `
Our workshop manager's own runabout, which is as good a reference as a car can have. The well under the boot floor holds muddy boots and rinses out through a plug.

There is a walk-round film below. If you would like to see anything closer, tell us and we will film that as well.`,
    fields: {
      badgeTier: 'STANDARD',
      videoUrls: [
        'https://www.youtube.com/watch?v=VloPumaWalk',
        'https://www.facebook.com/watch/?v=1000000005',
        'https://videos.example/puma-cold-start',
      ],
      features: [
        'Apple CarPlay',
        'Wireless Phone Charging',
        'Lane Assist',
        'LED Headlights',
        'Keyless Start',
      ],
    },
  },
  {
    body: 'SUV',
    model:
      'Suzuki, Vitara, 1.4 Boosterjet SZ5 | P M 1373 129 9.5 118 235 47.1 128 4WD 5 5 | 2020-2021 | 24500',
    town: 'Truro',
    price: 11_750,
    text: `
A local car with a local history: two owners, both within ten miles of us. Plenty of ground clearance for the lanes, and nothing fancy to go wrong.

Four new tyres, and a year's MOT before it leaves. Ask for Jowan.`,
    fields: {
      garageName: 'Tamar Valley Garage',
      features: ['Cruise Control', 'Reverse Camera', 'Roof Rails', 'Bluetooth'],
    },
  },
  {
    body: 'HATCHBACK',
    model: 'Suzuki, Swift, 1.2 Dualjet SZ-T | P M 1242 90 11.9 111 120 61.4 106 FWD 5 5 | 2018-2019 | 14000',
    town: 'Hull',
    price: 7495,
    marks: 2,
    text: `
Cheap to tax, cheap to insure, and a pleasure on the road to Withernsea. Came to us from its first owner with 24 fuel receipts in the door pocket, every one above 50 to the gallon.

Six months warranty included.`,
    fields: {
      garageName: 'Wharfside Motors',
      features: ['Air Conditioning', 'Bluetooth', 'DAB Radio', 'Alloy Wheels'],
    },
  },
  {
    body: 'HATCHBACK',
    model: 'Peugeot, 107, 1.0 Urban | P M 998 68 12.9 100 93 65.7 103 FWD 5 4 | 2012-2013 | 9000',
    town: 'Ipswich',
    price: 2250,
    marks: 4,
    text: 'A good little car for a new driver. Some scuffs, as the photographs show. Viewing by arrangement.',
    fields: { features: ['Electric Windows', 'ABS'] },
  },
  {
    body: 'HATCHBACK',
    model: 'Ford, Focus, 1.6 Zetec | P M 1596 105 11.5 115 150 47.9 139 FWD 5 5 | 2012-2013 | 17800',
    town: 'Liverpool',
    price: 1150,
    photoSet: 0,
    marks: 12,
    text: `
Four students, eleven music festivals and one very low wall. It starts, it stops, and it has never failed to get us home.

I have photographed everything that is wrong with it, which took a while. Somebody handy will make a good car of it again, and everybody else will get a cheap one.`,
    fields: {
      writeOffCategory: 'CAT_N',
      serviceHistory: 'NONE',
      numberOfKeys: 1,
      mechanicalIssues: 'The clutch is near its end, and the exhaust blows when cold.',
      electricalIssues: 'The rear wiper has given up. The radio chooses its own stations.',
      features: ['Air Conditioning', 'Electric Windows', 'Tow Bar'],
    },
  },
  {
    body: 'CONVERTIBLE',
    model: 'Triumph, Spitfire, 1500 | P M 1493 71 13.2 100 111 - - RWD 2 2 | 2004-2004 | 9000',
    town: 'York',
    price: 4500,
    marks: 3,
    text: `
My late father's project. The chassis number says one year, the engine another, and the speedometer has been changed twice, so I would rather leave both boxes empty than guess.

It runs and drives around the yard. There are three crates of parts, and his notebooks, which are worth reading in themselves.`,
    fields: {
      year: null,
      mileage: null,
      vrm: '',
      isDepartedSale: true,
      serviceHistory: 'NONE',
      motHistory: [],
      officialVehicleData: null,
      euroStandard: null,
      ulezCompliant: null,
      monthOfFirstRegistration: '',
      firstUsedDate: '',
      dateOfLastV5CIssued: '',
      motStatus: 'No details held',
      motExpiryDate: '',
      taxStatus: 'SORN',
      taxDueDate: '',
      mechanicalIssues: 'The brakes need rebuilding before it goes on a road.',
      features: ['Hard Top'],
    },
  },
  {
    body: 'HATCHBACK',
    model: 'Skoda, Citigo, 1.0 MPI SE | P M 999 60 14.4 100 95 62.8 105 FWD 5 4 | 2016-2017 | 10500',
    town: 'Inverness',
    price: 5100,
    text: `
Just back from its service, and the rain has not stopped since. Photographs will follow as soon as it does.

One owner, two keys, and very happy on a single-track road.`,
    fields: { images: [], owners: 1, numberOfKeys: 2, features: ['Air Conditioning', 'DAB Radio', 'ISOFIX'] },
  },
  ...[
    'Hyundai, i10, 1.2 Active Auto | P A 1197 86 13.8 102 120 47.1 139 FWD 5 5 | 2013-2014 | 11200',
    'Ford, Fiesta, 1.6 Titanium Powershift | P A 1596 105 10.5 114 150 47.9 138 FWD 5 5 | 2013-2014 | 16800',
    'Volkswagen, Golf, 1.4 TSI Match DSG | P A 1390 122 9.5 124 200 46.3 142 FWD 5 5 | 2011-2012 | 20500',
    'Vauxhall, Astra, 1.6 SRi Auto | P A 1598 115 12.3 115 155 41.5 159 FWD 5 5 | 2012-2013 | 20100',
  ].map((model, index) => ({
    body: 'HATCHBACK',
    model,
    town: ['Chelmsford', 'Croydon', 'Warrington', 'Lincoln'][index] ?? 'Derby',
    price: 4350 - index * 300,
    marks: index,
  })),
];
