import { StyleSheet, View } from 'react-native';
import type { CarListing } from '@/data/listings/carListing';
import { offerLabel, whyNoOffer } from '@/data/offers/offerRules';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import { OfferSheet } from './OfferSheet';
import type { OwnOffer } from './useOwnOffer';

interface OfferActionProps {
  vehicle: CarListing;
  offer: OwnOffer;
}

/** The page's main button, and the sheet that it opens. */
export function OfferAction({ vehicle, offer }: OfferActionProps) {
  const obstacle = whyNoOffer(vehicle);
  return (
    <>
      {obstacle ? (
        <View style={styles.obstacle}>
          <Words kind="rowTitle" style={styles.reason}>
            {obstacle}
          </Words>
        </View>
      ) : (
        <Button
          fullWidth
          label={offerLabel(offer.status)}
          icon={<Ionicons name="arrow-forward" size={18} color={Colors.onAccent} />}
          onPress={offer.begin}
        />
      )}
      <OfferSheet key={offer.sheet.number} vehicle={vehicle} offer={offer} />
    </>
  );
}

const styles = StyleSheet.create({
  obstacle: {
    minHeight: 52,
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: Radius.inline,
    backgroundColor: Colors.bgSurface,
  },
  reason: { textAlign: 'center', color: Colors.textMuted },
});
