/*
 * Interprets vehicle history reports and the seller's declarations for display. A summary's stage
 * depends first on whether there is one, then on `isReportReady`, and only then on its verdict.
 * The results and the vehicle's name are read from different fields depending on the report's
 * format. The seller's declarations take a separate path, from the listing's own fields to facts
 * with a tone.
 */
import { joinFacts } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';
import { normalizeVrm } from '@/data/listings/vehicleName';
import type { HpiSummary } from './historyApi';

/** Each label describes a passed check. */
const HPI_CHECK_DEFINITIONS = [
  { key: 'stolen', label: 'Not recorded as stolen' },
  { key: 'scrapped', label: 'Not recorded as scrapped' },
  { key: 'writeOff', label: 'Not recorded as a write-off' },
  { key: 'imported', label: 'Not imported' },
  { key: 'exported', label: 'Not exported' },
  { key: 'thirdPartyInterest', label: 'No third-party interest' },
  { key: 'outstandingFinance', label: 'No outstanding finance' },
  { key: 'mileageDiscrepancy', label: 'No mileage discrepancies' },
  { key: 'colourChange', label: 'No colour changes' },
  { key: 'plateChange', label: 'No recorded plate changes' },
  { key: 'stockingFinance', label: 'No outstanding stocking finance' },
] as const;

/**
 * Unlike the labels above, these name the check and not its passed result, so they read correctly
 * only next to the result.
 */
const legacyLabels: Record<string, string> = {
  stolen: 'Stolen Check',
  writeOff: 'Insurance Write-Off',
  scrapped: 'Scrapped',
  financeOutstanding: 'Outstanding Finance',
  plateChange: 'Plate Changes',
  mileageAnomaly: 'Mileage Anomaly',
};

/** Whether a report or payment is for the registration `plate`. `true` if either registration is unknown. */
export const isReportForVrm = ({ vrm }: Pick<HpiSummary, 'vrm'>, plate?: string | null): boolean =>
  !vrm || !plate || normalizeVrm(vrm) === normalizeVrm(plate);

export function isReportReady(summary: HpiSummary | null | undefined): boolean {
  if (summary?.status !== 'COMPLETED') return false;
  // A legacy report is ready as soon as it is completed. Any other format also needs a `report`
  // object or a PDF, since completion alone doesn't mean that the results have arrived.
  return summary.format === 'LEGACY' || Boolean(summary.report) || summary.hasPdf === true;
}

/** `unknown` means that the user is a guest, or that the server hasn't said yet whether there is a report. */
export type HistoryStage = 'unknown' | 'none' | 'confirming' | 'preparing' | 'clear' | 'adverse';

export function getHistoryStage(summary: HpiSummary | null | undefined, isPaid: boolean): HistoryStage {
  // `null` means that the server has no report, and `undefined` that it hasn't answered. A payment
  // turns both into `confirming`.
  if (!summary) return isPaid ? 'confirming' : summary === null ? 'none' : 'unknown';
  // This must come before the verdict: a pending report has no `isClear` yet and would otherwise
  // count as adverse.
  if (!isReportReady(summary)) return 'preparing';
  return summary.isClear === true ? 'clear' : 'adverse';
}

export interface CheckResult {
  key: string;
  label: string;
  passed: boolean;
  /**
   * The reason or note, or `null` if it is missing or empty.
   */
  detail: string | null;
}

/** Omits the checks of an `ADMIN` report that have no result. */
export function toCheckResults({ format, checks, report }: HpiSummary): CheckResult[] {
  // Legacy reports bring their own set of checks, so their keys and order are kept. A check
  // without `passed` counts as failed here, whereas an `ADMIN` one is left out.
  if (format === 'LEGACY') {
    return Object.entries(checks ?? {}).map(([key, { passed, detail }]) => ({
      key,
      label: legacyLabels[key] ?? key,
      passed: passed === true,
      detail: detail || null,
    }));
  }
  if (format !== 'ADMIN') return [];
  return HPI_CHECK_DEFINITIONS.flatMap(({ key, label }) => {
    const { passed, note } = report?.checks?.[key] ?? {};
    // Returning an empty array makes `flatMap` skip the check. A note is kept only for a failed
    // check: `passed: false` with "Cat S" keeps it, `passed: true` with "Nothing found" gives
    // `null`.
    return typeof passed === 'boolean' ? [{ key, label, passed, detail: (!passed && note) || null }] : [];
  });
}

/** For example, "TL71 KCN · Land Rover Range Rover Evoque". */
export function formatReportVehicle({ format, vrm, report, ...summary }: HpiSummary): string {
  // Legacy reports have make and model at the top level, which the rest pattern collects in
  // `summary`.
  const { make, model } = format === 'LEGACY' ? summary : (report?.vehicle ?? {});
  return joinFacts([vrm, [make, model].filter(Boolean).join(' ')]);
}

interface DeclaredFact {
  label: string;
  value: string;
  tone: 'good' | 'warn' | 'plain';
}

type Declared = Pick<
  CarListing,
  'writeOffCategory' | 'hasOutstandingFinance' | 'stolenRecovered' | 'owners' | 'motStatus' | 'taxStatus'
>;

export function getDeclaredHistory(vehicle: Declared): DeclaredFact[] {
  const { writeOffCategory, hasOutstandingFinance, stolenRecovered, owners, motStatus, taxStatus } = vehicle;
  // A missing value is always plain, whatever `isGood` says. Leaving out `isGood` also gives a
  // plain tone, as for the number of owners.
  const toFact = (label: string, value: string | null, isGood?: boolean): DeclaredFact =>
    value
      ? { label, value, tone: isGood === undefined ? 'plain' : isGood ? 'good' : 'warn' }
      : { label, value: 'Not disclosed', tone: 'plain' };
  // Keeps `null` apart from `false`, so that an unanswered question isn't shown as "None
  // declared". The negated flags below are `true` for `null` too, but `toFact` ignores them
  // without a text.
  const toFlagText = (value: boolean | null, yes: string, no: string) =>
    value === null ? null : value ? yes : no;
  return [
    toFact('WRITE-OFF', writeOffCategory === 'NONE' ? 'None' : writeOffCategory, writeOffCategory === 'NONE'),
    toFact(
      'FINANCE',
      toFlagText(hasOutstandingFinance, 'Outstanding', 'None declared'),
      !hasOutstandingFinance,
    ),
    toFact('STOLEN', toFlagText(stolenRecovered, 'Marker found', 'No marker'), !stolenRecovered),
    toFact('OWNERS', owners === null ? null : `${owners}`),
    toFact('MOT', motStatus, motStatus?.toLowerCase() === 'valid'),
    toFact('TAX', taxStatus, taxStatus?.toLowerCase() === 'taxed'),
  ];
}
