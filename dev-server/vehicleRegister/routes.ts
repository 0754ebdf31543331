import { pictureAddress, pictureSets } from '../files/pictures';
import { flag, listOf, number, optional, text } from '../kit/fields';
import { refuse } from '../kit/refusals';
import { type Area, anyone, bare, get, post, signedIn } from '../kit/routes';
import { bareAddress, needOwnPhotos } from '../listings/photos';
import type { Vehicle } from '../listings/records';
import { writeAdvert } from './advertWriter';
import { registeredVehicle } from './records';
import { valuationOf } from './valuation';

const words = optional(text({ max: 200 }));

/** The official record. Trim, drive and power aren't part of it: they are only looked up with consent. */
function recordOf({ color, ...vehicle }: Vehicle, isEnriched: boolean) {
  const { make, model, year, engineSize, fuelType, transmission, bodyType, doors, seats } = vehicle;
  const { euroStandard, co2Emissions, motStatus, motExpiryDate, taxStatus, taxDueDate } = vehicle;
  const { monthOfFirstRegistration, firstUsedDate, dateOfLastV5CIssued, wheelplan, typeApproval } = vehicle;
  const { markedForExport, motHistory, officialVehicleData, variant, driveType, bhp } = vehicle;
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

/** What helps sellers to fill in the form. */
export const vehicleLookup: Area = {
  routes: [
    post(
      '/dvla/lookup',
      anyone,
      { vrm: text({ min: 1, max: 20 }), allowAiEnrichment: optional(flag()) },
      ({ world, body }) => {
        const vehicle = registeredVehicle(world, body.vrm);
        if (!vehicle) {
          return refuse(404, 'No vehicle has this registration. Check it, or fill in the details yourself.');
        }
        return bare(recordOf(vehicle, body.allowAiEnrichment ?? false));
      },
    ),

    get(
      '/listings/valuation',
      anyone,
      {
        make: text({ min: 1, max: 60 }),
        model: text({ min: 1, max: 60 }),
        year: number({ min: 1900, max: new Date().getFullYear() + 1, whole: true }),
        mileage: number({ min: 0, max: 3_000_000, whole: true }),
        excludeListingId: words,
        valuationId: words,
        registration: words,
        // The app adjusts the guide by these itself.
        variant: words,
        fuelType: words,
        transmission: words,
        condition: words,
        serviceHistory: words,
        owners: words,
        euroStandard: words,
        writeOffCategory: words,
        features: optional(text()),
        ulezCompliant: optional(flag()),
        isImported: optional(flag()),
        exteriorGrade: optional(number()),
        numberOfKeys: optional(number()),
        doors: optional(number()),
        seats: optional(number()),
      },
      ({ world, query }) => valuationOf(world, query),
    ),

    post(
      '/listings/photo-cover-recommendation',
      signedIn,
      { imageUrls: listOf(text({ min: 1, max: 2000 }), { max: 30 }) },
      ({ world, body: { imageUrls } }) => {
        needOwnPhotos(world, imageUrls);
        // Nobody looks at the photos here, but those of the sample vehicles are known: the first shows the front.
        const fronts = pictureSets.map(({ files: [first = ''] }) => pictureAddress(world, first));
        const recommendedIndex = imageUrls.findIndex((photo) => fronts.includes(bareAddress(photo)));
        return recommendedIndex < 0
          ? { recommendedIndex: 0, confidence: 0, view: 'unknown' }
          : { recommendedIndex, confidence: 0.95, view: 'front' };
      },
    ),

    post(
      '/ai/generate-description',
      signedIn,
      {
        make: text({ min: 1, max: 60 }),
        model: text({ min: 1, max: 60 }),
        year: words,
        mileage: words,
        fuelType: words,
        transmission: words,
        color: words,
        vrm: words,
        motStatus: words,
        condition: words,
        bodyType: words,
        serviceHistory: words,
        owners: words,
        engineSize: words,
        features: optional(listOf(text({ max: 100 }))),
        aiConsentAcknowledged: optional(flag()),
      },
      ({ world, user, body: { aiConsentAcknowledged, ...facts } }) => {
        if (!aiConsentAcknowledged) refuse(403, 'Agree to AI processing before a description is written.');
        return { text: writeAdvert(world, user, facts) };
      },
    ),
  ],
};
