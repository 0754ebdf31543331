/*
 * Lets a new user choose between two account types, shown as cards that act as radio buttons. The
 * parent holds the chosen value, and a press only reports the card's value through `onChange`.
 * Choosing the partner account also shows a note on the verification it needs.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { FieldLabel } from '@/ui/FieldLabel';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { useLargeText } from '@/ui/useLargeText';

/**
 * `value` is what the parent receives, while `label` and `hint` are only for display and for
 * screen readers. The two can differ in wording: `DEALER` appears as “Partner Account”.
 */
const types = [
  {
    value: 'BUYER',
    label: 'Buyer / Seller',
    hint: 'Buy and sell vehicles',
    icon: 'person-outline',
  },
  {
    value: 'DEALER',
    label: 'Partner Account',
    hint: 'Trade vehicles; bidding and services require approval',
    icon: 'business-outline',
  },
] as const;

/**
 * Derived from the list, so it is `'BUYER' | 'DEALER'` now, and a new entry above widens it
 * without a change here.
 */
export type AccountType = (typeof types)[number]['value'];

interface AccountTypeChoiceProps {
  value: AccountType;
  onChange: (value: AccountType) => void;
}

export function AccountTypeChoice({ value, onChange }: AccountTypeChoiceProps) {
  // With large text the cards stand one below the other, as half the width would leave too little
  // room for the hints.
  const isSideBySide = !useLargeText();
  return (
    <View style={styles.choice}>
      <FieldLabel text="I AM A" />
      <View role="radiogroup" aria-label="I am a" style={[styles.cards, isSideBySide && styles.row]}>
        {types.map((type) => {
          // Compared with the parent's value, so a press has no visible effect until the parent
          // passes the new value back.
          const isChosen = type.value === value;
          return (
            <Pressable
              key={type.value}
              role="radio"
              aria-checked={isChosen}
              aria-label={`${type.label}. ${type.hint}`}
              onPress={() => onChange(type.value)}
              style={[styles.card, isSideBySide && styles.half, isChosen && styles.chosen]}
            >
              <Ionicons name={type.icon} size={22} color={isChosen ? Colors.accent : Colors.textMuted} />
              <AppText kind="rowTitle">{type.label}</AppText>
              <AppText kind="note">{type.hint}</AppText>
            </Pressable>
          );
        })}
      </View>
      {value === 'DEALER' ? (
        <AppText kind="note" aria-live="polite">
          Complete business/KYC verification before dealer-auction bidding. Additional service capabilities
          may require separate approval.
        </AppText>
      ) : null}
    </View>
  );
}

/**
 * `chosen` comes after `card` in the style list, so its border and background replace the plain
 * ones.
 */
const styles = StyleSheet.create({
  choice: { gap: 8 },
  cards: { gap: 12 },
  row: { flexDirection: 'row' },
  half: { flex: 1 },
  card: {
    gap: 6,
    padding: 14,
    borderWidth: 1,
    borderColor: Colors.borderSubtle,
    borderRadius: Radius.inline,
    backgroundColor: Colors.bgCard,
  },
  chosen: { borderColor: Colors.accent, backgroundColor: cardTint(Colors.accentAlpha05) },
});
