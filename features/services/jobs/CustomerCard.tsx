import { mailAddress, phoneAddress } from '@/core/contactAddresses';
import { openOrTell } from '@/core/openOrTell';
import { getOrCreateServiceJobRoom } from '@/data/chat/chatApi';
import { personName } from '@/data/services/jobTexts';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { openChat } from '@/navigation/openListingChat';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { TextLink } from '@/ui/TextLink';
import { Words } from '@/ui/Words';
import { JobCard } from './JobCard';
import type { JobActions } from './useJobActions';

interface CustomerCardProps {
  job: ServiceJob;
  actions: JobActions;
}

/** How to reach whoever has ordered the work. */
export function CustomerCard({ job: { id, customer }, actions }: CustomerCardProps) {
  if (!customer) return null;
  const { phone, email } = customer;
  return (
    <JobCard title="Customer">
      <Words kind="cardTitle">{personName(customer, 'Customer')}</Words>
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
      <Button
        fullWidth
        variant="outline"
        label="MESSAGE CUSTOMER"
        icon={<Ionicons name="chatbubble-outline" size={18} color={Colors.textPrimary} />}
        iconPosition="left"
        loading={actions.isDoing('chat')}
        disabled={actions.busy}
        onPress={() =>
          actions.run('chat', () => openChat(() => getOrCreateServiceJobRoom(id)), {
            failure: 'Could not open the job conversation.',
          })
        }
      />
    </JobCard>
  );
}
