import type { Ref } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { formatPrice } from '@/core/formats';
import { clampOffer, type OfferRange, toOfferDigits } from '@/data/offers/offerRules';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { FieldLabel } from '@/ui/FieldLabel';
import { IconButton } from '@/ui/IconButton';
import { type IconName, Ionicons } from '@/ui/icons';
import { TextField } from '@/ui/TextField';
import { Radius, TextPresets } from '@/ui/tokens';

const STEP = 500;

interface OfferAmountFieldProps {
  value: string;
  range: OfferRange;
  /** If this is set, the range below the field turns red. The message itself isn't shown. */
  error: string | null;
  onChangeText: (text: string) => void;
  onBlur: () => void;
  ref?: Ref<TextInputInstance>;
}

export function OfferAmountField({ value, range, error, onChangeText, ...input }: OfferAmountFieldProps) {
  const { min, max } = range;
  const amount = Number(value);
  const adjustOffer = (difference: number) => onChangeText(String(clampOffer(amount + difference, range)));
  return (
    <View style={styles.field}>
      <FieldLabel text="YOUR OFFER" />
      <View style={styles.row}>
        <StepButton
          accessibilityLabel="Decrease offer by £500"
          icon="remove"
          disabled={amount <= min}
          onPress={() => adjustOffer(-STEP)}
        />
        <View style={styles.amount}>
          <TextField
            {...input}
            hasHiddenLabel
            label="Your offer amount"
            prefix="£"
            placeholder="0"
            keyboardType="number-pad"
            selectTextOnFocus
            maxFontSizeMultiplier={1.3}
            maxLength={14}
            aria-invalid={error !== null}
            value={value}
            onChangeText={(text) => onChangeText(toOfferDigits(text))}
            style={[styles.figure, error ? styles.invalid : null]}
          />
        </View>
        <StepButton
          accessibilityLabel="Increase offer by £500"
          icon="add"
          disabled={amount >= max}
          onPress={() => adjustOffer(STEP)}
        />
      </View>
      <AppText kind={error ? 'error' : 'note'}>{`Range: ${formatPrice(min)} – ${formatPrice(max)}`}</AppText>
      {amount >= max ? <AppText kind="note">You've reached the asking price</AppText> : null}
      {amount <= min ? (
        <AppText kind="note">{`Minimum offer is ${formatPrice(min)} — 70% of the asking price`}</AppText>
      ) : null}
    </View>
  );
}

interface StepButtonProps {
  accessibilityLabel: string;
  icon: IconName;
  disabled: boolean;
  onPress: () => void;
}

const StepButton = ({ accessibilityLabel, icon, ...button }: StepButtonProps) => (
  <IconButton
    {...button}
    accessibilityLabel={accessibilityLabel}
    icon={<Ionicons name={icon} size={22} color={Colors.textPrimary} />}
    style={styles.step}
  />
);

const styles = StyleSheet.create({
  field: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  amount: { flex: 1 },
  figure: { ...TextPresets.monoFigure, fontSize: 22 },
  invalid: { borderColor: Colors.error },
  step: {
    width: 52,
    minHeight: 54,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    borderRadius: Radius.inline,
  },
});
