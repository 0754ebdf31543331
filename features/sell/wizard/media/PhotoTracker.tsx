import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { countOf } from '@/core/formats';
import { MAX_PHOTOS, photoMinimum } from '@/features/sell/wizard/form/photos';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import { createListingPhotos } from './listingPhotos';

/** How many photos there are, and how many it takes. */
export function PhotoTracker({ count }: { count: number }) {
  const minimum = useSellForm(photoMinimum);
  const uploading = useStore(useSellWizard().part(createListingPhotos), ({ uploads }) =>
    uploads.reduce((sum, { hasFailed }) => sum + (hasFailed ? 0 : 1), 0),
  );
  const missing = minimum - count;
  // Those that are on their way are as good as there.
  const lacking = missing - uploading;
  const warn = lacking > 0 ? styles.warning : null;
  return (
    <Card padded style={styles.card}>
      <View style={styles.header}>
        <Ionicons name="camera-outline" size={20} color={Colors.textMuted} />
        <Words kind="cardTitle" aria-level={2} style={styles.title}>
          Photo Tracker
        </Words>
        {uploading > 0 ? <Words kind="fact">{`${uploading} uploading…`}</Words> : null}
        <Words kind="tableFigure" style={warn}>
          {missing > 0 ? `${count} / ${minimum} MINIMUM` : `${count} / ${MAX_PHOTOS}`}
        </Words>
      </View>
      <View style={styles.bar}>
        <View style={[styles.filled, { width: `${Math.min((count / MAX_PHOTOS) * 100, 100)}%` }]} />
      </View>
      <Words kind="note" style={warn}>
        {lacking > 0
          ? `Add ${countOf(lacking, 'more photo')} to continue — listings need ${minimum} to publish.`
          : 'Aim for at least 20 photos. Cars with 20+ photos sell on average 40% faster.'}
      </Words>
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
