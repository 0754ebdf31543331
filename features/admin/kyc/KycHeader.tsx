/*
 * Shows the applicant's company, owner, email and review status as a single button. Whether the
 * application is unfolded is up to the parent: `isOpen` sets the chevron and the expanded state
 * for screen readers, and a press is only reported.
 */
import { StyleSheet, View } from 'react-native';
import { Badge } from '@/ui/Badge';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Words } from '@/ui/Words';
import type { PendingKyc } from './kycReviewRules';

interface KycHeaderProps {
  kyc: PendingKyc;
  isOpen: boolean;
  onPress: () => void;
}

/** Who applies. A press unfolds the application. */
export function KycHeader({ kyc, isOpen, onPress }: KycHeaderProps) {
  // 'REJECTED' means that the dealer still has to fix something. Any other status gets the
  // "Pending Review" badge.
  const { dealerProfile, representativeName, status } = kyc;
  // `||` also replaces an empty company name, which would leave the button without an accessible
  // name.
  const name = dealerProfile?.companyName || 'Unknown Dealership';
  return (
    <Pressable role="button" aria-label={name} aria-expanded={isOpen} onPress={onPress} style={styles.header}>
      <View style={styles.texts}>
        <Words kind="cardTitle" role="none">
          {name}
        </Words>
        <Words kind="fact">{`Owner: ${representativeName || '—'}`}</Words>
        <Words kind="fact">{`Email: ${dealerProfile?.user?.email || 'No email'}`}</Words>
        <Badge kind={status === 'REJECTED' ? 'dark' : 'featured'}>
          {status === 'REJECTED' ? 'Rejected — Awaiting Fix' : 'Pending Review'}
        </Badge>
      </View>
      <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={20} color={Colors.textMuted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 6 },
});
