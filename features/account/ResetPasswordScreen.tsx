import { useNavigation } from '@react-navigation/native';
import { isAuthRetryableFetchError } from '@supabase/auth-js';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { supabase } from '@/core/session/authClient';
import { useAuthStore } from '@/core/session/authStore';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { FormLockContext } from '@/ui/formLock';
import { PageHeading } from '@/ui/PageHeading';
import { PrimaryCTA } from '@/ui/PrimaryCTA';
import { SuccessPanel } from '@/ui/SuccessPanel';
import { AuthLayout } from './form/AuthLayout';
import { PasswordField } from './form/PasswordField';
import { getPasswordErrors, isValidNewPassword } from './form/passwordRules';
import { AuthLink } from './signIn/AuthLink';

const SIGN_IN_DELAY = 1_800;

/** Opened by a password reset link. The link's session is only for this form, and ends with it. */
export function ResetPasswordScreen() {
  const navigation = useNavigation();
  const { values, getFieldProps } = useForm({
    initialValues: { password: '', confirmation: '' },
    order: ['password', 'confirmation'],
  });
  const { password, confirmation } = values;
  const [progress, setProgress] = useState<'form' | 'saved' | 'signedOut'>('form');
  const isSaved = useRef(false);
  const unconfirmedPassword = useRef<string>(undefined);
  const save = useAction();
  const isValid = isValidNewPassword(password, confirmation);
  const errors = getPasswordErrors(password, confirmation);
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
      // An earlier attempt without a response may have set the password.
      const wasSet = error?.code === 'same_password' && password === unconfirmedPassword.current;
      if (error && !wasSet) {
        if (isAuthRetryableFetchError(error)) unconfirmedPassword.current = password;
        throw error;
      }
      // The user may have left the form meanwhile, and be signing in already.
      if (!useAuthStore.getState().isRecovering) return;
      isSaved.current = true;
      setProgress('saved');
      await useAuthStore.getState().logout();
      setProgress('signedOut');
    });
  }

  return (
    <AuthLayout>
      <PageHeading title="New" accent="password." subtitle="Enter your new password below. Make it strong." />
      {progress === 'form' ? (
        <>
          <FormLockContext value={save.busy}>
            <PasswordField
              isNew
              label="NEW PASSWORD"
              {...getFieldProps('password')}
              error={errors.password}
            />
            <PasswordField
              isNew
              label="CONFIRM PASSWORD"
              {...getFieldProps('confirmation')}
              error={errors.confirmation}
              onSubmitEditing={submit}
            />
          </FormLockContext>
          <PrimaryCTA
            hasChamfer
            label="SET NEW PASSWORD"
            isLoading={save.busy}
            disabled={!isValid}
            onPress={submit}
          />
          {save.error ? (
            <AppText kind="error" style={styles.error}>
              {save.error}
            </AppText>
          ) : null}
        </>
      ) : (
        <>
          <SuccessPanel title="Password updated!">
            <Text>Taking you back to sign in...</Text>
          </SuccessPanel>
          <Button fullWidth variant="outline" label="Sign in" onPress={openSignIn} />
        </>
      )}
      <AuthLink label="Back to sign in" onPress={openSignIn} />
    </AuthLayout>
  );
}

const styles = StyleSheet.create({
  error: { textAlign: 'center' },
});
