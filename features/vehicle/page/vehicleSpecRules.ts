/*
 * Builds the specification tables of the vehicle page from a listing. A declarative list gives
 * each section a function that turns the vehicle into rows, where a missing fact may stay null or
 * empty. `getSpecSections` runs these functions and filters the rows, so a row definition doesn't
 * have to decide whether it is shown. To add a fact, add a row to the list.
 */
import { joinFacts, textFrom } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';
import { ifSpecified } from '@/data/listings/vehicleCodes';
import { displayDate } from '@/features/vehicle/shared/facts/displayDate';
import type { Fact } from '@/ui/FactRow';

interface SpecSection {
  title: string;
  /** Whether the section is hidden until the user opens the extra specifications. */
  isExtra?: true;
  /**
   * The rows may contain missing values; `getSpecSections` removes them.
   */
  rows: (vehicle: CarListing) => [label: string, value: string | null | undefined, tone?: Fact['tone']][];
}

/**
 * `\b` limits the match to whole words, so these letters inside a longer word stay as they are.
 */
const ABBREVIATIONS = /\b(cvt|hgv|lpg|mpv|sorn|suv)\b/gi;

/** Returns "Full main dealer" for "FULL_MAIN_DEALER". */
export function prettyEnum(value: unknown): string | null {
  const code = textFrom(value);
  if (!code) return null;
  // The underscores must become spaces before the abbreviations are matched, because `\b` doesn't
  // see a word end before an underscore. "HGV_TRACTOR_UNIT" first becomes "Hgv tractor unit", then
  // "HGV tractor unit".
  const text = code.charAt(0).toUpperCase() + code.slice(1).toLowerCase().replaceAll('_', ' ');
  return text.replace(ABBREVIATIONS, (word) => word.toUpperCase());
}

/**
 * Only null counts as missing, so 0 gives "0 Nm". Callers for which 0 means "unknown" pass `value
 * || null`.
 */
const formatWithUnit = (value: number | null, unit: string) => (value === null ? null : `${value}${unit}`);

/**
 * Sections and rows appear on the page in the order given here.
 */
const VEHICLE_SPEC_SECTIONS: readonly SpecSection[] = [
  {
    title: 'VEHICLE',
    // If only one of doors and seats is known, a dash stands for the other, as in "5 / —".
    rows: ({ doors, seats, category, ...vehicle }) => [
      ['Registration', vehicle.vrm],
      ['Body type', prettyEnum(vehicle.bodyTypeRaw) ?? (category === 'Sports' ? 'Coupé' : category)],
      ['Colour', vehicle.colour],
      ['Doors / Seats', doors === null && seats === null ? null : `${doors ?? '—'} / ${seats ?? '—'}`],
      ['Condition', prettyEnum(vehicle.conditionRaw) ?? vehicle.condition],
      ['First registered', displayDate(vehicle.monthOfFirstRegistration)],
      ['Wheelplan', prettyEnum(vehicle.wheelplan)],
    ],
  },
  {
    title: 'PERFORMANCE',
    isExtra: true,
    // An engine size, power, 0-60 time or top speed of 0 counts as unknown. Torque is left out
    // only if it is null.
    rows: ({ engineSize, bhp, zeroToSixty, topSpeed, ...vehicle }) => [
      ['Engine', joinFacts([!!engineSize && `${(engineSize / 1000).toFixed(1)}L`, !!bhp && `${bhp} bhp`])],
      ['Torque', formatWithUnit(vehicle.torqueNm, ' Nm')],
      ['0-60 mph', formatWithUnit(zeroToSixty || null, 's')],
      ['Top speed', formatWithUnit(topSpeed || null, ' mph')],
      ['Transmission', vehicle.transmission],
    ],
  },
  {
    title: 'RUNNING COSTS',
    isExtra: true,
    // ULEZ has three states: null hides the row, while false is a real answer and shows a warning.
    rows: ({ combinedMpg, extraUrbanMpg, ulezCompliant, ...vehicle }) => [
      [
        'Fuel economy',
        joinFacts([
          formatWithUnit(combinedMpg, ' mpg combined'),
          formatWithUnit(extraUrbanMpg, ' mpg extra-urban'),
        ]),
      ],
      ['CO₂ emissions', formatWithUnit(vehicle.co2Emissions, ' g/km')],
      ulezCompliant === null
        ? ['ULEZ', null]
        : ['ULEZ', ulezCompliant ? 'Compliant' : 'Not compliant', ulezCompliant ? 'good' : 'warn'],
      ['Euro standard', prettyEnum(vehicle.euroStandard)],
      ['Tax status', prettyEnum(vehicle.taxStatus)],
      ['Tax due', displayDate(vehicle.taxDueDate)],
    ],
  },
  {
    title: 'HISTORY',
    // The number of owners becomes a string, so that 0 isn't dropped as an empty value later.
    rows: ({ owners, ...vehicle }) => [
      ['Owners', owners === null ? 'Not disclosed' : `${owners}`],
      ['Service history', prettyEnum(vehicle.serviceHistory)],
      ['MOT status', prettyEnum(vehicle.motStatus)],
      ['MOT until', displayDate(vehicle.motExpiry) ?? 'Not disclosed'],
      ['Type approval', prettyEnum(vehicle.typeApproval)],
    ],
  },
];

/** Leaves out empty sections and missing facts. Some missing facts are shown as "Not disclosed" instead. */
export const getSpecSections = (vehicle: CarListing, withExtras: boolean) =>
  VEHICLE_SPEC_SECTIONS.flatMap(({ title, isExtra, rows }) => {
    // Returning an empty array makes `flatMap` skip the section before its rows are computed.
    if (isExtra && !withExtras) return [];
    const facts = rows(vehicle).flatMap(([label, value, tone]): Fact[] =>
      value && ifSpecified(value) ? [{ label, value, tone }] : [],
    );
    return facts.length > 0 ? [{ title, rows: facts }] : [];
  });
