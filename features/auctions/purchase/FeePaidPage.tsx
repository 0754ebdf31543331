/*
 * Confirms that the buyer fee is paid and leads on to the handover. The vehicle card opens the
 * auction, the form below rates the seller, and the buttons at the end request a cancellation or
 * go home. The page loads nothing about the win itself; it relies on the caller to show it only
 * after the payment.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { FormScrollView } from '@/ui/FormScrollView';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import type { Win } from './auctionCompleteRules';
import { PurchaseHeader } from './PurchaseHeader';
import { SellerRatingForm } from './SellerRatingForm';
import { VehiclePhoto } from './VehiclePhoto';

interface FeePaidPageProps {
  /**
   * Supplies two different ids: `auctionId` opens the auction, while `listingId` ties the rating
   * to the listing.
   */
  win: Win;
  /** For dealership members, missing until the permission `MANAGE_OFFERS` is confirmed. */
  onCancelSale?: () => void;
}

/**
 * Without `onCancelSale` the cancellation button is left out altogether rather than disabled, so
 * the way home is then the only button at the end.
 */
export function FeePaidPage({ win, onCancelSale }: FeePaidPageProps) {
  const navigation = useNavigation();
  // Placed after `styles.content` in the style array, so it replaces the bottom part of that
  // padding of 20 while the other sides keep it.
  const paddingBottom = usePageBottomPadding();
  // The row that opens the auction is disabled when the win has no `auctionId`, since the route
  // would have nothing to open. The photo lies outside the row, so pressing it doesn't navigate.
  return (
    <>
      <PurchaseHeader isFinal eyebrow="PAYMENT COMPLETE" title="Buyer fee paid" />
      <FormScrollView contentContainerStyle={[styles.content, { paddingBottom }]}>
        <Card>
          <VehiclePhoto uri={win.image} />
          {/* After the payment, the auction page shows the seller's contact details. */}
          <Pressable
            role="button"
            aria-label={`${win.title}. Open the auction to reach the seller`}
            disabled={!win.auctionId}
            onPress={() => navigation.navigate('AuctionDeepLink', { auctionId: win.auctionId })}
            style={styles.row}
          >
            <View style={styles.texts}>
              <AppText kind="cardTitle" numberOfLines={2}>
                {win.title}
              </AppText>
              <View style={styles.state}>
                <Ionicons name="checkmark-circle" size={18} color={Colors.success} />
                <AppText kind="note" style={styles.paid}>
                  Fee paid · Handover to be arranged
                </AppText>
              </View>
            </View>
            <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} />
          </Pressable>
        </Card>
        <SellerRatingForm listingId={win.listingId} />
        <View style={styles.actions}>
          {onCancelSale ? (
            <Button fullWidth variant="outline" label="Request Sale Cancellation" onPress={onCancelSale} />
          ) : null}
          <Button fullWidth label="BACK TO HOME" onPress={() => navigation.navigate('Tabs')} />
        </View>
      </FormScrollView>
    </>
  );
}

/**
 * `flex: 1` on the texts makes a long title wrap within the row instead of pushing the chevron off
 * its edge.
 */
const styles = StyleSheet.create({
  content: { gap: 20, padding: 20 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  texts: { flex: 1, gap: 8 },
  state: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  paid: { flex: 1, color: Colors.successLight },
  actions: { gap: 12 },
});
