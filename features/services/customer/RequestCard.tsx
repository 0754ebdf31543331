import { View } from 'react-native';
import { jobPlace } from '@/data/services/jobTexts';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { formatUkServiceDateTime } from '@/data/services/ukServiceTime';
import { JobCard } from '@/features/services/jobs/JobCard';
import { FactRow } from '@/features/vehicle/offered/facts/FactRow';
import { Words } from '@/ui/Words';

const joined = (parts: readonly unknown[], joint: string) => parts.filter(Boolean).join(joint);

/** What the customer has asked for. */
export function RequestCard({ job }: { job: ServiceJob }) {
  const { serviceAddress, servicePostcode, vehicles = [], requestedFor, description } = job;
  return (
    <JobCard title="Request details">
      <View>
        {job.serviceType === 'INSPECTION' ? (
          <FactRow
            dense
            label="Inspection location"
            value={joined([serviceAddress, servicePostcode], ', ') || 'Location pending'}
          />
        ) : (
          <FactRow dense label="Route" value={jobPlace(job)} />
        )}
        {vehicles.map(({ id, registration, make, model, year, notes }, place) => {
          const name = joined([registration, make, model, year], ' · ') || 'Vehicle';
          return (
            <FactRow
              dense
              key={id}
              label={vehicles.length > 1 ? `Vehicle ${place + 1} of ${vehicles.length}` : 'Vehicle'}
              value={joined([name, notes], '\n')}
            />
          );
        })}
        <FactRow dense label="Requested time" value={formatUkServiceDateTime(requestedFor)} />
      </View>
      {description ? <Words selectable>{description}</Words> : null}
    </JobCard>
  );
}
