import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { type TextInputInstance, View } from 'react-native';
import { getChangedFields } from '@/core/getChangedFields';
import { useAction } from '@/core/loading/useAction';
import { alert } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { SwitchRow } from '@/ui/SwitchRow';
import { TextField } from '@/ui/TextField';
import { TextLink } from '@/ui/TextLink';
import { isSoleTrader, toDealerProfile, toDealershipForm } from './accountForm';
import { ImageRow } from './ImageRow';
import { SectionHeader } from './SectionHeader';
import { saveDealerProfile, weekdays } from './settingsApi';
import { settingsStyles } from './settingsStyles';
import type { AccountImages } from './useAccountImages';
import type { SettingsAccountState } from './useSettingsAccount';

interface DealershipSectionProps {
  account: SettingsAccountState;
  images: AccountImages;
}

/** Only shown to the dealership's owner. */
export function DealershipSection({ account, images }: DealershipSectionProps) {
  const navigation = useNavigation();
  const { form, savedForm, edit, text, markFieldsSaved, assertUnchanged, dealerProfile, isLoaded, retry } =
    account;
  const saving = useAction({
    title: 'Error',
    fallbackMessage: 'Could not update dealership profile.',
    reload: retry,
  });
  const [nameError, setNameError] = useState<string | null>(null);
  const nameField = useRef<TextInputInstance>(null);
  // Saving without the warranty badge deletes its details. This copy restores them if the badge is switched
  // on again before the page closes.
  const warrantyDetails = useRef<string>(null);
  useEffect(() => {
    warrantyDetails.current = dealerProfile?.warrantyDetails || warrantyDetails.current;
  }, [dealerProfile]);
  const isTrader = isSoleTrader(dealerProfile);
  const nameLabel = isTrader ? 'Trading name' : 'Company name';
  const companyName = text('companyName');

  async function handleSaveDealerProfile() {
    const stored = { ...dealerProfile, warrantyDetails: warrantyDetails.current };
    const previousProfile = toDealerProfile(savedForm, stored);
    // An emptied VAT or registration number isn't sent, so the stored one stays.
    const profile = { ...previousProfile, ...toDealerProfile(form, stored) };
    setNameError(profile.companyName ? null : `${nameLabel} is required`);
    // Move the focus to the missing name, which may be out of view.
    if (!profile.companyName) return nameField.current?.focus();
    const newForm = toDealershipForm({ ...stored, ...profile });
    const isSaved = await saving.run(async () => {
      // The opening hours of all days are saved together. Without this check, an outdated page would undo
      // another device's changes.
      if (weekdays.some((day) => newForm[day] !== savedForm[day])) {
        await assertUnchanged(Object.fromEntries(weekdays.map((day) => [day, newForm[day]])));
      }
      await saveDealerProfile(getChangedFields(profile, previousProfile));
    });
    if (!isSaved) return;
    markFieldsSaved(newForm);
    await alert({ title: 'Saved', message: 'Dealership profile updated successfully.' });
  }

  return (
    <View style={settingsStyles.category}>
      <Card padded style={settingsStyles.card}>
        <SectionHeader icon="storefront-outline" label="DEALERSHIP PROFILE" />
        <ImageRow
          kind="business"
          images={images}
          disabled={!isLoaded}
          fallback={<Ionicons name="storefront-outline" size={24} color={Colors.textMuted} />}
        />
        <TextField
          {...companyName}
          ref={nameField}
          label={nameLabel.toUpperCase()}
          placeholder={isTrader ? 'e.g. Harbour Street Cars' : 'e.g. Harbour Street Cars Ltd'}
          error={nameError}
          onChangeText={(name) => {
            companyName.onChangeText(name);
            setNameError(null);
          }}
        />
        {isTrader ? null : (
          <>
            <TextField label="VAT NUMBER" placeholder="e.g. GB 123 456 789" {...text('vatNumber')} />
            {/* Some registration numbers begin with letters, for example those of Scottish companies. */}
            <TextField
              label="COMPANIES HOUSE REG"
              placeholder="e.g. 12345678"
              autoCapitalize="characters"
              {...text('registrationNumber')}
            />
          </>
        )}
        <TextField
          multiline
          label="BUSINESS ADDRESS"
          placeholder="e.g. 12 Harbour Street, Whitby YO21 1DN"
          {...text('businessAddress')}
        />
        <TextField
          label="BUSINESS PHONE"
          placeholder="e.g. +44 20 7946 0123"
          keyboardType="phone-pad"
          {...text('businessPhone')}
        />
        <TextField
          label="WEBSITE"
          placeholder="e.g. www.harbourstreetcars.example"
          keyboardType="url"
          autoCapitalize="none"
          {...text('website')}
        />
        <TextField
          multiline
          label="ABOUT YOUR DEALERSHIP"
          placeholder="Introduce your business and what you do for customers"
          {...text('description')}
        />
        <AppText kind="note">
          Quillo can add your business introduction and verified location to future vehicle descriptions. The
          dealer profile is the source of truth; AI will not invent your policies.
        </AppText>
        <AppText kind="note">
          These options default to on for new dealer accounts. Badges apply only to your listings. Buyers
          should contact you for details.
        </AppText>
        <View>
          <SwitchRow
            label="Finance badge"
            value={form.financeOffered}
            onChange={(financeOffered) => edit({ financeOffered })}
          />
          <SwitchRow
            label="Warranty badge"
            value={form.warrantyOffered}
            onChange={(warrantyOffered) => edit({ warrantyOffered })}
          />
        </View>
        <AppText kind="note">
          Collection, delivery, recovery and inspection are managed in Brevanta. Saving business details here
          will not change your service choices.
        </AppText>
        <TextLink label="Show finance calculator" onPress={() => navigation.navigate('FinancePreferences')} />
      </Card>
      <Card padded style={settingsStyles.card}>
        <SectionHeader icon="time-outline" label="OPENING HOURS" />
        {weekdays.map((day) => (
          <TextField
            key={day}
            label={day.toUpperCase()}
            aria-label={`${day} opening hours`}
            placeholder="e.g. 09:00–17:30 or Closed"
            maxLength={100}
            {...text(day)}
          />
        ))}
        <AppText kind="note">Review generated descriptions before publishing.</AppText>
        <Button
          fullWidth
          label="SAVE DEALERSHIP PROFILE"
          loading={saving.busy}
          disabled={!isLoaded}
          onPress={handleSaveDealerProfile}
        />
      </Card>
    </View>
  );
}
