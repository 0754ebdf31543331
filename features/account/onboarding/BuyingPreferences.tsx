/*
 * Lets a person pick body types, fuel types and one budget from rows of chips. The parent owns the
 * choices: each press builds a new `UserPreferences` object and passes it to `onChange`, and the
 * chips change once it comes back as `value`. All three groups share one chip component that knows
 * only labels, so the budget is translated between its amount and its label here.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { FieldLabel } from '@/ui/FieldLabel';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import {
  ONBOARDING_BODY_TYPES,
  ONBOARDING_BUDGETS,
  ONBOARDING_FUEL_TYPES,
  type UserPreferences,
} from './preferenceChoices';

interface BuyingPreferencesProps {
  value: UserPreferences;
  onChange: (value: UserPreferences) => void;
}

/**
 * Returns a new array and leaves the old one as it was, since that one belongs to the parent's
 * state. With "A" chosen, pressing "B" gives "A", "B", and pressing "A" then leaves "B". New
 * labels go to the end, so the order is that of the presses.
 */
const toggleLabel = (chosen: string[], label: string) =>
  chosen.includes(label) ? chosen.filter((other) => other !== label) : [...chosen, label];

export function BuyingPreferences({ value, onChange }: BuyingPreferencesProps) {
  const { bodyTypes, fuelTypes, maxBudget } = value;
  // Preferences store the amount, not the label. An amount that matches no row gives undefined,
  // and then no budget chip is marked.
  const budget = ONBOARDING_BUDGETS.find((row) => row.maxBudget === maxBudget)?.label;

  function chooseBudget(label: string) {
    // Pressing the chosen budget again finds no row on purpose, which clears `maxBudget`. Any
    // other label replaces the former budget, so at most one is chosen.
    const row = label === budget ? undefined : ONBOARDING_BUDGETS.find((other) => other.label === label);
    onChange({ ...value, maxBudget: row?.maxBudget });
  }

  return (
    <View style={styles.preferences}>
      <AppText>Optional: tell us what you are interested in so we can personalise your browsing.</AppText>
      <Chips
        title="BODY TYPES"
        labels={ONBOARDING_BODY_TYPES}
        chosen={bodyTypes}
        onPress={(label) => onChange({ ...value, bodyTypes: toggleLabel(bodyTypes, label) })}
      />
      <Chips
        title="FUEL TYPE"
        labels={ONBOARDING_FUEL_TYPES}
        chosen={fuelTypes}
        onPress={(label) => onChange({ ...value, fuelTypes: toggleLabel(fuelTypes, label) })}
      />
      <Chips
        title="BUDGET"
        labels={ONBOARDING_BUDGETS.map(({ label }) => label)}
        chosen={budget ? [budget] : []}
        onPress={chooseBudget}
      />
    </View>
  );
}

interface ChipsProps {
  title: string;
  /**
   * Labels must be unique within a group: they are the React keys and also what identifies a chip
   * in `chosen` and `onPress`.
   */
  labels: string[];
  chosen: string[];
  onPress: (label: string) => void;
}

/**
 * Has no rule about how many chips may be chosen. That is up to the caller, which is why the
 * budget arrives as a list of one label or none.
 */
function Chips({ title, labels, chosen, onPress }: ChipsProps) {
  return (
    <View role="group" aria-label={title} style={styles.group}>
      <FieldLabel text={title} />
      <View style={styles.chips}>
        {labels.map((label) => {
          const isChosen = chosen.includes(label);
          return (
            <Pressable
              key={label}
              role="checkbox"
              aria-checked={isChosen}
              aria-label={label}
              onPress={() => onPress(label)}
              style={[styles.chip, isChosen && styles.chosen]}
            >
              <AppText style={isChosen && styles.chosenLabel}>{label}</AppText>
            </Pressable>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  preferences: { gap: 20 },
  group: { gap: 10 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    borderRadius: Radius.pill,
    backgroundColor: Colors.bgCard,
  },
  chosen: { borderColor: Colors.accent, backgroundColor: cardTint(Colors.accentAlpha12) },
  chosenLabel: { color: Colors.errorLight },
});
