import { faultDeclarationError } from './faultDeclarations';
import {
  choice,
  list,
  numberText,
  OPTIONAL_NUMBER,
  optionalText,
  type PartialSellFields,
  parseNumber,
  requiredText,
  requiredYesNo,
  text,
  toggle,
  yesNo,
} from './fieldKinds';
import { departedOwnerFields, keeperFields } from './relationships';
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
} from './vehicleValues';

const isVehicle = (form: SellForm) => !isCaravan(form);
const hasDoors = (form: SellForm) => isVehicle(form) && form.vehicleType !== 'MOTORCYCLE';
const registeredField = { step: 'DETAILS', registration: 'fills', isApplicable: isVehicle } as const;
const registeredText = { ...registeredField, notApplicableValue: '' } as const;
/** For fields that accept decimals although the API expects whole numbers. */
const toWholeNumber = (value: string) => {
  const number = parseNumber(value);
  return number === null ? undefined : Math.trunc(number);
};

export const detailsFields = {
  listingType: {
    step: 'DETAILS',
    defaultValue: 'CLASSIFIED',
    parse: (input) => (input === 'AUCTION' ? 'AUCTION' : 'CLASSIFIED'),
    fromListing: ({ type }) => type,
    toListingValue: (value) => value,
  },
  vehicleType: {
    step: 'DETAILS',
    defaultValue: 'CAR',
    parse: (input) => (input === 'HGV' || input === 'MOTORCYCLE' ? input : 'CAR'),
    toListingValue: (value) => value,
  },

  vrm: text({
    ...registeredText,
    parse: normalizeNativeRegistration,
    validate: (value) => (/^[A-Z0-9]{2,8}$/.test(value) ? null : 'Enter a valid registration'),
    label: 'registration',
    reason: 'Registration helps retrieve vehicle information from DVLA/MOT.',
  }),
  make: text({
    step: 'DETAILS',
    maxLength: 60,
    registration: 'fills',
    validate: requiredText('Required', isCaravan),
    reason: 'Make identifies the vehicle manufacturer.',
  }),
  model: text({
    step: 'DETAILS',
    maxLength: 60,
    registration: 'fills',
    validate: requiredText('Required', isCaravan),
    reason: 'Model helps buyers search for the right vehicle.',
  }),
  year: numberText({
    step: 'DETAILS',
    registration: 'fills',
    min: 1900,
    max: new Date().getFullYear() + 1,
    whole: true,
    optional: isCaravan,
    errorText: 'Enter the year, such as 2018',
    reason: 'Year tells buyers the age of the vehicle.',
  }),
  serviceHistory: choice(SELL_SERVICE_HISTORY_OPTIONS, {
    step: 'DETAILS',
    validate: requiredText('Select the vehicle’s service history to continue', isCaravan),
    label: 'service history',
  }),
  mechanicalIssues: optionalText({
    step: 'DETAILS',
    validate: (value, form) => (isCaravan(form) ? null : faultDeclarationError(value, 'mechanical')),
    label: 'mechanical problems',
  }),
  electricalIssues: optionalText({
    step: 'DETAILS',
    validate: (value, form) => (isCaravan(form) ? null : faultDeclarationError(value, 'electrical')),
    label: 'electrical problems',
  }),
  numberOfKeys: choice(SELL_KEY_OPTIONS, {
    step: 'DETAILS',
    // Older listings may contain "3+ Keys".
    parse: (input) => (Number.parseInt(String(input), 10) >= 3 ? '3' : String(input ?? '')),
    toListingValue: (value) => parseNumber(value) ?? undefined,
    validate: requiredText('Select the number of keys to continue', isCaravan),
    label: 'number of keys',
  }),
  mileage: numberText({
    ...registeredField,
    max: 3_000_000,
    whole: true,
    errorText: 'Enter a non-negative mileage',
    reason: 'Mileage affects valuation and buyer confidence.',
  }),
  doors: numberText({
    ...registeredField,
    isApplicable: hasDoors,
    min: 2,
    max: 8,
    whole: true,
    errorText: 'Enter the number of doors as a whole number between 2 and 8',
  }),
  seats: numberText({
    ...registeredField,
    isApplicable: hasDoors,
    min: 1,
    max: 20,
    whole: true,
    errorText: 'Enter the number of seats as a whole number between 1 and 20',
  }),
  title: text({
    step: 'DETAILS',
    maxLength: 200,
    validate: requiredText('Listing title is required'),
    reason: 'The title identifies the vehicle in listings.',
  }),
  location: text({
    step: 'DETAILS',
    maxLength: 200,
    validate: requiredText('Required'),
    reason: 'Location helps buyers plan collection or delivery.',
  }),
  fuelType: text({
    ...registeredField,
    validate: requiredText('Select a fuel type'),
    label: 'fuel type',
    reason: 'Fuel type is important for searching and comparing vehicles.',
  }),
  description: text({
    step: 'DETAILS',
    maxLength: 20_000,
    validate: requiredText('Add a vehicle description', isCaravan),
    reason: 'Describe the car and relevant faults honestly.',
  }),
  transmission: text({
    ...registeredField,
    parse: normalizeNativeTransmission,
    validate: requiredText('Select transmission to continue'),
    reason: 'Buyers often search specifically for manual or automatic vehicles.',
  }),
  bodyType: text({
    step: 'DETAILS',
    registration: 'fills',
    isApplicable: ({ vehicleType }) => vehicleType !== 'MOTORCYCLE',
    notApplicableValue: '',
    parse: (input, { vehicleType }) => normalizeNativeBodyType(input, vehicleType),
    validate: (value, { vehicleType }) =>
      normalizeNativeBodyType(value, vehicleType) ? null : 'Select the vehicle body type',
    label: 'body type',
    reason: 'Body type allows buyers to filter by vehicle shape.',
  }),
  condition: choice(SELL_CONDITION_OPTIONS, {
    step: 'DETAILS',
    validate: requiredText('Required', isCaravan),
    reason: 'Condition gives buyers realistic expectations.',
  }),
  owners: optionalText({
    step: 'DETAILS',
    // Listings may contain 5 instead of "5+".
    parse: (input) =>
      SELL_OWNER_OPTIONS.find(
        ({ v }) => Number.parseInt(v, 10) === Math.min(5, Number.parseInt(String(input), 10)),
      )?.v ?? '',
    validate: requiredText('Required', isCaravan),
    label: 'number of owners',
    reason: 'Keeper history is useful background for buyers.',
  }),
  isDepartedSale: toggle({ step: 'DETAILS' }),
  departedRelSelect: departedOwnerFields.select,
  departedRelOther: departedOwnerFields.other,
  writeOffCat: choice([], {
    step: 'DETAILS',
    listingKey: 'writeOffCategory',
    validate: requiredText('Required'),
    label: 'write-off status',
    reason: 'Insurance write-off status should be declared accurately.',
  }),
  stolenRecovered: yesNo({
    step: 'DETAILS',
    validate: requiredYesNo,
    label: 'theft or recovery',
    reason: 'History of theft or recovery may affect a buying decision.',
  }),
  outstandingFinance: yesNo({
    step: 'DETAILS',
    listingKey: 'hasOutstandingFinance',
    validate: requiredYesNo,
    label: 'outstanding finance',
    reason: 'Existing finance may affect completion of a sale.',
  }),
  isLegalKeeper: yesNo({
    step: 'DETAILS',
    listingKey: 'isLegalRegisteredKeeper',
    validate: requiredYesNo,
    label: 'registered keeper',
    reason: 'Velostra needs to understand your authority to sell.',
  }),
  notOwnerRelSelect: keeperFields.select,
  notOwnerRelOther: keeperFields.other,
  declAcknowledged: toggle({
    step: 'DETAILS',
    listingKey: null,
    // The seller must confirm the declaration again after resuming a draft.
    fromDraft: () => false,
    validate: (value) => (value ? null : 'You must acknowledge this declaration to continue'),
    label: 'declaration',
    reason: 'You must confirm the declarations are accurate.',
  }),

  vin: optionalText({
    step: 'DETAILS',
    registration: 'clears',
    toListingValue: (value) => value.trim().toUpperCase() || undefined,
    validate: (value) =>
      /^([A-Z\d]{17})?$/i.test(value.trim())
        ? null
        : 'A VIN has 17 letters and digits. You can also leave it blank.',
    label: 'VIN',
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
    ...registeredField,
    optional: true,
    max: 30_000,
    whole: true,
    errorText: 'Enter whole cc, such as 1998',
    label: 'engine size',
  }),
  bhp: numberText({
    ...registeredField,
    ...OPTIONAL_NUMBER,
    max: 3000,
    toListingValue: toWholeNumber,
    label: 'BHP',
  }),
  zeroTo60Mph: numberText({ step: 'DETAILS', ...OPTIONAL_NUMBER, max: 100, label: '0-60 mph' }),
  topSpeedMph: numberText({
    step: 'DETAILS',
    ...OPTIONAL_NUMBER,
    max: 400,
    toListingValue: toWholeNumber,
    label: 'top speed',
  }),
  torqueNm: numberText({
    step: 'DETAILS',
    ...OPTIONAL_NUMBER,
    max: 10_000,
    toListingValue: toWholeNumber,
    label: 'torque',
  }),
  combinedMpg: numberText({ step: 'DETAILS', ...OPTIONAL_NUMBER, max: 1000, label: 'combined MPG' }),
  extraUrbanMpg: numberText({ step: 'DETAILS', ...OPTIONAL_NUMBER, max: 1000, label: 'extra urban MPG' }),
  ulezCompliant: yesNo({ step: 'DETAILS', registration: 'clears' }),
  euroStandard: text({ step: 'DETAILS', registration: 'fills' }),
  co2Emissions: numberText({
    step: 'DETAILS',
    registration: 'fills',
    ...OPTIONAL_NUMBER,
    max: 2000,
    toListingValue: toWholeNumber,
    label: 'CO2 emissions',
  }),
  features: { ...list<string>({ step: 'DETAILS' }), toListingValue: (value) => value },
  isImported: { ...toggle({ step: 'DETAILS' }), toListingValue: (value) => value },

  motStatus: text({ ...registeredText, maxLength: 60 }),
  motExpiryDate: text({ ...registeredText, maxLength: 40 }),
  taxStatus: text({ ...registeredText, maxLength: 60 }),
  taxDueDate: text({ ...registeredText, maxLength: 40 }),
  monthOfFirstRegistration: text(registeredText),
  firstUsedDate: text(registeredText),
  dateOfLastV5CIssued: text(registeredText),
  wheelplan: text({ ...registeredText, maxLength: 100 }),
  typeApproval: text({ ...registeredText, maxLength: 40 }),
  markedForExport: yesNo({ ...registeredField, toListingValue: (value) => value ?? undefined }),
  motHistory: list(registeredField),
  officialVehicleData: {
    ...registeredField,
    defaultValue: null,
    parse: (input) => (input && typeof input === 'object' ? (input as Record<string, unknown>) : null),
    toListingValue: (value) => value ?? undefined,
  },
} satisfies PartialSellFields;
