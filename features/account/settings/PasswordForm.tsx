import { View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { isRefusal } from '@/core/requests/retry';
import { PasswordField } from '@/features/account/form/PasswordField';
import { MIN_PASSWORD_LENGTH } from '@/features/account/signUp/signUpRules';
import { alert } from '@/platform/dialog';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { FormLockContext } from '@/ui/formLock';
import { SectionHeader } from './SectionHeader';
import { changePassword } from './settingsApi';
import { settingsStyles } from './settingsStyles';

const PERHAPS_CHANGED =
  'Your password may have changed already. Check your connection. If the old one is refused, use the new one.';

export function PasswordForm() {
  const { values, text, reset } = useForm({
    start: { current: '', wanted: '', repeated: '' },
    order: ['current', 'wanted', 'repeated'],
  });
  const { current, wanted, repeated } = values;
  const updating = useAction({ title: 'Error', failure: 'Could not update password.' });

  async function handleUpdatePassword() {
    if (!current || !wanted || !repeated) {
      return alert({ title: 'Missing fields', message: 'Please fill in all password fields.' });
    }
    if (wanted !== repeated) {
      return alert({
        title: 'Passwords do not match',
        message: 'New password and confirmation must match.',
      });
    }
    if (wanted.length < MIN_PASSWORD_LENGTH) {
      return alert({ title: 'Too short', message: 'Password must be at least 8 characters.' });
    }
    const isUpdated = await updating.run(() =>
      changePassword(current, wanted).catch((error) =>
        Promise.reject(isRefusal(error) ? error : new Error(PERHAPS_CHANGED)),
      ),
    );
    if (!isUpdated) return;
    reset();
    await alert({ title: 'Password updated', message: 'Your password has been changed successfully.' });
  }

  return (
    <Card padded>
      {/* In a browser this is a form, by which password managers know which fields belong together. */}
      <View role="form" style={settingsStyles.card}>
        <SectionHeader icon="lock-closed-outline" label="SECURITY & PASSWORD" />
        <FormLockContext value={updating.busy}>
          <PasswordField label="CURRENT PASSWORD" {...text('current')} />
          <PasswordField isNew label="NEW PASSWORD" placeholder="Min. 8 characters" {...text('wanted')} />
          <PasswordField
            isNew
            label="CONFIRM NEW PASSWORD"
            {...text('repeated')}
            onSubmitEditing={handleUpdatePassword}
          />
        </FormLockContext>
        <Button fullWidth label="UPDATE PASSWORD" loading={updating.busy} onPress={handleUpdatePassword} />
      </View>
    </Card>
  );
}
