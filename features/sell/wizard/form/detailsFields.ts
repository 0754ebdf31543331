import { faultDeclarationError } from './faultDeclarations';
import {
  choice,
  list,
  numberText,
  OPTIONAL_NUMBER,
  optionalText,
  type PartialSellFields,
  readNumber,
  requiredText,
  requiredYesNo,
  text,
  toggle,
  yesNo,
} from './fieldKinds';
import { estate, keeper } from './relationships';
import type { SellForm } from './sellForm';
import {
  SELL_CONDITION_OPTIONS,
  SELL_KEY_OPTIONS,
  SELL_OWNER_OPTIONS,
  SELL_SERVICE_HISTORY_OPTIONS,
} from './sellOptions';
import {
  isCaravan,
  normalizeNativeBodyType,
  normalizeNativeRegistration,
  normalizeNativeTransmission,
} from './vehicleWords';

const isVehicle = (form: SellForm) => !isCaravan(form);
const hasDoors = (form: SellForm) => isVehicle(form) && form.vehicleType !== 'MOTORCYCLE';
const record = { step: 'DETAILS', registration: 'fills', asked: isVehicle } as const;
const recordText = { ...record, unasked: '' } as const;
/** Registers and people may know it to a decimal; the marketplace keeps whole figures. */
const sentWhole = (value: string) => {
  const typed = readNumber(value);
  return typed === null ? undefined : Math.trunc(typed);
};

