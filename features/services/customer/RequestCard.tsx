/*
 * Turns a service job into labelled facts for the customer: the place, the vehicles and the
 * requested time, followed by the free description. Missing details are dropped or replaced by a
 * fallback, so no stray separators appear.
 */
import type { ServiceJob } from '@/data/services/serviceRecords';
import { formatJobPlace } from '@/features/services/jobs/jobTexts';
import { formatUkServiceDateTime } from '@/features/services/jobs/ukServiceTime';
import { AppText } from '@/ui/AppText';
import type { Fact } from '@/ui/FactRow';
import { TitledCard } from '@/ui/TitledCard';

/**
 * Drops every falsy part before joining, including empty strings and 0.
 */
const joinParts = (parts: readonly unknown[], separator: string) => parts.filter(Boolean).join(separator);

function getRequestFacts(job: ServiceJob): Fact[] {
  const { serviceAddress, servicePostcode, requestedFor } = job;
  // Without vehicles the spread below adds no rows, and the place and time remain.
  const vehicles = job.vehicles ?? [];
  return [
    job.serviceType === 'INSPECTION'
      ? {
          label: 'Inspection location',
          value: joinParts([serviceAddress, servicePostcode], ', ') || 'Location pending',
        }
      : { label: 'Route', value: formatJobPlace(job) },
    ...vehicles.map(({ registration, make, model, year, notes }, index) => {
      // For example, a registration "AB12", make "Ford", no model and year 2019 give "AB12 · Ford
      // · 2019". Notes go on a line of their own, and "Vehicle" stands in when nothing is known.
      // Rows are numbered only when there are several, as in "Vehicle 1 of 2".
      const name = joinParts([registration, make, model, year], ' · ') || 'Vehicle';
      return {
        label: vehicles.length > 1 ? `Vehicle ${index + 1} of ${vehicles.length}` : 'Vehicle',
        value: joinParts([name, notes], '\n'),
      };
    }),
    { label: 'Requested time', value: formatUkServiceDateTime(requestedFor) },
  ];
}

export const RequestCard = ({ job }: { job: ServiceJob }) => (
  <TitledCard title="Request details" facts={getRequestFacts(job)}>
    {job.description ? <AppText selectable>{job.description}</AppText> : null}
  </TitledCard>
);
