import { useRef, useState } from 'react';
import { type TextInput, View } from 'react-native';
import { PasswordField } from '@/features/account/form/PasswordField';
import { MIN_PASSWORD_LENGTH } from '@/features/account/signUp/signUpRules';
import { alert } from '@/platform/dialog';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { SectionHeader } from './SectionHeader';
import { changePassword } from './settingsApi';
import { settingsStyles } from './settingsStyles';
import { useOwnAction } from './useOwnAction';

export function PasswordForm() {
  const [current, setCurrent] = useState('');
  const [wanted, setWanted] = useState('');
  const [repeated, setRepeated] = useState('');
  const updating = useOwnAction({ failure: 'Could not update password.' });
  const wantedField = useRef<TextInput>(null);
  const repeatedField = useRef<TextInput>(null);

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
    if (!(await updating.run(() => changePassword(current, wanted)))) return;
    setCurrent('');
    setWanted('');
    setRepeated('');
    await alert({ title: 'Password updated', message: 'Your password has been changed successfully.' });
  }

  return (
    <Card padded>
      {/* In a browser this is a form, by which password managers know which fields belong together. */}
      <View role="form" style={settingsStyles.card}>
        <SectionHeader icon="lock-closed-outline" label="SECURITY & PASSWORD" />
        <PasswordField
          label="CURRENT PASSWORD"
          value={current}
          onChangeText={setCurrent}
          next={wantedField}
        />
        <PasswordField
          isNew
          ref={wantedField}
          label="NEW PASSWORD"
          placeholder="Min. 8 characters"
          value={wanted}
          onChangeText={setWanted}
          next={repeatedField}
        />
        <PasswordField
          isNew
          ref={repeatedField}
          label="CONFIRM NEW PASSWORD"
          value={repeated}
          onChangeText={setRepeated}
          onSubmitEditing={handleUpdatePassword}
        />
        <Button fullWidth label="UPDATE PASSWORD" loading={updating.busy} onPress={handleUpdatePassword} />
      </View>
    </Card>
  );
}
