/*
 * Turns a purchase's listing record into a note on how far its details can be relied on, and into
 * label and value rows for display. A record is either a saved snapshot or the current listing,
 * and the note is worded accordingly. Both exported functions only compute their results from
 * their arguments, and cope with missing fields by changing the text or leaving out the row.
 */
import { formatCount, formatDate, formatDateTimeInText } from '@/core/formats';
import type { PurchaseListingRecord } from '@/data/purchases/purchasesApi';
import { displayDate } from '@/features/vehicle/shared/facts/displayDate';
import type { Fact } from '@/ui/FactRow';

const isSnapshot = ({ source }: PurchaseListingRecord) => source === 'PURCHASE_SNAPSHOT';

/** Says whether the listing's details are from the time of the purchase, or may have changed since. */
export function listingRecordNote(
  record: PurchaseListingRecord,
  purchasedAt: string | null | undefined,
): { text: string; isSnapshot: boolean } {
  // There are three wordings: the current listing, a snapshot from the purchase, and a snapshot
  // saved after the sale. Each can end with a removal date.
  const { capturedAt, capturedAfterSale, lastUpdatedAt, removedFromSaleAt } = record;
  // Stays empty when the listing wasn't removed, and both branches test it before adding their
  // last sentence.
  const removalDate = removedFromSaleAt && formatDate(removedFromSaleAt);
  if (!isSnapshot(record)) {
    // The comma belongs to the optional part, so without a date the sentence still reads "Current
    // listing." and with one "Current listing, last updated 5 Mar 2028."
    const updatedText = lastUpdatedAt ? `, last updated ${formatDate(lastUpdatedAt)}` : '';
    const text = `Current listing${updatedText}. The seller may have changed it since you bought the vehicle.`;
    return { text: removalDate ? `${text} Removed from sale ${removalDate}.` : text, isSnapshot: false };
  }
  // A late snapshot names both times, to show the gap in which the advert could have changed.
  // Missing times are spelled out as unknown here, whereas a normal snapshot just drops the date.
  const savedText = capturedAfterSale
    ? `Saved ${formatDateTimeInText(capturedAt, 'at an unknown time')}, after the sale was recorded on ${formatDateTimeInText(purchasedAt, 'an unknown time')}. The seller could have changed the advert in between.`
    : `Saved when you bought this vehicle${capturedAt ? `, ${formatDate(capturedAt)}` : ''}.`;
  const text = `${savedText} Later changes by the seller don't affect it.`;
  return {
    text: removalDate ? `${text} The live advert was removed ${removalDate}.` : text,
    isSnapshot: true,
  };
}

/**
 * Keeps "No" apart from no answer: false gives "No", while null and undefined give "Not provided".
 */
const yesOrNo = (value: boolean | null | undefined) =>
  typeof value === 'boolean' ? (value ? 'Yes' : 'No') : 'Not provided';

/**
 * Collects label and value pairs in display order, then drops those without a value. The
 * declarations always have a text, so their rows always remain.
 */
export function listingRecordFacts(record: PurchaseListingRecord): Fact[] {
  const { sellerDeclarations: declared, numberOfKeys, exteriorGrade } = record;
  const motExpiry = displayDate(record.motExpiryDate);
  // Joins what is there: "Valid" and 5 Jan 2027 become "Valid, expires 5 Jan 2027". With neither,
  // the joined text is empty and the row disappears.
  const mot = [record.motStatus, motExpiry && `expires ${motExpiry}`].filter(Boolean);
  // Tells 0 from a missing figure, which a plain truth test wouldn't.
  const isKnown = (figure: number | null | undefined) => figure !== null && figure !== undefined;
  const facts: [string, string | number | false | null | undefined][] = [
    ['Variant', record.variant],
    ['First registered', displayDate(record.firstRegistered)],
    ['Fuel', record.fuelType],
    ['Transmission', record.transmission],
    ['Engine', record.engineSize && `${formatCount(record.engineSize)} cc`],
    ['Colour', record.color],
    ['VIN', record.vin],
    ['Previous owners', record.owners],
    // Show 0 keys as well.
    ['Keys', isKnown(numberOfKeys) && `${numberOfKeys}`],
    ['Service history', record.serviceHistory],
    ['MOT', mot.join(', ')],
    ['Condition grade', isKnown(exteriorGrade) && `Grade ${exteriorGrade}`],
    ['Known mechanical issues', declared.mechanicalIssues || 'None declared'],
    ['Known electrical issues', declared.electricalIssues || 'None declared'],
    ['Outstanding finance', yesOrNo(declared.hasOutstandingFinance)],
    ['Stolen and recovered', yesOrNo(declared.stolenRecovered)],
    ['Seller is registered keeper', yesOrNo(declared.isLegalRegisteredKeeper)],
  ];
  // Drops every falsy value, including the number 0, so 0 previous owners gives no row. Keys avoid
  // this by being turned into text first, as "0" is truthy.
  return facts.flatMap(([label, value]) => (value ? { label, value: `${value}` } : []));
}
