import { useNavigation } from '@react-navigation/native';
import { isAuthRetryableFetchError } from '@supabase/auth-js';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { supabase } from '@/core/session/authClient';
import { useAuthStore } from '@/core/session/authStore';
import { Button } from '@/ui/Button';
import { DonePanel } from '@/ui/DonePanel';
import { FormLock } from '@/ui/formLock';
import { PageHeading } from '@/ui/PageHeading';
import { PrimaryCTA } from '@/ui/PrimaryCTA';
import { Words } from '@/ui/Words';
import { AccountPage } from './form/AccountPage';
import { PasswordField } from './form/PasswordField';
import { AccountLink } from './signIn/AccountLink';
import { isNewPassword, passwordErrors } from './signUp/signUpRules';

const SIGN_IN_DELAY = 1_800;

/** Where a reset link leads. The link's session serves this form alone and ends with it. */
export function ResetPasswordScreen() {
  const navigation = useNavigation();
  const { values, text } = useForm({
    start: { password: '', confirmation: '' },
    order: ['password', 'confirmation'],
  });
  const { password, confirmation } = values;
  const [progress, setProgress] = useState<'form' | 'saved' | 'signedOut'>('form');
  const isSaved = useRef(false);
  const unanswered = useRef<string>(undefined);
  const save = useAction();
  const isValid = isNewPassword(password, confirmation);
  const errors = passwordErrors(password, confirmation);
  const openSignIn = () => navigation.navigate('Login');

  useEffect(
    () =>
      navigation.addListener('beforeRemove', () => {
        const { isRecovering, endRecovery } = useAuthStore.getState();
        if (isRecovering && !isSaved.current) void endRecovery();
      }),
    [navigation],
  );

  useEffect(() => {
    if (progress !== 'signedOut') return;
    const timer = setTimeout(() => {
      if (navigation.isFocused()) navigation.navigate('Login');
    }, SIGN_IN_DELAY);
    return () => clearTimeout(timer);
  }, [progress]);

  function submit() {
    if (!isValid) return;
    void save.run(async () => {
      const { error } = await supabase.auth.updateUser({ password });
      // An attempt whose answer got lost may have set the password all the same.
      const wasSet = error?.code === 'same_password' && password === unanswered.current;
      if (error && !wasSet) {
        if (isAuthRetryableFetchError(error)) unanswered.current = password;
        throw error;
      }
      // Whoever has left the form meanwhile may be signing in already.
      if (!useAuthStore.getState().isRecovering) return;
      isSaved.current = true;
      setProgress('saved');
      await useAuthStore.getState().logout();
      setProgress('signedOut');
    });
  }

  return (
    <AccountPage>
      <PageHeading title="New" accent="password." subtitle="Enter your new password below. Make it strong." />
      {progress === 'form' ? (
        <>
          <FormLock value={save.busy}>
            <PasswordField isNew label="NEW PASSWORD" {...text('password')} error={errors.password} />
            <PasswordField
              isNew
              label="CONFIRM PASSWORD"
              {...text('confirmation')}
              error={errors.confirmation}
              onSubmitEditing={submit}
            />
          </FormLock>
          <PrimaryCTA
            hasChamfer
            label="SET NEW PASSWORD"
            isLoading={save.busy}
            disabled={!isValid}
            onPress={submit}
          />
          {save.error ? (
            <Words kind="fault" style={styles.error}>
              {save.error}
            </Words>
          ) : null}
        </>
      ) : (
        <>
          <DonePanel title="Password updated!">
            <Text>Taking you back to sign in...</Text>
          </DonePanel>
          <Button fullWidth variant="outline" label="Sign in" onPress={openSignIn} />
        </>
      )}
      <AccountLink label="Back to sign in" onPress={openSignIn} />
    </AccountPage>
  );
}

const styles = StyleSheet.create({
  error: { textAlign: 'center' },
});
