/*
 * Defines the routes for looking up a vehicle by registration, valuing one, recommending a cover
 * photo and writing a description. Each route states who may call it, which fields it accepts and
 * a handler, which receives the checked input along with the server state. The handlers leave the
 * lookup, the valuation and the writing to other modules, and add the consent rules and some of
 * the HTTP errors themselves.
 */
import { pictureSets, pictureUrl } from '../files/pictures';
import { throwHttpError } from '../kit/httpError';
import { anyone, get, post, type Router, rawJson, requireUser } from '../kit/routes';
import { boolean, listOf, number, optional, text } from '../kit/validation';
import { requireUploadedPhotos, withoutFraming } from '../listings/photos';
import type { Vehicle } from '../listings/records';
import { lookUpVehicle } from './records';
import { valuationOf } from './valuation';
import { writeDescription } from './writeDescription';

const optionalText = optional(text({ max: 200 }));

/** Variant, drive type and power aren't in the official record. Looking them up needs the user's consent. */
function lookupView({ color, ...vehicle }: Vehicle, isEnriched: boolean) {
  // The fields are picked by name, so that the rest of the vehicle, such as its vin, damage or
  // hasOutstandingFinance, stays out of the response. A new field has to be added both here and to
  // the returned object.
  const { make, model, year, engineSize, fuelType, transmission, bodyType, doors, seats } = vehicle;
  const { euroStandard, co2Emissions, motStatus, motExpiryDate, taxStatus, taxDueDate } = vehicle;
  const { monthOfFirstRegistration, firstUsedDate, dateOfLastV5CIssued, wheelplan, typeApproval } = vehicle;
  const { markedForExport, motHistory, officialVehicleData, variant, driveType, bhp } = vehicle;
  // Without consent, the spread of false at the end adds nothing, so variant, driveType and bhp
  // are absent rather than null.
  return {
    make,
    model,
    year,
    colour: color,
    engineSize,
    fuelType,
    transmission,
    bodyType,
    doors,
    seats,
    euroStandard,
    co2Emissions,
    motStatus,
    motExpiryDate,
    taxStatus,
    taxDueDate,
    monthOfFirstRegistration,
    firstUsedDate,
    dateOfLastV5CIssued,
    wheelplan,
    typeApproval,
    markedForExport,
    motHistory,
    officialVehicleData,
    ...(isEnriched && { variant, driveType, bhp }),
  };
}

export const vehicleLookup: Router = {
  routes: [
    post(
      '/dvla/lookup',
      anyone,
      { vrm: text({ min: 1, max: 20 }), allowAiEnrichment: optional(boolean()) },
      ({ state, body }) => {
        // The first lookup of a plate also creates its vehicle and stores it in the register, so
        // this call can change the state.
        const vehicle = lookUpVehicle(state, body.vrm);
        // Null covers both an unknown format and a plate that isn't issued yet. An empty
        // registration doesn't get this far, as validation asks for at least one character.
        if (!vehicle) {
          return throwHttpError(
            404,
            'No vehicle has this registration. Check it, or fill in the details yourself.',
          );
        }
        // Leaving out allowAiEnrichment counts as no consent. Clients find these fields at the top
        // level of the response, not under data.
        return rawJson(lookupView(vehicle, body.allowAiEnrichment ?? false));
      },
    ),

    get(
      '/listings/valuation',
      anyone,
      {
        make: text({ min: 1, max: 60 }),
        model: text({ min: 1, max: 60 }),
        year: number({ min: 1900, max: new Date().getFullYear() + 1, integer: true }),
        mileage: number({ min: 0, max: 3_000_000, integer: true }),
        excludeListingId: optionalText,
        valuationId: optionalText,
        registration: optionalText,
        // Accepted, but not used: the app adjusts the valuation by these itself.
        variant: optionalText,
        fuelType: optionalText,
        transmission: optionalText,
        condition: optionalText,
        serviceHistory: optionalText,
        owners: optionalText,
        euroStandard: optionalText,
        writeOffCategory: optionalText,
        features: optional(text()),
        ulezCompliant: optional(boolean()),
        isImported: optional(boolean()),
        exteriorGrade: optional(number()),
        numberOfKeys: optional(number()),
        doors: optional(number()),
        seats: optional(number()),
      },
      ({ state, query }) => valuationOf(state, query),
    ),

    post(
      '/listings/photo-cover-recommendation',
      requireUser,
      { imageUrls: listOf(text({ min: 1, max: 2000 }), { max: 30 }) },
      ({ state, body: { imageUrls } }) => {
        // Has to come before the search, so that a photo from elsewhere is rejected instead of
        // being answered with an unknown view.
        requireUploadedPhotos(state, imageUrls);
        // Stands in for image recognition. The first file of each picture set shows the front of the vehicle.
        const fronts = pictureSets.map(({ files: [first = ''] }) => pictureUrl(state, first));
        // The index refers to the list as it was sent, because framing is removed for the
        // comparison alone. If several photos show a front, the first one wins.
        const recommendedIndex = imageUrls.findIndex((photo) => fronts.includes(withoutFraming(photo)));
        // findIndex returns -1 if no front is found, and also for an empty list. The index 0 is
        // then a mere default, which the confidence of 0 makes clear.
        return recommendedIndex < 0
          ? { recommendedIndex: 0, confidence: 0, view: 'unknown' }
          : { recommendedIndex, confidence: 0.95, view: 'front' };
      },
    ),

    post(
      '/ai/generate-description',
      requireUser,
      {
        make: text({ min: 1, max: 60 }),
        model: text({ min: 1, max: 60 }),
        year: optionalText,
        mileage: optionalText,
        fuelType: optionalText,
        transmission: optionalText,
        color: optionalText,
        vrm: optionalText,
        motStatus: optionalText,
        condition: optionalText,
        bodyType: optionalText,
        serviceHistory: optionalText,
        owners: optionalText,
        engineSize: optionalText,
        features: optional(listOf(text({ max: 100 }))),
        aiConsentAcknowledged: optional(boolean()),
      },
      ({ state, user, body: { aiConsentAcknowledged, ...facts } }) => {
        // Refuses both false and a missing flag before any text is written. The flag is split off
        // from the facts, so it isn't passed on to the writer.
        if (!aiConsentAcknowledged)
          throwHttpError(403, 'Agree to AI processing before a description is written.');
        return { text: writeDescription(state, user, facts) };
      },
    ),
  ],
};
