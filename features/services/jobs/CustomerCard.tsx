import { View } from 'react-native';
import { mailAddress, phoneAddress } from '@/core/contactAddresses';
import type { PageActions } from '@/core/loading/usePageActions';
import { openOrTell } from '@/core/openOrTell';
import { fullName } from '@/core/session/accountMapping';
import { getOrCreateServiceJobRoom } from '@/data/chat/chatApi';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { openChat } from '@/navigation/openListingChat';
import { Button } from '@/ui/Button';
import { TextLink } from '@/ui/TextLink';
import { TitledCard } from '@/ui/TitledCard';
import { Words } from '@/ui/Words';

interface CustomerCardProps {
  job: ServiceJob;
  actions: PageActions;
}

/** How to reach whoever has ordered the work. */
export function CustomerCard({ job: { id, customer }, actions }: CustomerCardProps) {
  if (!customer) return null;
  const { phone, email } = customer;
  return (
    <TitledCard title="Customer">
      <Words kind="cardTitle">{fullName(customer) || 'Customer'}</Words>
      <View>
        {phone ? (
          <TextLink
            label={phone}
            onPress={() => openOrTell(phoneAddress(phone), { title: 'Call the customer', message: phone })}
          />
        ) : null}
        {email ? (
          <TextLink
            label={email}
            onPress={() => openOrTell(mailAddress(email), { title: 'Write to the customer', message: email })}
          />
        ) : null}
      </View>
      <Button
        fullWidth
        variant="outline"
        label="MESSAGE CUSTOMER"
        icon="chatbubble-outline"
        loading={actions.isDoing('chat')}
        disabled={actions.busy}
        onPress={() =>
          actions.run('chat', () => openChat(() => getOrCreateServiceJobRoom(id)), {
            failure: 'Could not open the job conversation.',
          })
        }
      />
    </TitledCard>
  );
}
