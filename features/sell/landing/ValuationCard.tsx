/*
 * Draws the valuation form and, once there is a guide, the prices below it. The landing store
 * holds the state: typing calls `edit`, "Analyse" calls `findRegistration` and the main button
 * calls `getGuide`, and the card renders whatever the store then contains. The user can start from
 * a registration or fill in the details by hand.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useFieldFocus } from '@/core/loading/useFieldFocus';
import type { ListingType } from '@/data/listings/apiListing';
import { announce } from '@/platform/announce';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { SideBySide } from '@/ui/SideBySide';
import { TextField, type TextFieldProps } from '@/ui/TextField';
import { PriceGuide } from './PriceGuide';
import type { LandingField, SellLandingStore } from './sellLanding';

interface ValuationCardProps {
  /**
   * Passed through to `PriceGuide`, so it can be called only while a guide is shown.
   */
  landing: SellLandingStore;
  onStart: (listingType: ListingType) => void;
}

export function ValuationCard({ landing, onStart }: ValuationCardProps) {
  // Subscribes to the whole state, because each typed character changes `fields` and the inputs
  // are controlled. `busy` names the running action: `'lookup'` or `'valuation'` puts the spinner
  // on its own button, and either one disables both buttons.
  const { fields, guide, busy, message } = useStore(landing);
  // The names follow the order of the fields on screen. The registration isn't among them;
  // submitting it starts the lookup instead.
  const { getFieldProps } = useFieldFocus(['mileage', 'make', 'model', 'year'] as const);

  // The error text alone may go unnoticed with a screen reader, so it is also announced. The
  // dependency keeps typing from repeating it, as those renders leave `message` unchanged.
  useEffect(() => {
    if (message) announce(message);
  }, [message]);

  // Binds an input to its field in the store. It leaves out focus handling, which `getFieldProps`
  // adds, so the registration can use it alone.
  const getInputProps = (field: LandingField): Pick<TextFieldProps, 'value' | 'onChangeText'> => ({
    value: fields[field],
    onChangeText: (text) => landing.edit(field, text),
  });

  // The store's actions are passed as bare references, so they must work without `this`. With a
  // guide present, the main button becomes an outline, so that the choices in `PriceGuide` stand
  // out.
  return (
    <Card padded style={styles.card}>
      <View style={styles.heading}>
        <AppText kind="section">FREE CAR VALUATION</AppText>
        <AppText kind="note">Enter your registration or provide vehicle details manually.</AppText>
      </View>
      <SideBySide style={styles.registration}>
        <TextField
          label="Vehicle registration"
          placeholder="AB12 CDE"
          autoCapitalize="characters"
          onSubmitEditing={landing.findRegistration}
          {...getInputProps('vrm')}
        />
        <Button
          variant="outline"
          label="Analyse"
          accessibilityLabel="Analyse registration"
          loading={busy === 'lookup'}
          disabled={busy !== null}
          onPress={landing.findRegistration}
          style={styles.analyse}
        />
      </SideBySide>
      <TextField
        label="Mileage"
        placeholder="e.g. 45000"
        keyboardType="number-pad"
        {...getFieldProps('mileage')}
        {...getInputProps('mileage')}
      />
      <SideBySide>
        <TextField
          label="Make"
          placeholder="e.g. Ford"
          {...getFieldProps('make')}
          {...getInputProps('make')}
        />
        <TextField
          label="Model"
          placeholder="e.g. Focus"
          {...getFieldProps('model')}
          {...getInputProps('model')}
        />
      </SideBySide>
      <TextField
        label="Year"
        placeholder="e.g. 2018"
        keyboardType="number-pad"
        onSubmitEditing={landing.getGuide}
        {...getFieldProps('year')}
        {...getInputProps('year')}
      />
      {message ? <AppText kind="error">{message}</AppText> : null}
      <Button
        fullWidth
        variant={guide ? 'outline' : 'primary'}
        label="Get My Free Valuation"
        icon={
          <Ionicons name="arrow-forward" size={18} color={guide ? Colors.textPrimary : Colors.onAccent} />
        }
        loading={busy === 'valuation'}
        disabled={busy !== null}
        onPress={landing.getGuide}
      />
      <AppText kind="fact">Free valuation · No obligation · Guide only, not a guaranteed offer.</AppText>
      {guide ? <PriceGuide guide={guide} fields={fields} onStart={onStart} /> : null}
    </Card>
  );
}

/**
 * `flex-end` lines the button up with the bottom of the registration input, not with the label
 * above it.
 */
const styles = StyleSheet.create({
  card: { gap: 16 },
  heading: { gap: 4 },
  registration: { alignItems: 'flex-end' },
  // The height of the registration field next to the button.
  analyse: { minHeight: 54 },
});
