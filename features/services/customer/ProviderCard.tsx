/*
 * Shows the chosen provider's name and rating, with ways to call or message them. Calling hands a
 * phone link to the device, while messaging gets or creates the job's chat room and opens it
 * through the page's shared `actions`. Nothing is rendered until the job has a contractor.
 */
import { StyleSheet, View } from 'react-native';
import { telUrl } from '@/core/contactUrls';
import type { PageActions } from '@/core/loading/usePageActions';
import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import { getOrCreateServiceJobRoom } from '@/data/chat/chatApi';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { formatProviderRating, getProviderName } from '@/features/services/jobs/jobTexts';
import { openChat } from '@/navigation/openChat';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { SideBySide } from '@/ui/SideBySide';
import { TitledCard } from '@/ui/TitledCard';

interface ProviderCardProps {
  job: ServiceJob;
  actions: PageActions;
}

export function ProviderCard({ job: { id, contractor }, actions }: ProviderCardProps) {
  if (!contractor) return null;
  // Uses `||` and not `??`, so an empty business number also falls back to the number of the
  // contractor's user account. With neither, the call button is left out and messaging remains.
  const phone = contractor.phone || contractor.user?.phone;
  // The number is also passed as the alert's message, so the customer can still read it if the
  // link can't be opened. The chat room is requested only when the button is pressed, not when the
  // card is shown.
  return (
    <TitledCard title="YOUR PROVIDER">
      <View style={styles.texts}>
        <AppText kind="cardTitle">{getProviderName(contractor, 'Verified provider')}</AppText>
        <AppText kind="note">{formatProviderRating(contractor)}</AppText>
      </View>
      <SideBySide>
        {phone ? (
          <Button
            variant="outline"
            label="CALL"
            onPress={() => openUrlOrAlert(telUrl(phone), { title: 'Call your provider', message: phone })}
          />
        ) : null}
        <Button
          variant="outline"
          label="MESSAGE"
          loading={actions.isRunning('chat')}
          disabled={actions.busy}
          onPress={() =>
            actions.run('chat', () => openChat(() => getOrCreateServiceJobRoom(id)), {
              errorMessage: 'Could not open the provider conversation.',
            })
          }
        />
      </SideBySide>
    </TitledCard>
  );
}

const styles = StyleSheet.create({ texts: { gap: 4 } });
