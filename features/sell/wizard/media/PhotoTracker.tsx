import { StyleSheet, View } from 'react-native';
import { MAX_PHOTOS, photoMinimum } from '@/features/sell/wizard/form/photos';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';

/** How many photos there are, and how many it takes. */
export function PhotoTracker({ count }: { count: number }) {
  const minimum = useSellForm(photoMinimum);
  const missing = minimum - count;
  const warn = missing > 0 ? styles.warning : null;
  return (
    <Card padded style={styles.card}>
      <View style={styles.header}>
        <Ionicons name="camera-outline" size={20} color={Colors.textMuted} />
        <Words kind="cardTitle" aria-level={2} style={styles.title}>
          Photo Tracker
        </Words>
        <Words kind="tableFigure" style={warn}>
          {missing > 0 ? `${count} / ${minimum} MINIMUM` : `${count} / ${MAX_PHOTOS}`}
        </Words>
      </View>
      <View style={styles.bar}>
        <View style={[styles.filled, { width: `${Math.min((count / MAX_PHOTOS) * 100, 100)}%` }]} />
      </View>
      <Words kind="note" style={warn}>
        {missing > 0
          ? `Add ${missing} more photo${missing === 1 ? '' : 's'} to continue — listings need ${minimum} to publish.`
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
