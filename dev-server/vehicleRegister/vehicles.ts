/*
 * Makes up complete vehicles, with number plate, test history, tax, defects and features, and
 * estimates their value. Everything random comes from the generator that the caller passes in, so
 * the same seed, model and color give the same choices, while ages, mileage and test dates also
 * follow the current date. A usage profile for the kind of vehicle steers mileage, tests and
 * weight, and sets the mileage that the estimate regards as normal. Draws whose number depends on
 * the vehicle's age use a second generator, which is seeded from the first.
 */
import { createSeededRandom, type Random } from '../kit/random';
import type { MotTest, Vehicle } from '../listings/records';
import { createRandomDamage, gradeOf } from './damage';
import { createRandomFeatures } from './features';
import type { Model } from './models';

const DAY_MS = 86_400_000;
const YEAR_MS = 365.25 * DAY_MS;

/**
 * Days are in UTC and written as year, month, day, so comparing them as text also compares them by
 * date.
 */
const toDay = (time: number) => new Date(time).toISOString().slice(0, 10);
const toMonth = (time: number) => toDay(time).slice(0, 7);

/**
 * The two digits name the half-year of registration: 21 from March 2021, 71 from September. Standard plates don't
 * start with J, T or U, so these hardly ever belong to a real vehicle.
 */
function numberPlate(random: Random, registered: Date): string {
  const [year, monthIndex] = [registered.getUTCFullYear() % 100, registered.getUTCMonth()];
  // January and February still belong to the half-year that began in the previous September. For
  // 2022, January gives 22 + 49 = 71, May gives 22 and October gives 22 + 50 = 72.
  const age = monthIndex < 2 ? year + 49 : monthIndex < 8 ? year : year + 50;
  const letters = 'ABCDEFGHJKLMNOPRSTUVWXY';
  return `${random.letters('JTU', 1)}${random.letters(letters, 1)}${String(age).padStart(2, '0')} ${random.letters(letters, 3)}`;
}

const advisories = [
  'Nearside front tyre worn close to the legal limit (5.2.3 (e))',
  'Offside rear tyre worn close to the legal limit (5.2.3 (e))',
  'Front brake discs worn, pitted or scored, but not seriously weakened (1.1.14 (a) (ii))',
  'Rear brake pads wearing thin (1.1.13 (a) (ii))',
  'Offside front suspension arm pin or bush worn but not resulting in excessive movement (5.3.4 (a) (i))',
  'Windscreen has damage to an area less than a 40mm circle outside zone A (3.2 (a))',
  'Slight corrosion to exhaust system (6.1.2 (a))',
];
/**
 * A failed test gets exactly one of these, as a major defect. The advisories above go with passed
 * tests.
 */
const failures = [
  'Nearside headlamp aim too low (4.1.2 (a))',
  'Offside front registration plate lamp not working (4.7.1 (b) (ii))',
  'Front wiper blade does not clear the windscreen effectively (3.4 (b) (i))',
  'Offside front tyre tread depth below requirements of 1.6mm (5.2.3 (d) (ii))',
];

/**
 * `milesAYear` is the range from which a vehicle's yearly mileage is drawn, while `usualMiles` is
 * the yardstick for its value. A car of 5 years is expected to have 5 * 8000 = 40,000 miles. With
 * 50,000 it loses 3.5% of its value, and with 30,000 it gains as much.
 */
type UsageProfile = {
  milesAYear: [min: number, max: number];
  usualMiles: number;
  firstTestYears: number;
  typeApproval: string;
  weightKg: [min: number, max: number];
};

const carUsage: UsageProfile = {
  milesAYear: [4500, 11_500],
  usualMiles: 8000,
  firstTestYears: 3,
  typeApproval: 'M1',
  weightKg: [1550, 2450],
};
const vanUsage: UsageProfile = {
  milesAYear: [9000, 17_000],
  usualMiles: 13_000,
  firstTestYears: 3,
  typeApproval: 'N1',
  weightKg: [2800, 3200],
};
/**
 * Keys are vehicle types or body types. Whatever isn't listed here counts as a car.
 */
const usageByType: Record<string, UsageProfile> = {
  VAN: vanUsage,
  PICKUP_TRUCK: vanUsage,
  MOTORCYCLE: {
    ...carUsage,
    milesAYear: [1500, 4500],
    usualMiles: 3000,
    typeApproval: 'L3',
    weightKg: [320, 480],
  },
  HGV: {
    milesAYear: [38_000, 62_000],
    usualMiles: 50_000,
    firstTestYears: 1,
    typeApproval: 'N3',
    weightKg: [7500, 26_000],
  },
};

