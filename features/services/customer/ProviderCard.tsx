import { StyleSheet, View } from 'react-native';
import { phoneAddress } from '@/core/contactAddresses';
import { openOrTell } from '@/core/openOrTell';
import { getOrCreateServiceJobRoom } from '@/data/chat/chatApi';
import { providerName, ratingLine } from '@/data/services/jobTexts';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { JobCard } from '@/features/services/jobs/JobCard';
import type { JobActions } from '@/features/services/jobs/useJobActions';
import { openChat } from '@/navigation/openListingChat';
import { Button } from '@/ui/Button';
import { SideBySide } from '@/ui/SideBySide';
import { Words } from '@/ui/Words';

interface ProviderCardProps {
  job: ServiceJob;
  actions: JobActions;
}

/** Whom the customer has chosen, and how to reach them. */
export function ProviderCard({ job: { id, contractor }, actions }: ProviderCardProps) {
  if (!contractor) return null;
  const phone = contractor.phone || contractor.user?.phone;
  return (
    <JobCard title="YOUR PROVIDER">
      <View style={styles.texts}>
        <Words kind="cardTitle">{providerName(contractor, 'Verified provider')}</Words>
        <Words kind="note">{ratingLine(contractor)}</Words>
      </View>
      <SideBySide>
        {phone ? (
          <Button
            variant="outline"
            label="CALL"
            onPress={() => openOrTell(phoneAddress(phone), { title: 'Call your provider', message: phone })}
          />
        ) : null}
        <Button
          variant="outline"
          label="MESSAGE"
          loading={actions.isDoing('chat')}
          disabled={actions.busy}
          onPress={() =>
            actions.run('chat', () => openChat(() => getOrCreateServiceJobRoom(id)), {
              failure: 'Could not open the provider conversation.',
            })
          }
        />
      </SideBySide>
    </JobCard>
  );
}

const styles = StyleSheet.create({ texts: { gap: 4 } });
