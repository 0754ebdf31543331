import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { phoneAddress } from '@/core/contactAddresses';
import { ukInstant } from '@/core/formats';
import { openOrTell } from '@/core/openOrTell';
import { Button } from '@/ui/Button';
import { ListRow } from '@/ui/ListRow';
import { RowsCard } from '@/ui/RowsCard';
import { SideBySide } from '@/ui/SideBySide';
import { Words } from '@/ui/Words';
import { type GuestEnquiry, replyAddress } from './guestEnquiries';

const open = (address: string) =>
  openOrTell(address, {
    title: 'Could not open your email or phone app.',
    message: 'Use the contact details shown here.',
  });

/** What a guest asks, and the ways to answer them. */
export function EnquiryCard({ enquiry }: { enquiry: GuestEnquiry }) {
  const navigation = useNavigation();
  const { listing, fullName, verifiedAt, message, email, phone } = enquiry;
  return (
    <RowsCard>
      <ListRow
        title={listing.title}
        onPress={() => navigation.navigate('VehicleDeepLink', { slug: listing.slug })}
      />
      <View style={styles.enquiry}>
        <View style={styles.buyer}>
          <Words kind="cardTitle">{fullName}</Words>
          <Words kind="fact">{`Email confirmed · ${ukInstant(verifiedAt)}`}</Words>
        </View>
        <Words selectable>{message}</Words>
        <Words kind="note" selectable>
          {[email, phone].filter(Boolean).join('\n')}
        </Words>
        <SideBySide least={140}>
          <Way label="Reply by email" onPress={() => open(replyAddress(enquiry))} />
          {phone ? <Way label="Call buyer" onPress={() => open(phoneAddress(phone))} /> : null}
        </SideBySide>
      </View>
    </RowsCard>
  );
}

const Way = (way: { label: string; onPress: () => void }) => (
  <Button size="sm" fullWidth variant="outline" {...way} />
);

const styles = StyleSheet.create({ enquiry: { gap: 12, paddingVertical: 16 }, buyer: { gap: 4 } });
