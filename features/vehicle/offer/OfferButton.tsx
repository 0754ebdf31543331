import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { CarListing } from '@/data/listings/carListing';
import { getNoOfferReason, offerButtonLabel } from '@/data/offers/offerRules';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Radius } from '@/ui/tokens';
import { OfferSheet } from './OfferSheet';
import type { OwnOffer } from './useOwnOffer';

interface OfferButtonProps {
  vehicle: CarListing;
  offer: OwnOffer;
}

/** The minimum window width, divided by the font scale. In narrower windows, the label needs the whole button. */
const MIN_WIDTH_FOR_ARROW = 350;

export function OfferButton({ vehicle, offer }: OfferButtonProps) {
  const noOfferReason = getNoOfferReason(vehicle);
  const { width, fontScale } = useWindowDimensions();
  return (
    <>
      {noOfferReason ? (
        <View style={styles.noOffer}>
          <AppText kind="rowTitle" style={styles.reason}>
            {noOfferReason}
          </AppText>
        </View>
      ) : (
        <Button
          fullWidth
          label={offerButtonLabel(offer.status)}
          icon={width / fontScale < MIN_WIDTH_FOR_ARROW ? undefined : 'arrow-forward'}
          iconPosition="right"
          onPress={offer.openForm}
          style={styles.offer}
        />
      )}
      <OfferSheet key={offer.sheet.openCount} vehicle={vehicle} offer={offer} />
    </>
  );
}

const styles = StyleSheet.create({
  offer: { paddingHorizontal: 12 },
  noOffer: {
    minHeight: 52,
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: Radius.inline,
    backgroundColor: Colors.bgSurface,
  },
  reason: { textAlign: 'center', color: Colors.textMuted },
});
