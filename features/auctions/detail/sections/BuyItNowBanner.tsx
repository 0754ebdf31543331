import { StyleSheet, View } from 'react-native';
import { useNow } from '@/core/useNow';
import { formatBinWindowRemaining } from '@/features/auctions/detail/timeLeft';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { StatusNote } from '@/ui/StatusNote';

interface BuyItNowBannerProps {
  /** When the seller's time to reply ends. */
  deadline: string | null;
  onClose: () => void;
}

/** Tells all users except the seller that there is a Buy It Now request, which may end the auction early. */
export const BuyItNowBanner = ({ deadline, onClose }: BuyItNowBannerProps) => (
  <View style={styles.banner}>
    <View style={styles.text}>
      <ReviewNote deadline={deadline} />
    </View>
    <IconButton
      accessibilityLabel="Close"
      icon={<Ionicons name="close" size={20} color={Colors.textMuted} />}
      onPress={onClose}
    />
  </View>
);

function ReviewNote({ deadline }: { deadline: string | null }) {
  const now = useNow();
  const left = deadline
    ? ` Response time left: ${formatBinWindowRemaining(Date.parse(deadline) - now)}.`
    : '';
  return (
    <StatusNote
      tone="waiting"
      icon="pricetag-outline"
      text={`A buyer has requested to Buy It Now — seller is reviewing.${left}`}
    />
  );
}

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'center', gap: 4, marginRight: -12 },
  text: { flex: 1 },
});
