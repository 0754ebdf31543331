import { StyleSheet, Text, View } from 'react-native';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { FieldLabel } from '@/ui/FieldLabel';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { FontFamily, FontSize, Radius } from '@/ui/tokens';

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

export type AccountType = (typeof types)[number]['value'];

interface AccountTypeChoiceProps {
  value: AccountType;
  onChange: (value: AccountType) => void;
}

export function AccountTypeChoice({ value, onChange }: AccountTypeChoiceProps) {
  return (
    <View style={styles.choice}>
      <FieldLabel text="I AM A" />
      <View role="radiogroup" aria-label="I am a" style={styles.cards}>
        {types.map((type) => {
          const isChosen = type.value === value;
          return (
            <Pressable
              key={type.value}
              role="radio"
              aria-checked={isChosen}
              aria-label={`${type.label}. ${type.hint}`}
              onPress={() => onChange(type.value)}
              style={[styles.card, isChosen && styles.chosen]}
            >
              <Ionicons name={type.icon} size={22} color={isChosen ? Colors.accent : Colors.textMuted} />
              <Text style={styles.name}>{type.label}</Text>
              <Text style={styles.hint}>{type.hint}</Text>
            </Pressable>
          );
        })}
      </View>
      {value === 'DEALER' ? (
        <Text aria-live="polite" style={styles.note}>
          Complete business/KYC verification before dealer-auction bidding. Additional service capabilities
          may require separate approval.
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  choice: { gap: 8 },
  cards: { flexDirection: 'row', gap: 12 },
  card: {
    flex: 1,
    gap: 6,
    padding: 14,
    borderWidth: 1,
    borderColor: Colors.borderSubtle,
    borderRadius: Radius.inline,
    backgroundColor: Colors.bgCard,
  },
  chosen: { borderColor: Colors.accent, backgroundColor: cardTint(Colors.accentAlpha05) },
  name: { fontFamily: FontFamily.semiBold, fontSize: FontSize.base, color: Colors.textPrimary },
  hint: { fontFamily: FontFamily.regular, fontSize: FontSize.sm, lineHeight: 18, color: Colors.textMuted },
  note: {
    fontFamily: FontFamily.regular,
    fontSize: FontSize.sm,
    lineHeight: 19,
    color: Colors.textSecondary,
  },
});
