import { StyleSheet, Text, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { Elevation, FontFamily, FontSize, Radius } from '@/ui/tokens';
import { TourButton } from './TourButton';

interface Props {
  isSaving: boolean;
  onRetry: () => void;
  onDismiss: () => void;
}

/** Shown if the request to save that the user has completed or skipped the tour has failed. */
export function UnsavedTourCard({ isSaving, onRetry, onDismiss }: Props) {
  return (
    <View role="alert" style={styles.card}>
      <Text style={styles.text}>
        We could not save your tour choice. It may appear again when you sign in.
      </Text>
      <View style={styles.buttons}>
        <TourButton title={isSaving ? 'Saving…' : 'Retry saving'} disabled={isSaving} onPress={onRetry} />
        <TourButton title="Dismiss message" onPress={onDismiss} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    right: 16,
    bottom: 90,
    left: 16,
    padding: 16,
    borderRadius: Radius.card,
    borderWidth: 1,
    borderColor: Colors.glassBorder,
    backgroundColor: Colors.bgPrimary,
    ...Elevation.cardHi,
  },
  text: { color: Colors.textPrimary, fontFamily: FontFamily.medium, fontSize: FontSize.base, lineHeight: 22 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -12, marginBottom: -8 },
});
