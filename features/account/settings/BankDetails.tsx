import { useAction } from '@/core/loading/useAction';
import { useFieldFocus } from '@/core/loading/useFieldFocus';
import { alert } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { FormLockContext } from '@/ui/formLock';
import { TextField } from '@/ui/TextField';
import { SectionHeader } from './SectionHeader';
import { saveBankDetails } from './settingsApi';
import { settingsStyles } from './settingsStyles';
import type { SettingsAccountState } from './useSettingsAccount';

export function BankDetails({ account }: { account: SettingsAccountState }) {
  const { form, text, markFieldsSaved, assertUnchanged } = account;
  const { bankAccountName, bankSortCode, bankAccountNumber } = form;
  const saving = useAction({ title: 'Error', fallbackMessage: 'Could not save bank details.' });
  const { getFieldProps } = useFieldFocus(['bankAccountName', 'bankSortCode', 'bankAccountNumber']);

  async function handleSaveBank() {
    if (!bankAccountName || !bankSortCode || !bankAccountNumber) {
      return alert({ title: 'Missing fields', message: 'Please fill in all bank detail fields.' });
    }
    const details = { bankAccountName, bankSortCode, bankAccountNumber };
    const isSaved = await saving.run(async () => {
      await assertUnchanged(details);
      await saveBankDetails(details);
    });
    if (!isSaved) return;
    markFieldsSaved(details);
    await alert({ title: 'Saved', message: 'Bank details saved successfully.' });
  }

  return (
    <Card padded style={settingsStyles.card}>
      <SectionHeader icon="business-outline" label="BANK ACCOUNT DETAILS" />
      <AppText>
        Provide your UK bank details as a fallback. Velostra can manually transfer your £100 bonus if Stripe
        Connect isn't available.
      </AppText>
      <FormLockContext value={saving.busy}>
        <TextField
          label="ACCOUNT HOLDER NAME"
          placeholder="e.g. Hannah Whitmore"
          autoCapitalize="words"
          {...text('bankAccountName')}
          {...getFieldProps('bankAccountName')}
        />
        <TextField
          label="SORT CODE"
          placeholder="e.g. 00-00-00"
          keyboardType="numbers-and-punctuation"
          {...text('bankSortCode')}
          {...getFieldProps('bankSortCode')}
        />
        <TextField
          label="ACCOUNT NUMBER"
          placeholder="e.g. 12345678"
          keyboardType="number-pad"
          maxLength={8}
          onSubmitEditing={handleSaveBank}
          {...text('bankAccountNumber')}
          {...getFieldProps('bankAccountNumber')}
        />
      </FormLockContext>
      <Button
        fullWidth
        variant="outline"
        label="SAVE BANK DETAILS"
        loading={saving.busy}
        onPress={handleSaveBank}
      />
    </Card>
  );
}
