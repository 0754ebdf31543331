/*
 * Shows a job's customer with links to call or email them and a button that opens the job's chat.
 * The chat room is fetched or created only when the button is pressed, as an action of the page.
 */
import { View } from 'react-native';
import { mailtoUrl, telUrl } from '@/core/contactUrls';
import type { PageActions } from '@/core/loading/usePageActions';
import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import { getFullName } from '@/core/session/accountMapping';
import { getOrCreateServiceJobRoom } from '@/data/chat/chatApi';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { openChat } from '@/navigation/openChat';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { TextLink } from '@/ui/TextLink';
import { TitledCard } from '@/ui/TitledCard';

interface CustomerCardProps {
  job: ServiceJob;
  /**
   * Shared with the rest of the page: the button is disabled while any of these actions runs, but
   * shows its spinner only for `chat`.
   */
  actions: PageActions;
}

export function CustomerCard({ job: { id, customer }, actions }: CustomerCardProps) {
  // A job may come without customer details, and then there is no card at all.
  if (!customer) return null;
  // Each is optional, and its link is left out when it is empty. The number or address is also
  // handed to `openUrlOrAlert` as the message text.
  const { phone, email } = customer;
  return (
    <TitledCard title="Customer">
      <AppText kind="cardTitle">{getFullName(customer) || 'Customer'}</AppText>
      <View>
        {phone ? (
          <TextLink
            label={phone}
            onPress={() => openUrlOrAlert(telUrl(phone), { title: 'Call the customer', message: phone })}
          />
        ) : null}
        {email ? (
          <TextLink
            label={email}
            onPress={() => openUrlOrAlert(mailtoUrl(email), { title: 'Email the customer', message: email })}
          />
        ) : null}
      </View>
      <Button
        fullWidth
        variant="outline"
        label="MESSAGE CUSTOMER"
        icon="chatbubble-outline"
        loading={actions.isRunning('chat')}
        disabled={actions.busy}
        onPress={() =>
          actions.run('chat', () => openChat(() => getOrCreateServiceJobRoom(id)), {
            errorMessage: 'Could not open the job conversation.',
          })
        }
      />
    </TitledCard>
  );
}
