/*
 * Converts the untyped MOT history of a listing into tests that are ready to display. Entries pass
 * a filter, are sorted by completion date and then have each field formatted, so malformed data
 * leads to fewer entries or `null` fields instead of an exception.
 */
import { formatCount, numberFrom } from '@/core/formats';
import { displayDate } from './displayDate';

interface MotDefect {
  type: string;
  text: string;
  isSerious: boolean;
}

export interface MotTest {
  /**
   * The MOT test number, or else the date and the position in the sorted list, such as
   * "2025-05-01-0", so that two unnumbered tests of one day stay distinct.
   */
  id: string;
  result: 'PASSED' | 'FAILED';
  date: string | null;
  odometer: string | null;
  expiry: string | null;
  reference: string | null;
  readingStatus: string | null;
  defects: MotDefect[];
}

type Fields = Record<string, unknown>;

const toText = (value: unknown) => (value ? String(value) : null);

/**
 * The keys are upper case because the saved unit is converted before the lookup: "mi" finds
 * "miles".
 */
const units: Record<string, string> = { KM: 'km', MI: 'miles', MILES: 'miles' };

/** Returns "45,000 miles" or "72,000 km", for example, or `null` if the reading is missing or invalid. */
export function motOdometer({ odometerValue, odometerUnit }: Fields): string | null {
  const reading = numberFrom(odometerValue);
  // Zero is a valid reading and is kept.
  if (reading === null || reading < 0) return null;
  return `${formatCount(reading)} ${units[String(odometerUnit).toUpperCase()] ?? 'units (unspecified)'}`;
}

function readDefects(value: unknown): MotDefect[] {
  const defects: Fields[] = Array.isArray(value) ? value : [];
  return defects.flatMap((defect) =>
    typeof defect?.text === 'string' && defect.text
      ? [
          {
            type: toText(defect.type) ?? '',
            text: defect.text,
            isSerious: defect.type === 'MAJOR' || defect.type === 'DANGEROUS',
          },
        ]
      : [],
  );
}

const isTest = (entry: Fields | null) =>
  typeof entry?.completedDate === 'string' && /^(PASSED|FAILED)$/.test(String(entry.testResult));

/** Returns finished tests, from newest to oldest. */
export function readMotTests(value: unknown): MotTest[] {
  // `filter` returns a new array, so the sort below doesn't reorder the saved record.
  const tests: Fields[] = Array.isArray(value) ? value.filter(isTest) : [];
  return tests
    .sort((one, other) => String(other.completedDate).localeCompare(String(one.completedDate)))
    .map((test, index) => ({
      id: toText(test.motTestNumber) ?? `${test.completedDate}-${index}`,
      result: test.testResult as MotTest['result'],
      date: displayDate(test.completedDate),
      odometer: motOdometer(test),
      expiry: displayDate(test.expiryDate),
      reference: toText(test.motTestNumber),
      readingStatus: toText(test.odometerResultType),
      defects: readDefects(test.defects),
    }));
}
