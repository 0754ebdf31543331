/*
 * Shows a guest's enquiry about a listing, with a link to the vehicle and buttons to answer by
 * email or phone. The buttons open other apps through a shared helper, which gives a message if
 * that fails.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { telUrl } from '@/core/contactUrls';
import { formatTimestamp } from '@/core/formats';
import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { ListRow } from '@/ui/ListRow';
import { RowsCard } from '@/ui/RowsCard';
import { SideBySide } from '@/ui/SideBySide';
import { type GuestEnquiry, replyMailtoUrl } from './guestEnquiries';

/**
 * The alert can refer to the details on the card because they are shown there as selectable text,
 * so the user can copy them.
 */
const openContactUrl = (url: string) =>
  openUrlOrAlert(url, {
    title: 'Could not open your email or phone app.',
    message: 'Use the contact details shown here.',
  });

/**
 * The phone number is optional: without one, its line and the call button are left out, and
 * replying by email remains. The time shown is when the email address was confirmed.
 */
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
          <AppText kind="cardTitle">{fullName}</AppText>
          <AppText kind="fact">{`Email confirmed · ${formatTimestamp(verifiedAt)}`}</AppText>
        </View>
        <AppText selectable>{message}</AppText>
        <AppText kind="note" selectable>
          {[email, phone].filter(Boolean).join('\n')}
        </AppText>
        <SideBySide minWidth={140}>
          <ReplyButton label="Reply by email" onPress={() => openContactUrl(replyMailtoUrl(enquiry))} />
          {phone ? <ReplyButton label="Call buyer" onPress={() => openContactUrl(telUrl(phone))} /> : null}
        </SideBySide>
      </View>
    </RowsCard>
  );
}

/**
 * Keeps the two reply buttons alike. Its props accept only a label and a handler, so callers can't
 * change the style.
 */
const ReplyButton = (props: { label: string; onPress: () => void }) => (
  <Button size="sm" fullWidth variant="outline" {...props} />
);

const styles = StyleSheet.create({ enquiry: { gap: 12, paddingVertical: 16 }, buyer: { gap: 4 } });
