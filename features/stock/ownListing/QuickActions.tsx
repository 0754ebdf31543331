/*
 * Shows a set of actions as pressable cards with an icon, a label and a note. The caller decides
 * which actions exist and what they do; nothing is stored here.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import type { Tone } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import type { IconName } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { RoundIcon } from '@/ui/RoundIcon';
import { SideBySide } from '@/ui/SideBySide';

interface QuickAction {
  icon: IconName;
  tone: Tone;
  label: string;
  note: string;
  disabled?: boolean;
  onPress: () => void;
}

/**
 * The label is also the React key, so labels must differ within `actions`. A screen reader gets
 * the label and note as one name: "Boost" with "7 days" reads "Boost. 7 days".
 */
export const QuickActions = ({ actions }: { actions: readonly QuickAction[] }) => (
  <SideBySide minWidth={130}>
    {actions.map(({ icon, tone, label, note, disabled = false, onPress }) => (
      <Pressable
        key={label}
        role="button"
        aria-label={`${label}. ${note}`}
        disabled={disabled}
        onPress={onPress}
        style={[styles.action, disabled && styles.disabled]}
      >
        <Card padded style={styles.card}>
          <RoundIcon icon={icon} tone={tone} size={40} />
          <View style={styles.texts}>
            <AppText kind="rowTitle">{label}</AppText>
            <AppText kind="fact">{note}</AppText>
          </View>
        </Card>
      </Pressable>
    ))}
  </SideBySide>
);

/**
 * `action` and `card` both grow, so the card fills the space that its pressable gets.
 */
const styles = StyleSheet.create({
  action: { flexGrow: 1 },
  disabled: { opacity: 0.45 },
  card: { flexGrow: 1, gap: 12 },
  texts: { gap: 4 },
});
