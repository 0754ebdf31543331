/*
 * Lets an insurer edit the company details and generate a new integration key. Both halves work on
 * the same load result, which the dashboard owns and passes in. After a successful request they
 * write the server's reply into that shared data instead of keeping a copy. The full key is the
 * exception: it lives only in local state and disappears when the screen loses focus.
 */
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import type { UseLoadResult } from '@/core/loading/useLoad';
import { alert, confirm } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { FieldLabel } from '@/ui/FieldLabel';
import { FormLockContext } from '@/ui/formLock';
import { Section } from '@/ui/Section';
import { TextField } from '@/ui/TextField';
import { Radius } from '@/ui/tokens';
import {
  type LegacyPartnerSettings,
  regenerateLegacyPartnerKey,
  saveLegacyPartnerSettings,
} from './partnerApi';

export function PartnerSettings({ settings }: { settings: UseLoadResult<LegacyPartnerSettings> }) {
  return (
    <Section title="Partner settings" note="Company and integration settings stay synced with web.">
      <Card padded style={styles.card}>
        <CompanyForm settings={settings} />
        <View style={styles.divider} />
        <IntegrationKey settings={settings} />
      </Card>
    </Section>
  );
}

/**
 * Before the settings arrive, both fields start from empty text, and the save button is disabled.
 * A null callback URL is also shown as empty text.
 */
function CompanyForm({
  settings: { data, updateOptimistically },
}: {
  settings: UseLoadResult<LegacyPartnerSettings>;
}) {
  const saving = useAction({
    title: 'Partner settings',
    fallbackMessage: 'Could not save partner settings.',
  });
  const { values, getFieldProps, reset } = useForm({
    initialValues: { companyName: data?.companyName ?? '', callbackUrl: data?.callbackUrl ?? '' },
    order: ['companyName', 'callbackUrl'],
  });

  // Checks the name after trimming, so " A " counts as one character and is refused with an alert
  // before any request is made.
  async function save() {
    const companyName = values.companyName.trim();
    if (companyName.length < 2) {
      await alert({ title: 'Company name required', message: 'Enter your company or trading name.' });
      return;
    }
    // A callback URL of spaces or nothing is sent as null, which removes the stored address. The
    // trimmed name is sent, not the text as typed.
    const isSaved = await saving.run(async () => {
      const saved = await saveLegacyPartnerSettings({
        companyName,
        callbackUrl: values.callbackUrl.trim() || null,
      });
      // The reply goes into the shared data before the form is reset below, because the form takes
      // its initial values from that data.
      await updateOptimistically(() => saved);
    });
    // A failed save stops here, before the reset, so the typed text stays in the fields for
    // another try.
    if (!isSaved) return;
    reset();
    await alert({ title: 'Saved', message: 'Partner settings have been updated.' });
  }

  return (
    <FormLockContext value={saving.busy}>
      <TextField
        label="COMPANY / TRADING NAME"
        placeholder="Company name"
        maxLength={120}
        {...getFieldProps('companyName')}
      />
      <TextField
        label="CALLBACK URL"
        placeholder="https://partner.example/webhook"
        keyboardType="url"
        autoCapitalize="none"
        maxLength={500}
        {...getFieldProps('callbackUrl')}
      />
      {/* Disabled until the settings have loaded, because saving could delete the callback URL. */}
      <Button fullWidth label="SAVE PARTNER SETTINGS" loading={saving.busy} disabled={!data} onPress={save} />
    </FormLockContext>
  );
}

/**
 * Shows the new key if there is one, else the stored hint, else "No key generated". The button
 * needs loaded settings with isConfigured set, so it is also disabled while they are loading.
 */
function IntegrationKey({
  settings: { data, updateOptimistically, reload },
}: {
  settings: UseLoadResult<LegacyPartnerSettings>;
}) {
  const generating = useAction({
    title: 'Integration key',
    fallbackMessage: 'Could not generate a new integration key.',
    reload,
  });
  // Holds the full key between generating it and leaving the screen. An empty string means that
  // there is none to show, and the hint takes its place.
  const [newKey, setNewKey] = useState('');
  // The tab stays mounted when the user leaves it, so clear the key here.
  if (!useIsFocused() && newKey) setNewKey('');

  async function regenerate() {
    const isConfirmed = await confirm({
      title: 'Generate a new integration key?',
      message: 'Any previously issued key will stop working. The full new key is shown only now.',
      action: 'Generate',
    });
    // Cancelling leaves the current key working and still visible, because nothing has been
    // cleared yet.
    if (!isConfirmed) return;
    await generating.run(async () => {
      // The shown key may become invalid even if no response arrives.
      setNewKey('');
      const { apiKey, apiKeyHint } = await regenerateLegacyPartnerKey();
      setNewKey(apiKey);
      // Merges in just the new hint and keeps the other settings. The full key stays out of the
      // shared data, so once it is cleared the box falls back to this hint.
      await updateOptimistically((previous) => ({ ...previous, apiKeyHint }));
    });
  }

  return (
    <>
      <View style={styles.key}>
        <FieldLabel text="INTEGRATION KEY" />
        <View style={styles.box}>
          <AppText selectable kind="tableFigure" numberOfLines={0} adjustsFontSizeToFit={false}>
            {newKey || data?.apiKeyHint || 'No key generated'}
          </AppText>
        </View>
        {newKey ? (
          <AppText kind="note" role="status">
            Copy this key now. The full value is not returned again after leaving this screen.
          </AppText>
        ) : null}
      </View>
      <Button
        fullWidth
        variant="outline"
        label="REGENERATE INTEGRATION KEY"
        loading={generating.busy}
        disabled={!data?.isConfigured}
        onPress={regenerate}
      />
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16 },
  divider: { height: 1, backgroundColor: Colors.border },
  key: { gap: 8 },
  box: {
    padding: 14,
    borderWidth: 1,
    borderColor: Colors.borderSubtle,
    borderRadius: Radius.inline,
    backgroundColor: Colors.inputBg,
  },
});