/** The vehicle, its state, and who sells it. */
export const detailsFields = {
  listingType: {
    step: 'DETAILS',
    start: 'CLASSIFIED',
    read: (given) => (given === 'AUCTION' ? 'AUCTION' : 'CLASSIFIED'),
    fromListing: ({ type }) => type,
    send: (value) => value,
  },
  vehicleType: {
    step: 'DETAILS',
    start: 'CAR',
    read: (given) => (given === 'HGV' || given === 'MOTORCYCLE' ? given : 'CAR'),
    send: (value) => value,
  },

  vrm: text({
    ...recordText,
    read: normalizeNativeRegistration,
    rule: (value) => (/^[A-Z0-9]{2,8}$/.test(value) ? null : 'Enter a valid registration'),
    name: 'registration',
    why: 'Registration helps retrieve vehicle information from DVLA/MOT.',
  }),
  make: text({
    step: 'DETAILS',
    maxLength: 60,
    registration: 'fills',
    rule: requiredText('Required', isCaravan),
    why: 'Make identifies the vehicle manufacturer.',
  }),
  model: text({
    step: 'DETAILS',
    maxLength: 60,
    registration: 'fills',
    rule: requiredText('Required', isCaravan),
    why: 'Model helps buyers search for the right vehicle.',
  }),
  year: numberText({
    step: 'DETAILS',
    registration: 'fills',
    min: 1900,
    max: new Date().getFullYear() + 1,
    whole: true,
    optional: isCaravan,
    wrong: 'Enter the year, such as 2018',
    why: 'Year tells buyers the age of the vehicle.',
  }),
  serviceHistory: choice(SELL_SERVICE_HISTORY_OPTIONS, {
    step: 'DETAILS',
    rule: requiredText('Select the vehicle’s service history to continue', isCaravan),
    name: 'service history',
  }),
  mechanicalIssues: optionalText({
    step: 'DETAILS',
    rule: (value, form) => (isCaravan(form) ? null : faultDeclarationError(value, 'mechanical')),
    name: 'mechanical problems',
  }),
  electricalIssues: optionalText({
    step: 'DETAILS',
    rule: (value, form) => (isCaravan(form) ? null : faultDeclarationError(value, 'electrical')),
    name: 'electrical problems',
  }),
  numberOfKeys: choice(SELL_KEY_OPTIONS, {
    step: 'DETAILS',
    // Older listings say "3+ Keys".
    read: (given) => (Number.parseInt(String(given), 10) >= 3 ? '3' : String(given ?? '')),
    send: (value) => readNumber(value) ?? undefined,
    rule: requiredText('Select the number of keys to continue', isCaravan),
    name: 'number of keys',
  }),
  mileage: numberText({
    ...record,
    max: 3_000_000,
    whole: true,
    wrong: 'Enter a non-negative mileage',
    why: 'Mileage affects valuation and buyer confidence.',
  }),
  doors: numberText({
    ...record,
    asked: hasDoors,
    min: 2,
    max: 8,
    whole: true,
    wrong: 'Enter the number of doors as a whole number between 2 and 8',
  }),
  seats: numberText({
    ...record,
    asked: hasDoors,
    min: 1,
    max: 20,
    whole: true,
    wrong: 'Enter the number of seats as a whole number between 1 and 20',
  }),
  title: text({
    step: 'DETAILS',
    maxLength: 200,
    rule: requiredText('Listing title is required'),
    why: 'The title identifies the vehicle in listings.',
  }),
  location: text({
    step: 'DETAILS',
    maxLength: 200,
    rule: requiredText('Required'),
    why: 'Location helps buyers plan collection or delivery.',
  }),
  fuelType: text({
    ...record,
    rule: requiredText('Select a fuel type'),
    name: 'fuel type',
    why: 'Fuel type is important for searching and comparing vehicles.',
  }),
  description: text({
    step: 'DETAILS',
    maxLength: 20_000,
    rule: requiredText('Add a vehicle description', isCaravan),
    why: 'Describe the car and relevant faults honestly.',
  }),
  transmission: text({
    ...record,
    read: normalizeNativeTransmission,
    rule: requiredText('Select transmission to continue'),
    why: 'Buyers often search specifically for manual or automatic vehicles.',
  }),
  bodyType: text({
    step: 'DETAILS',
    registration: 'fills',
    asked: ({ vehicleType }) => vehicleType !== 'MOTORCYCLE',
    unasked: '',
    read: (given, { vehicleType }) => normalizeNativeBodyType(given, vehicleType),
    rule: (value, { vehicleType }) =>
      normalizeNativeBodyType(value, vehicleType) ? null : 'Select the vehicle body type',
    name: 'body type',
    why: 'Body type allows buyers to filter by vehicle shape.',
  }),
  condition: choice(SELL_CONDITION_OPTIONS, {
    step: 'DETAILS',
    rule: requiredText('Required', isCaravan),
    why: 'Condition gives buyers realistic expectations.',
  }),
  owners: optionalText({
    step: 'DETAILS',
    // "5+" and the listing's 5 are the same.
    read: (given) =>
      SELL_OWNER_OPTIONS.find(
        ({ v }) => Number.parseInt(v, 10) === Math.min(5, Number.parseInt(String(given), 10)),
      )?.v ?? '',
    rule: requiredText('Required', isCaravan),
    name: 'number of owners',
    why: 'Keeper history is useful background for buyers.',
  }),
  isDepartedSale: toggle({ step: 'DETAILS' }),
  departedRelSelect: estate.select,
  departedRelOther: estate.other,
  writeOffCat: choice([], {
    step: 'DETAILS',
    as: 'writeOffCategory',
    rule: requiredText('Required'),
    name: 'write-off status',
    why: 'Insurance write-off status should be declared accurately.',
  }),
  stolenRecovered: yesNo({
    step: 'DETAILS',
    rule: requiredYesNo,
    name: 'theft or recovery',
    why: 'History of theft or recovery may affect a buying decision.',
  }),
  outstandingFinance: yesNo({
    step: 'DETAILS',
    as: 'hasOutstandingFinance',
    rule: requiredYesNo,
    name: 'outstanding finance',
    why: 'Existing finance may affect completion of a sale.',
  }),
  isLegalKeeper: yesNo({
    step: 'DETAILS',
    as: 'isLegalRegisteredKeeper',
    rule: requiredYesNo,
    name: 'registered keeper',
    why: 'Velostra needs to understand your authority to sell.',
  }),
  notOwnerRelSelect: keeper.select,
  notOwnerRelOther: keeper.other,
  declAcknowledged: toggle({
    step: 'DETAILS',
    as: null,
    // It is given afresh for what stands in the form now.
    fromDraft: () => false,
    rule: (value) => (value ? null : 'You must acknowledge this declaration to continue'),
    name: 'declaration',
    why: 'You must confirm the declarations are accurate.',
  }),

  vin: optionalText({
    step: 'DETAILS',
    registration: 'clears',
    send: (value) => value.trim().toUpperCase() || undefined,
    rule: (value) =>
      /^([A-Z\d]{17})?$/i.test(value.trim())
        ? null
        : 'A VIN has 17 letters and digits. You can also leave it blank.',
    name: 'VIN',
  }),
  variant: text({ step: 'DETAILS', registration: 'fills', maxLength: 120 }),
  driveType: text({ step: 'DETAILS', registration: 'fills' }),
  color: text({
    step: 'DETAILS',
    registration: 'fills',
    maxLength: 60,
    fromDraft: ({ color, colour }) => color ?? colour,
  }),
  engineSize: numberText({
    ...record,
    optional: true,
    max: 30_000,
    whole: true,
    wrong: 'Enter whole cc, such as 1998',
    name: 'engine size',
  }),
  bhp: numberText({ ...record, ...OPTIONAL_NUMBER, max: 3000, send: sentWhole, name: 'BHP' }),
  zeroTo60Mph: numberText({ step: 'DETAILS', ...OPTIONAL_NUMBER, max: 100, name: '0-60 mph' }),
  topSpeedMph: numberText({
    step: 'DETAILS',
    ...OPTIONAL_NUMBER,
    max: 400,
    send: sentWhole,
    name: 'top speed',
  }),
  torqueNm: numberText({ step: 'DETAILS', ...OPTIONAL_NUMBER, max: 10_000, send: sentWhole, name: 'torque' }),
  combinedMpg: numberText({ step: 'DETAILS', ...OPTIONAL_NUMBER, max: 1000, name: 'combined MPG' }),
  extraUrbanMpg: numberText({ step: 'DETAILS', ...OPTIONAL_NUMBER, max: 1000, name: 'extra urban MPG' }),
  ulezCompliant: yesNo({ step: 'DETAILS', registration: 'clears' }),
  euroStandard: text({ step: 'DETAILS', registration: 'fills' }),
  co2Emissions: numberText({
    step: 'DETAILS',
    registration: 'fills',
    ...OPTIONAL_NUMBER,
    max: 2000,
    send: sentWhole,
    name: 'CO2 emissions',
  }),
  features: { ...list<string>({ step: 'DETAILS' }), send: (value) => value },
  isImported: { ...toggle({ step: 'DETAILS' }), send: (value) => value },

  motStatus: text({ ...recordText, maxLength: 60 }),
  motExpiryDate: text({ ...recordText, maxLength: 40 }),
  taxStatus: text({ ...recordText, maxLength: 60 }),
  taxDueDate: text({ ...recordText, maxLength: 40 }),
  monthOfFirstRegistration: text(recordText),
  firstUsedDate: text(recordText),
  dateOfLastV5CIssued: text(recordText),
  wheelplan: text({ ...recordText, maxLength: 100 }),
  typeApproval: text({ ...recordText, maxLength: 40 }),
  markedForExport: yesNo({ ...record, send: (value) => value ?? undefined }),
  motHistory: list(record),
  officialVehicleData: {
    ...record,
    start: null,
    read: (given) => (given && typeof given === 'object' ? (given as Record<string, unknown>) : null),
    send: (value) => value ?? undefined,
  },
} satisfies PartialSellFields;
