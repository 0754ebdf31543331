/*
 * Tells the seller how many photos the listing has and how many it still needs. The number of
 * added photos comes in as a prop, the minimum comes from the form and the running uploads from
 * the photo store. Two differences follow from these: one ignores uploads and picks the figure,
 * the other includes them and decides on the warning.
 */
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { pluralize } from '@/core/formats';
import { getMinPhotos, MAX_PHOTOS } from '@/features/sell/wizard/form/photos';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import { createListingPhotoStore } from './listingPhotoStore';

export function PhotoTracker({ count }: { count: number }) {
  const minPhotos = useSellForm(getMinPhotos);
  // Failed uploads are left out, because they won't become photos unless the seller retries them.
  // The selector returns a number, so progress updates that leave the sum unchanged cause no
  // render here.
  const uploading = useStore(useSellWizard().getStore(createListingPhotoStore), ({ uploads }) =>
    uploads.reduce((sum, { hasFailed }) => sum + (hasFailed ? 0 : 1), 0),
  );
  // With a minimum of 10, 6 added and 4 uploading, `missing` is 4 and `stillNeeded` is 0: the
  // figure stays "6 / 10 MINIMUM", but without a warning. If one upload fails, `stillNeeded`
  // becomes 1 and the warning appears.
  const missing = minPhotos - count;
  // Photos that are still uploading count too.
  const stillNeeded = missing - uploading;
  const warningStyle = stillNeeded > 0 ? styles.warning : null;
  return (
    <Card padded style={styles.card}>
      <View style={styles.header}>
        <Ionicons name="camera-outline" size={20} color={Colors.textMuted} />
        <AppText kind="cardTitle" aria-level={2} style={styles.title}>
          Photo Tracker
        </AppText>
        {uploading > 0 ? <AppText kind="fact">{`${uploading} uploading…`}</AppText> : null}
        <AppText kind="tableFigure" style={warningStyle}>
          {missing > 0 ? `${count} / ${minPhotos} MINIMUM` : `${count} / ${MAX_PHOTOS}`}
        </AppText>
      </View>
      <View style={styles.bar}>
        <View style={[styles.filled, { width: `${Math.min((count / MAX_PHOTOS) * 100, 100)}%` }]} />
      </View>
      <AppText kind="note" style={warningStyle}>
        {stillNeeded > 0
          ? `Add ${pluralize(stillNeeded, 'more photo')} to continue — listings need ${minPhotos} to publish.`
          : 'Aim for at least 20 photos. Cars with 20+ photos sell on average 40% faster.'}
      </AppText>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  header: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10 },
  title: { flexGrow: 1 },
  warning: { color: Colors.warning },
  bar: { height: 4, borderRadius: Radius.pill, overflow: 'hidden', backgroundColor: Colors.bgSurface },
  filled: { height: '100%', borderRadius: Radius.pill, backgroundColor: Colors.accent },
});
