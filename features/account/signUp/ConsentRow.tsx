/*
 * Shows the consent to the terms and the privacy policy as a checkbox beside a sentence with two
 * links. The parent owns the value and opens both documents. A press on the box or on the row
 * around it reports the opposite of the current value.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';

interface ConsentRowProps {
  value: boolean;
  onChange: (value: boolean) => void;
  onOpenTerms: () => void;
  onOpenPrivacy: () => void;
}

/**
 * As the innermost pressable, a link takes the press for itself, so opening a document does not
 * change the consent. The touch area grows only up and down, because other words of the sentence
 * stand directly to its sides.
 */
const Link = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Pressable role="link" aria-label={label} onPress={onPress} hitSlop={{ top: 12, bottom: 12 }}>
    <AppText kind="link">{label}</AppText>
  </Pressable>
);

/** Pressing anywhere in the row toggles the checkbox, except on the two links. */
export function ConsentRow({ value, onChange, onOpenTerms, onOpenPrivacy }: ConsentRowProps) {
  const toggle = () => onChange(!value);
  // The outer row is only a larger target for touch. It is hidden from screen readers and from
  // keyboard focus, since as an accessible element it would swallow the checkbox and the links
  // inside it.
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={toggle} style={styles.row}>
      <Pressable
        role="checkbox"
        aria-checked={value}
        aria-label="I agree to the Terms and Privacy Policy."
        onPress={toggle}
        hitSlop={10}
        style={[styles.box, value && styles.ticked]}
      >
        {value ? <Ionicons name="checkmark" size={16} color={Colors.onAccent} /> : null}
      </Pressable>
      <View style={styles.sentence}>
        <AppText>I agree to the </AppText>
        <Link label="Terms" onPress={onOpenTerms} />
        <AppText> and </AppText>
        <Link label="Privacy Policy" onPress={onOpenPrivacy} />
        <AppText>.</AppText>
      </View>
    </Pressable>
  );
}

/**
 * The box of 24 with a `hitSlop` of 10 on both sides comes to 44, which is also the minimum height
 * of the row.
 */
const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12 },
  box: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: Colors.borderStrong,
    borderRadius: 6,
    backgroundColor: Colors.bgCard,
  },
  ticked: { borderColor: Colors.accent, backgroundColor: Colors.accent },
  sentence: { flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
});
