/*
 * Builds the grouped specification rows of a vehicle. Each group starts as a full list of
 * candidate rows, `toSpecGroup` drops those without a value, and a last filter drops groups left
 * without rows. Callers therefore never have to handle blank values or empty headings.
 */
import { formatMileage, joinFacts } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';
import { ifSpecified } from '@/data/listings/vehicleCodes';
import { displayDate } from '@/features/vehicle/shared/facts/displayDate';
import type { Fact } from '@/ui/FactRow';

interface SpecGroup {
  title: string;
  rows: Fact[];
}

/**
 * `false` is allowed so that a row can be written as `condition && text`.
 */
type Row = [label: string, value: string | number | null | undefined | false, tone?: Fact['tone']];

const toSpecGroup = (title: string, rows: Row[]): SpecGroup => ({
  title,
  rows: rows.flatMap(([label, fact, tone]) => {
    // Falsy facts become `null` before the conversion, as `String` would turn them into texts like
    // "false" or "0". Zero therefore counts as missing, for doors and seats too.
    const value = ifSpecified(fact ? String(fact) : null);
    return value ? [{ label, value, tone }] : [];
  }),
});

/**
 * A figure of 0 gives `null` rather than a text like "0 bhp", which would be truthy and so pass
 * the check in `toSpecGroup`.
 */
const withUnit = (figure: number | null, unit: string) => (figure ? `${figure}${unit}` : null);
/**
 * Matches the exact spelling. Any other status stays neutral and isn't marked as bad.
 */
const getStatusTone = (status: string | null): Fact['tone'] =>
  status === 'Valid' || status === 'Taxed' ? 'good' : undefined;

/** Leaves out missing facts and empty groups. */
export function getVehicleSpecs(vehicle: CarListing): SpecGroup[] {
  const { engineSize, motStatus, taxStatus } = vehicle;
  const economy = [
    withUnit(vehicle.combinedMpg, ' mpg combined'),
    withUnit(vehicle.extraUrbanMpg, ' mpg extra-urban'),
  ];
  // An engine size of 1995 is divided to 1.995 and rounded to "2.0L (1995cc)". Mileage is tested
  // before formatting because a formatted zero would be a text and count as present. The filter
  // must come last, since a group is known to be empty only after its rows are dropped.
  return [
    toSpecGroup('Overview', [
      ['Make', vehicle.make],
      ['Model', vehicle.model],
      ['Year', vehicle.year],
      ['Body Type', vehicle.bodyTypeRaw?.replaceAll('_', ' ')],
      ['Colour', vehicle.colour],
      ['Mileage', vehicle.mileage ? formatMileage(vehicle.mileage) : null],
      ['Registration', vehicle.vrm],
      ['Reg. Date', displayDate(vehicle.monthOfFirstRegistration)],
      ['Location', vehicle.location],
      ['Vehicle origin', vehicle.isImported && 'Imported vehicle'],
    ]),
    toSpecGroup('Performance', [
      ['Fuel Type', vehicle.fuelType],
      ['Transmission', vehicle.transmission],
      ['Engine', engineSize ? `${(engineSize / 1000).toFixed(1)}L (${engineSize}cc)` : null],
      ['Power', withUnit(vehicle.bhp, ' bhp')],
      ['0-60 mph', withUnit(vehicle.zeroToSixty, 's')],
      ['Top Speed', withUnit(vehicle.topSpeed, ' mph')],
      ['Torque', withUnit(vehicle.torqueNm, ' Nm')],
      ['Fuel Economy', joinFacts(economy)],
      ['Doors', vehicle.doors],
      ['Seats', vehicle.seats],
    ]),
    // Caravans aren't registered, so they have no MOT or tax.
    toSpecGroup(
      'MOT & Tax',
      vehicle.bodyTypeRaw === 'CARAVAN'
        ? []
        : [
            ['MOT Status', motStatus, getStatusTone(motStatus)],
            ['MOT Expiry', displayDate(vehicle.motExpiry)],
            ['Tax Status', taxStatus, getStatusTone(taxStatus)],
            ['Tax Due', displayDate(vehicle.taxDueDate)],
          ],
    ),
  ].filter(({ rows }) => rows.length > 0);
}
