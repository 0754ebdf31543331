/*
 * Takes the place of the messages while the winner of an auction still owes the buyer fee. It
 * explains the fee and leads to the purchase flow, and a second button reloads the room after
 * payment. Nothing here decides whether the fee is paid: the page goes away when the conversation
 * page no longer finds this user to be the debtor.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { BUYER_FEE } from '@/data/auctions/buyerFee';
import type { ChatRoom } from '@/data/chat/chatApi';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { FormScrollView } from '@/ui/FormScrollView';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import { getDisplayName } from './roomRules';

/**
 * These amounts are plain text: £100 and £25 make up the £125 named in the heading, the paragraph
 * and the button. The purchase flow gets BUYER_FEE instead, so a changed fee has to be changed in
 * both.
 */
const terms = [
  '£100 is released to the seller as a completion bonus.',
  '£25 covers the Velostra platform fee.',
  'The agreed hammer price is settled directly with the seller at handover.',
];

export function BuyerFeeLock({ room, onRefresh }: { room: ChatRoom; onRefresh: () => void }) {
  const navigation = useNavigation();
  const { listing, otherUser } = room;

  function handlePayDeposit() {
    // A room may have no listing, and then there is nothing to pay for and the press does nothing.
    if (!listing) return;
    // The sale price is 0 because just the fee is charged here; as the terms say, the hammer price
    // is settled with the seller. The auction id stays undefined for a listing without an auction.
    navigation.navigate('PurchaseFlow', {
      listingId: listing.id,
      salePrice: 0,
      buyerFee: BUYER_FEE,
      listingTitle: listing.title,
      listingImage: listing.images[0],
      sellerName: getDisplayName(otherUser),
      paymentType: 'COMMISSION',
      auctionId: listing.auction?.id,
    });
  }

  return (
    <FormScrollView contentContainerStyle={styles.lock}>
      <Ionicons name="trophy" size={44} color={Colors.warning} />
      <AppText kind="section" style={styles.centred}>
        £125 Buyer Fee Due
      </AppText>
      <AppText style={styles.centred}>
        You won this auction! To unlock chat with the seller and secure the vehicle, you must pay the £125
        buyer fee.
      </AppText>
      <View style={styles.terms}>
        {terms.map((term) => (
          <AppText key={term} kind="note" style={styles.term}>
            • {term}
          </AppText>
        ))}
      </View>
      <Button fullWidth label="PAY £125 VIA STRIPE" onPress={handlePayDeposit} />
      <Button fullWidth variant="ghost" label="I've paid, refresh chat" onPress={onRefresh} />
    </FormScrollView>
  );
}

const styles = StyleSheet.create({
  lock: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 24 },
  centred: { textAlign: 'center' },
  terms: {
    alignSelf: 'stretch',
    gap: 8,
    marginVertical: 4,
    padding: 14,
    borderRadius: Radius.inline,
    backgroundColor: cardTint(Colors.warningAlpha12),
  },
  term: { color: Colors.textPrimary },
});