/** Yearly tests, newest first. If `isOverdue`, the latest one is missing. */
function motTests(
  random: Random,
  registered: number,
  firstTestYears: number,
  mileage: number,
  isOverdue: boolean,
): MotTest[] {
  const now = Date.now();
  const tests: MotTest[] = [];
  // The odometer rises evenly from registration until now: a vehicle with 30,000 miles after 6
  // years showed 15,000 after 3. A failed test has no expiry date.
  const test = (time: number, isPassed: boolean, defects: MotTest['defects']): MotTest => ({
    motTestNumber: random.letters('123456789', 12),
    completedDate: toDay(time),
    testResult: isPassed ? 'PASSED' : 'FAILED',
    expiryDate: isPassed ? toDay(time + YEAR_MS) : null,
    odometerValue: Math.round(mileage * ((time - registered) / (now - registered))),
    odometerUnit: 'MI',
    odometerResultType: 'READ',
    defects,
  });
  // Ending a year early drops the latest test. A car registered 5 years ago then has tests shortly
  // before its 3rd and 4th anniversaries, and the last one ran out 9 days ago.
  const end = now - (isOverdue ? YEAR_MS : 0);
  // The first test takes place 9 days before it is due, and the others follow at yearly intervals.
  // A vehicle that is too new gets no tests.
  for (let time = registered + firstTestYears * YEAR_MS - 9 * DAY_MS; time < end; time += YEAR_MS) {
    const advised = random.pickSome(advisories, random.pick([0, 0, 1, 1, 2]));
    const hasFailed = random.chance(0.14);
    // A failure is followed by a pass 2 days later. Adding both at the front, failure first, keeps
    // the newest test at index 0.
    if (hasFailed) tests.unshift(test(time, false, [{ type: 'MAJOR', text: random.pick(failures) }]));
    const passed = test(
      time + (hasFailed ? 2 * DAY_MS : 0),
      true,
      advised.map((text) => ({ type: 'ADVISORY', text })),
    );
    tests.unshift(passed);
  }
  return tests;
}

const rawFuels: Record<string, string> = {
  PETROL: 'PETROL',
  DIESEL: 'HEAVY OIL',
  ELECTRIC: 'ELECTRICITY',
  HYBRID: 'HYBRID ELECTRIC',
  PETROL_HYBRID: 'HYBRID ELECTRIC',
  DIESEL_HYBRID: 'HYBRID ELECTRIC',
  PLUGIN_HYBRID: 'HYBRID ELECTRIC',
};

/**
 * Mechanical faults need an age above 4 years and electrical ones above 3. As younger vehicles
 * skip these draws, they come from `ageRandom` and leave the main sequence alone.
 */
const faults = {
  mechanical: [
    'Slight whine from the rear wheel bearing above 60 mph. Quoted £140 to replace it.',
    'Air conditioning blows cool but not cold, so it probably needs a re-gas.',
    'Clutch bites high. It does not slip, but budget for one next year.',
    'Small oil weep from the rocker cover, noted at the last service.',
  ],
  electrical: [
    'Tyre pressure light comes back on after a reset; the tyres themselves hold air.',
    'Rear parking sensor on the offside beeps now and then for no reason.',
    'The passenger window needs a second press to close fully.',
  ],
};

/**
 * The vehicle type takes precedence, so the body type matters only if the vehicle type has no
 * profile of its own.
 */
const usageOf = ({ vehicleType, bodyType }: Model): UsageProfile =>
  usageByType[vehicleType] ?? usageByType[bodyType] ?? carUsage;

/** Doesn't take damage into account. */
export const estimateValue = (model: Model, age: number, mileage: number): number =>
  model.newPrice *
  0.86 *
  0.9 ** Math.min(age, 8) *
  0.82 ** Math.max(age - 8, 0) *
  (1 - ((mileage - age * usageOf(model).usualMiles) / 10_000) * 0.035);

/**
 * Repeated numbers are more likely: 3 in 10 vehicles have no marks, and 1 in 10 has 6. The
 * condition POOR starts at 8, so it needs a count given by the caller.
 */
const usualMarks = [0, 0, 0, 1, 1, 2, 2, 3, 4, 6];

