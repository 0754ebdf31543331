import { View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { isRefusal } from '@/core/requests/retry';
import { PasswordField } from '@/features/account/form/PasswordField';
import { MIN_PASSWORD_LENGTH } from '@/features/account/form/passwordRules';
import { alert } from '@/platform/dialog';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { FormLockContext } from '@/ui/formLock';
import { SectionHeader } from './SectionHeader';
import { changePassword } from './settingsApi';
import { settingsStyles } from './settingsStyles';

const POSSIBLY_CHANGED_MESSAGE =
  'Your password may have changed. Check your connection. If the old one doesn’t work, use the new one.';

export function PasswordForm() {
  const { values, getFieldProps, reset } = useForm({
    initialValues: { currentPassword: '', newPassword: '', confirmation: '' },
    order: ['currentPassword', 'newPassword', 'confirmation'],
  });
  const { currentPassword, newPassword, confirmation } = values;
  const updating = useAction({ title: 'Error', fallbackMessage: 'Could not update password.' });

  async function handleUpdatePassword() {
    if (!currentPassword || !newPassword || !confirmation) {
      return alert({ title: 'Missing fields', message: 'Please fill in all password fields.' });
    }
    if (newPassword !== confirmation) {
      return alert({
        title: 'Passwords do not match',
        message: 'New password and confirmation must match.',
      });
    }
    if (newPassword.length < MIN_PASSWORD_LENGTH) {
      return alert({ title: 'Too short', message: 'Password must be at least 8 characters.' });
    }
    const isUpdated = await updating.run(() =>
      changePassword(currentPassword, newPassword).catch((error) =>
        Promise.reject(isRefusal(error) ? error : new Error(POSSIBLY_CHANGED_MESSAGE)),
      ),
    );
    if (!isUpdated) return;
    reset();
    await alert({ title: 'Password updated', message: 'Your password has been changed successfully.' });
  }

  return (
    <Card padded>
      {/* In browsers, this renders a `<form>`, so that password managers know which fields belong together. */}
      <View role="form" style={settingsStyles.card}>
        <SectionHeader icon="lock-closed-outline" label="SECURITY & PASSWORD" />
        <FormLockContext value={updating.busy}>
          <PasswordField label="CURRENT PASSWORD" {...getFieldProps('currentPassword')} />
          <PasswordField
            isNew
            label="NEW PASSWORD"
            placeholder="Min. 8 characters"
            {...getFieldProps('newPassword')}
          />
          <PasswordField
            isNew
            label="CONFIRM NEW PASSWORD"
            {...getFieldProps('confirmation')}
            onSubmitEditing={handleUpdatePassword}
          />
        </FormLockContext>
        <Button fullWidth label="UPDATE PASSWORD" loading={updating.busy} onPress={handleUpdatePassword} />
      </View>
    </Card>
  );
}
