/*
 * Edits how a stored profile image is framed (fit, zoom and position) beside a live preview. The
 * framing is parsed from the URL into state, changed by the buttons, and encoded into a URL again
 * on each render. That one derived URL feeds both the preview and the save, so what the user sees
 * is what gets stored. The `fits` and `steppers` tables drive the controls.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import type { Framing } from '@/ui/framing';
import { PresentedProfileImage } from '@/ui/PresentedProfileImage';
import { encodeProfileImagePresentation, parseProfileImagePresentation } from '@/ui/profileImagePresentation';

/**
 * `as const` keeps each `fit` a literal type instead of widening it to `string`, so a choice can
 * be passed to `updateFraming` as it is.
 */
const fits = [
  { fit: 'cover', label: 'Fill frame' },
  { fit: 'contain', label: 'Show full image' },
] as const;

/**
 * Steps and limits are in the units of the field itself. Zoom is a factor, so a `percentFactor` of
 * 100 shows 1.05 as 105%; `x` and `y` are percentages already and use 1.
 */
const steppers = [
  { label: 'Zoom', field: 'zoom', step: 0.05, min: 1, max: 2.5, percentFactor: 100 },
  { label: 'Move left / right', field: 'x', step: 5, min: 0, max: 100, percentFactor: 1 },
  { label: 'Move up / down', field: 'y', step: 5, min: 0, max: 100, percentFactor: 1 },
] as const;

interface ProfileImageAdjustmentProps {
  /** The stored URL. Its fragment may contain a framing. */
  uri: string;
  /**
   * Goes to the parser and to the preview, and is also the fit that "Reset display" returns to.
   */
  fallbackFit?: Framing['fit'];
  /** Saves the URL with the new framing. */
  onSave: (uri: string) => Promise<void>;
  /**
   * Called once `onSave` has resolved; a failed save does not call it.
   */
  onClose: () => void;
}

export function ProfileImageAdjustment({
  uri,
  fallbackFit = 'cover',
  onSave,
  onClose,
}: ProfileImageAdjustmentProps) {
  // The initialiser runs on mount only. If `uri` changes later, the current framing stays and is
  // encoded onto the new URL, so loading another image's own framing takes a remount.
  const [framing, setFraming] = useState<Framing>(() => parseProfileImagePresentation(uri, fallbackFit));
  const saving = useAction({ fallbackMessage: 'Could not save display. Please retry.' });
  const url = encodeProfileImagePresentation(uri, framing);
  // In landscape, the controls are beside the preview: a phone has no room for them below it.
  const { width, height, fontScale } = useWindowDimensions();
  // The preview side is capped at 200 and shrinks on low windows and with larger text, which
  // leaves height for the controls. A window height of 800 gives min(200, 240) = 200 at font scale
  // 1, and 240 / 2 = 120 at font scale 2.
  const size = Math.min(200, (height * 0.3) / fontScale);
  // Merges into the latest state, so changing one field keeps the others even when several updates
  // are batched.
  const updateFraming = (changes: Partial<Framing>) => setFraming((current) => ({ ...current, ...changes }));

  const save = () =>
    saving.run(async () => {
      // The order matters: a rejected `onSave` skips `onClose`, so the editor stays open with the
      // edits intact.
      await onSave(url);
      onClose();
    });

  // "Reset display" changes only the state: centred at 50/50 with zoom 1. Nothing is stored until
  // "Save display" is pressed.
  return (
    <View style={[styles.editor, width > height && styles.row]}>
      <View style={styles.previewColumn}>
        <AppText kind="cardTitle">Visitor preview</AppText>
        <PresentedProfileImage
          uri={url}
          fallbackFit={fallbackFit}
          style={[styles.preview, { width: size, height: size }]}
        />
      </View>
      <ScrollView style={styles.scroller} contentContainerStyle={styles.controls}>
        <AppText kind="note">
          These controls only change the public display. Your original uploaded image is not altered.
        </AppText>
        <View style={styles.pair}>
          {fits.map(({ fit, label }) => {
            // The choice is also put into the accessible label, because the button variant shows
            // it by appearance alone.
            const isChosen = framing.fit === fit;
            return (
              <Button
                key={fit}
                size="sm"
                label={label}
                accessibilityLabel={isChosen ? `${label}, selected` : label}
                variant={isChosen ? 'primary' : 'outline'}
                onPress={() => updateFraming({ fit })}
                style={styles.half}
              />
            );
          })}
        </View>
        {steppers.map(({ label, field, step, min, max, percentFactor }) => {
          // Rounds to two decimals before clamping, since steps of 0.05 leave floating-point
          // residue: 1.1 + 0.05 gives 1.1500000000000001, stored as 1.15. At the upper limit, 2.5
          // + 0.05 becomes 2.55 and is clamped back to 2.5; at `x` = 0 a decrease gives -5 and is
          // clamped to 0.
          const move = (delta: number) => {
            const newValue = Math.round((framing[field] + delta) * 100) / 100;
            updateFraming({ [field]: Math.min(max, Math.max(min, newValue)) });
          };
          // The percentage is rounded again for display, because 1.15 * 100 falls just short of
          // 115 in floating point. The polite live region lets a screen reader announce the new
          // value after a press.
          return (
            <View key={field} style={styles.stepper}>
              <AppText kind="rowTitle" aria-live="polite">
                {`${label}: ${Math.round(framing[field] * percentFactor)}%`}
              </AppText>
              <View style={styles.pair}>
                <Button
                  size="sm"
                  variant="outline"
                  label={`Decrease ${label}`}
                  onPress={() => move(-step)}
                  style={styles.half}
                />
                <Button
                  size="sm"
                  variant="outline"
                  label={`Increase ${label}`}
                  onPress={() => move(step)}
                  style={styles.half}
                />
              </View>
            </View>
          );
        })}
        {saving.error ? <AppText kind="error">{saving.error}</AppText> : null}
        <Button fullWidth label="Save display" loading={saving.busy} onPress={save} />
        <Button
          fullWidth
          variant="outline"
          label="Reset display"
          onPress={() => setFraming({ fit: fallbackFit, x: 50, y: 50, zoom: 1 })}
        />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  editor: { flex: 1, gap: 16 },
  row: { flexDirection: 'row' },
  previewColumn: { alignItems: 'center', gap: 8 },
  scroller: { flex: 1 },
  controls: { gap: 16, paddingBottom: 12 },
  preview: {
    borderRadius: 24,
    backgroundColor: Colors.bgTertiary,
  },
  pair: { flexDirection: 'row', gap: 10 },
  half: { flex: 1 },
  stepper: { gap: 8 },
});