export function createRandomVehicle(random: Random, model: Model, color: string, marks?: number) {
  // These three describe the model rather than one vehicle, so they are kept out of the facts that
  // are copied into it.
  const { firstYear, lastYear, newPrice, ...facts } = model;
  const now = Date.now();
  // Normally stops at last year. A model whose first and last year are equal gets exactly that
  // year, even the current one, which the lookup by plate relies on.
  const latest = Math.max(firstYear, Math.min(lastYear, new Date(now).getUTCFullYear() - 1));
  // Covers up to seven years: a model sold from 2010 to 2018 gives 2012 to 2018.
  const year = random.integer(Math.max(firstYear, latest - 6), latest);
  // Day 28 is the highest because it exists in every month.
  const registered = Date.UTC(year, random.integer(0, 11), random.integer(1, 28));
  // The minimum keeps the mileage above zero, even if the random day of registration is still to
  // come this year.
  const age = Math.max(0.3, (now - registered) / YEAR_MS);
  const { milesAYear, firstTestYears, typeApproval, weightKg } = usageOf(model);
  const mileage = Math.round(age * random.integer(...milesAYear));

  // `motTests` takes more random values for older vehicles. If they came from `random`, the vehicle's other
  // details would change with the date.
  const ageRandom = createSeededRandom(random.integer(0, 1e9));
  // A given count of 0 is kept, since ?? replaces only null and undefined.
  const marksCount = marks ?? random.pick(usualMarks);
  const { damage, descriptions } = createRandomDamage(random, marksCount, facts.bodyType);
  const tests = motTests(ageRandom, registered, firstTestYears, mileage, random.chance(0.05));
  // Tests are sorted newest first, so this finds the latest pass and skips failures, which have no
  // expiry date. Without any test, the expiry is the day on which the first one is due.
  const expiry =
    tests.find(({ expiryDate }) => expiryDate)?.expiryDate ?? toDay(registered + firstTestYears * YEAR_MS);
  // Drawn even for untaxed vehicles, whose due date is 40 days ago instead.
  const taxEnd = now + random.integer(10, 340) * DAY_MS;
  const isTaxed = random.chance(0.9);
  const isElectric = facts.fuelType === 'ELECTRIC';
  const isClean = facts.fuelType !== 'DIESEL' || year >= 2015;
  const euroStandard =
    year >= 2021 ? 'EURO_6D' : year >= 2015 ? 'EURO_6' : year >= 2011 ? 'EURO_5' : 'EURO_4';
  const isWrittenOff = random.chance(0.035);

  // The properties are evaluated from top to bottom, and many take the next random value. Moving
  // one, or adding another draw from `random`, changes the later details of vehicles with the same
  // seed, including those created for a plate.
  const vehicle: Vehicle = {
    ...facts,
    vrm: numberPlate(random, new Date(registered)),
    vin: null,
    year,
    mileage,
    color,
    extraUrbanMpg: facts.combinedMpg && Math.round(facts.combinedMpg * 11.3) / 10,
    euroStandard: isElectric ? null : euroStandard,
    ulezCompliant: isClean,
    monthOfFirstRegistration: toMonth(registered),
    firstUsedDate: toDay(registered),
    dateOfLastV5CIssued: toDay(now - Math.min(age, random.integer(1, 5)) * YEAR_MS * 0.9),
    motStatus: expiry > toDay(now) ? 'Valid' : 'Not valid',
    motExpiryDate: expiry,
    taxStatus: isTaxed ? 'Taxed' : random.pick(['SORN', 'Untaxed']),
    taxDueDate: toDay(isTaxed ? taxEnd : now - 40 * DAY_MS),
    wheelplan: '2 AXLE RIGID BODY',
    typeApproval,
    markedForExport: false,
    motHistory: tests,
    officialVehicleData: {
      dvla: {
        monthOfFirstDvlaRegistration: toMonth(registered),
        rawFuelType: rawFuels[facts.fuelType],
        rawEuroStatus: isElectric ? null : euroStandard.replace('_', ' '),
        revenueWeight: Math.round(random.integer(...weightKg) / 10) * 10,
        realDrivingEmissions: isElectric ? null : year >= 2021 ? '2' : '1',
        automatedVehicle: false,
        artEndDate: newPrice > 40_000 ? toDay(registered + 6 * YEAR_MS) : null,
      },
      mot: {
        registrationDate: toDay(registered),
        manufactureDate: toDay(registered - random.integer(20, 70) * DAY_MS),
        primaryColour: color,
        secondaryColour: 'Not Stated',
        lastMotTestDate: tests[0]?.completedDate ?? null,
        motTestDueDate: tests.length ? null : expiry,
      },
    },
    owners: Math.min(5, 1 + random.integer(0, Math.floor(age / 2.2))),
    numberOfKeys: random.pick([1, 2, 2, 2]),
    serviceHistory:
      age < 4
        ? random.pick(['FULL_MAIN_DEALER', 'FULL_MAIN_DEALER', 'FULL_INDEPENDENT'])
        : random.pick([
            'FULL_MAIN_DEALER',
            'FULL_INDEPENDENT',
            'FULL_INDEPENDENT',
            'PARTIAL',
            'PARTIAL',
            'NONE',
          ]),
    condition: marksCount === 0 ? 'EXCELLENT' : marksCount < 4 ? 'GOOD' : marksCount < 8 ? 'FAIR' : 'POOR',
    exteriorGrade: gradeOf(marksCount),
    mechanicalIssues: age > 4 && ageRandom.chance(0.16) ? ageRandom.pick(faults.mechanical) : null,
    electricalIssues: age > 3 && ageRandom.chance(0.12) ? ageRandom.pick(faults.electrical) : null,
    writeOffCategory: isWrittenOff ? random.pick(['CAT_N', 'CAT_S']) : 'NONE',
    stolenRecovered: false,
    hasOutstandingFinance: random.chance(0.08),
    isLegalRegisteredKeeper: true,
    isImported: random.chance(0.02),
    features: createRandomFeatures(ageRandom, model, age),
    damage,
  };

  // Each mark takes off 1%, and a write-off leaves 72%. With 3 marks and a write-off, 10,000
  // becomes 10,000 * 0.97 * 0.72 = 6984.
  const value = estimateValue(model, age, mileage) * (1 - marksCount * 0.01) * (isWrittenOff ? 0.72 : 1);
  // The value doesn't fall below 5% of the new price, however high the age and mileage.
  return { vehicle, value: Math.max(value, newPrice * 0.05), marks: descriptions };
}
