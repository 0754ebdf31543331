/*
 * Shows a seller the enquiries from buyers without an account, with a button that loads them
 * again. A single `useLoad` supplies the list, its loading and error states, and the button.
 */
import { useLoad } from '@/core/loading/useLoad';
import { ListPage } from '@/navigation/layouts/ListPage';
import { Button } from '@/ui/Button';
import { EnquiryCard } from './enquiries/EnquiryCard';
import { getGuestEnquiries } from './enquiries/guestEnquiries';

export function GuestEnquiriesScreen() {
  // The list gets an empty array until `data` arrives. While a load is running, `busy` disables
  // the button, so a second tap can't start another one.
  const load = useLoad(getGuestEnquiries, { fallbackMessage: 'Could not load enquiries.' });
  return (
    <ListPage
      cards
      title="Guest vehicle enquiries"
      subtitle="Buyers can contact you without creating an account. Their email address is confirmed before the enquiry arrives. Reply by email or phone. Showing your latest 100 enquiries from the last 90 days."
      load={load}
      items={load.data ?? []}
      keyExtractor={({ id }) => id}
      renderRow={(enquiry) => <EnquiryCard enquiry={enquiry} />}
      header={
        <Button
          size="sm"
          variant="outline"
          label={load.busy ? 'Loading…' : 'Refresh enquiries'}
          disabled={load.busy}
          onPress={load.refresh}
        />
      }
      empty={{
        icon: 'mail-outline',
        title: 'No confirmed guest enquiries yet.',
        subtitle: 'Signed-in conversations remain in Messages.',
      }}
    />
  );
}
