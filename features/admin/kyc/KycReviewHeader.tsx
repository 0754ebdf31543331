/*
 * Draws the pressable top row of one KYC application: dealership name, owner, email and a status
 * badge, with a chevron that points up while the application is open. It holds no state, so the
 * row changes only when the parent answers `onPress` with a new `isOpen`.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import type { PendingKyc } from './kycReviewRules';

interface KycReviewHeaderProps {
  kyc: PendingKyc;
  isOpen: boolean;
  onPress: () => void;
}

export function KycReviewHeader({ kyc, isOpen, onPress }: KycReviewHeaderProps) {
  const { dealerProfile, representativeName, status } = kyc;
  // `||` instead of `??` gives an empty company name the same fallback as a missing profile, so
  // the button's accessible label is never empty.
  const name = dealerProfile?.companyName || 'Unknown Dealership';
  return (
    <Pressable role="button" aria-label={name} aria-expanded={isOpen} onPress={onPress} style={styles.header}>
      <View style={styles.texts}>
        <AppText kind="cardTitle" role="none">
          {name}
        </AppText>
        <AppText kind="fact">{`Owner: ${representativeName || '—'}`}</AppText>
        <AppText kind="fact">{`Email: ${dealerProfile?.user?.email || 'No email'}`}</AppText>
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
