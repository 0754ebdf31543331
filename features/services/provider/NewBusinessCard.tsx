/*
 * Collects the name, phone and address of a Partner business that isn't set up yet. Saving checks
 * the name, stores the details, refreshes the session and then tells the parent. The fields are
 * locked and the button shows progress while this runs, and a failure appears above the button.
 */
import { StyleSheet } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { useAuthStore } from '@/core/session/authStore';
import { savePartnerBusiness } from '@/data/services/servicesApi';
import { alert } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FormField } from '@/ui/FormField';
import { FormLockContext } from '@/ui/formLock';

export function NewBusinessCard({ onSaved }: { onSaved: () => Promise<void> }) {
  const saving = useAction({ fallbackMessage: 'Could not save Partner business details.' });
  const form = useForm({
    initialValues: { companyName: '', phone: '', businessAddress: '' },
    order: ['companyName', 'phone', 'businessAddress'],
  });

  async function save() {
    const { companyName, phone, businessAddress } = form.values;
    // A name of spaces alone counts as missing. The check comes before `saving.run`, so no request
    // is sent and the card doesn't become busy.
    if (!companyName.trim()) {
      await alert({
        title: 'Business name required',
        message: 'Enter your business or trading name first.',
      });
      return;
    }
    // The three steps run in order and a failure stops the rest, so the parent isn't told of a
    // save that didn't go through. Blank phone or address values are sent as undefined: "  " trims
    // to an empty string, which `||` replaces.
    await saving.run(async () => {
      await savePartnerBusiness({
        companyName: companyName.trim(),
        phone: phone.trim() || undefined,
        businessAddress: businessAddress.trim() || undefined,
      });
      // The session is refreshed before `onSaved`, so the parent's handler runs after the auth
      // store has been initialized again.
      await useAuthStore.getState().initializeAuth();
      await onSaved();
    });
  }

  return (
    <Card padded style={styles.card}>
      <AppText kind="section">Set up your Partner business</AppText>
      <AppText>Add these details once. Velostra reuses them across every service you activate.</AppText>
      <FormLockContext value={saving.busy}>
        <FormField {...form.getFieldProps('companyName')} label="Business or trading name" />
        <FormField {...form.getFieldProps('phone')} label="Business phone" keyboardType="phone-pad" />
        <FormField {...form.getFieldProps('businessAddress')} label="Registered business address" multiline />
      </FormLockContext>
      {saving.error ? <ErrorBanner message={saving.error} /> : null}
      <Button fullWidth label="Save Partner business" loading={saving.busy} onPress={save} />
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: 16 } });
