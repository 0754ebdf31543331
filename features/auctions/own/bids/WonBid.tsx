/*
 * Shows the next steps for a won bid: paying the buyer fee or, once it is paid, chatting with the
 * seller, with a call button beside either. The caller must render it only for a winning row, as
 * nothing here checks that.
 */
import { StyleSheet, View } from 'react-native';
import { BUYER_FEE } from '@/data/auctions/buyerFee';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import type { BuyerBidRow } from './bidRows';
import type { BidActions } from './useBidActions';

export function WonBid({ row, actions }: { row: BuyerBidRow; actions: BidActions }) {
  const { isChecking, mayPayFee } = actions.permissions;
  // The fee button has three states. During the permission check it shows the fee and a spinner,
  // with permission it can be pressed, and otherwise it is disabled and names the roles that can
  // pay. Calling stays possible before payment, because the call handler itself explains a locked
  // number.
  return (
    <View style={styles.row}>
      {row.buyerFeePaid ? (
        <Button
          size="sm"
          variant="outline"
          label="CHAT WITH SELLER"
          icon="chatbubble-outline"
          loading={actions.isChatting(row.id)}
          onPress={() => actions.handleChatWithSeller(row)}
          style={styles.action}
        />
      ) : (
        <Button
          size="sm"
          label={mayPayFee || isChecking ? `PAY BUYER FEE · £${BUYER_FEE}` : 'OWNER / ADMIN / FINANCE TO PAY'}
          icon="lock-closed-outline"
          loading={isChecking}
          disabled={!mayPayFee}
          onPress={() => actions.handlePayFee(row)}
          style={styles.action}
        />
      )}
      <IconButton
        accessibilityLabel="Call seller"
        disabled={actions.isCalling(row.id)}
        onPress={() => actions.handleCallSeller(row)}
        icon={<Ionicons name="call-outline" size={20} color={Colors.textPrimary} />}
        style={styles.call}
      />
    </View>
  );
}

/**
 * The main button takes the width that the fixed 48-point call button leaves.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  action: { flex: 1 },
  call: {
    width: 48,
    height: 48,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    borderRadius: Radius.chip,
  },
});
