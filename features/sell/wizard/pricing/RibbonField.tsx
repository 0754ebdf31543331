/*
 * Edits one optional label in two ways, by preset chips or by free text, and both write to the
 * same `bannerLabel` answer. As the value alone can't tell which way was used, local state
 * remembers whether it belongs in the text input.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Field, type FieldControls } from '@/features/sell/wizard/fields/Field';
import { SL } from '@/features/sell/wizard/fields/SL';
import { SELL_RIBBON_PRESETS } from '@/features/sell/wizard/form/sellOptions';
import { AppText } from '@/ui/AppText';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { TextField } from '@/ui/TextField';

/**
 * Widened to `string`, so that the chips can be compared with text the seller has typed.
 */
const presets = SELL_RIBBON_PRESETS.map((label) => ({ value: label as string, label }));
const isPreset = (text: string) => presets.some(({ value }) => value === text);

export const RibbonField = () => <Field name="bannerLabel">{(field) => <Ribbon {...field} />}</Field>;

/**
 * On mount, a stored preset appears only as a chosen chip, while other text appears in the input.
 */
function Ribbon({ value, onChange, onBlur, error }: FieldControls<string>) {
  // Typed text stays in the input even if it equals a preset: the seller may continue typing.
  const [isCustom, setIsCustom] = useState(!isPreset(value));
  return (
    <View style={styles.field}>
      <SL label="LISTING RIBBON LABEL (optional)" />
      <AppText kind="note">Appears as a coloured tag on your listing card</AppText>
      <ChoiceChips
        label="Listing ribbon label"
        options={presets}
        chosen={value}
        onPress={(preset) => {
          // Empties the text input, even if the same words were typed there before.
          setIsCustom(false);
          onChange(preset === value ? '' : preset);
        }}
      />
      <TextField
        hasHiddenLabel
        label="Your own ribbon label"
        placeholder="Or type your own label…"
        maxLength={40}
        value={isCustom ? value : ''}
        onChangeText={(text) => {
          // Without this, text typed after choosing a preset would reach the form but not appear
          // in the input.
          setIsCustom(true);
          onChange(text);
        }}
        onBlur={onBlur}
        error={error}
      />
    </View>
  );
}

const styles = StyleSheet.create({ field: { gap: 8 } });
