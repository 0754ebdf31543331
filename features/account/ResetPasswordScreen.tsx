import { useNavigation } from '@react-navigation/native';
import { isAuthRetryableFetchError } from '@supabase/supabase-js';
import { useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { StyleSheet, Text } from 'react-native';
import { supabase } from '@/core/authClient';
import { useAuthStore } from '@/core/authStore';
import { useAction } from '@/core/useAction';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { DonePanel } from '@/ui/DonePanel';
import { PrimaryCTA } from '@/ui/PrimaryCTA';
import { FontFamily, FontSize } from '@/ui/tokens';
import { AccountPage, AccountTitle } from './form/AccountPage';
import { PasswordField } from './form/PasswordField';
import { AccountLink } from './signIn/AccountLink';
import { isNewPassword } from './signUp/signUpRules';

const SIGN_IN_DELAY = 1_800;

/** Where a reset link leads. The link's session serves this form alone and ends with it. */
export function ResetPasswordScreen() {
  const navigation = useNavigation();
  const [password, setPassword] = useState('');
  const [confirmation, setConfirmation] = useState('');
  const [progress, setProgress] = useState<'form' | 'saved' | 'signedOut'>('form');
  const isSaved = useRef(false);
  const unanswered = useRef<string>(undefined);
  const confirmationInput = useRef<TextInput>(null);
  const save = useAction();
  const isValid = isNewPassword(password, confirmation);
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
      if (navigation.isFocused()) openSignIn();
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
      <AccountTitle
        title="New "
        accent="password."
        subtitle="Enter your new password below. Make it strong."
      />
      {progress === 'form' ? (
        <>
          <PasswordField
            isNew
            label="NEW PASSWORD"
            value={password}
            onChangeText={setPassword}
            next={confirmationInput}
          />
          <PasswordField
            ref={confirmationInput}
            isNew
            label="CONFIRM PASSWORD"
            value={confirmation}
            onChangeText={setConfirmation}
            onSubmitEditing={submit}
          />
          <PrimaryCTA
            hasChamfer
            label="SET NEW PASSWORD"
            isLoading={save.busy}
            disabled={!isValid}
            onPress={submit}
          />
          {save.error ? (
            <Text role="alert" style={styles.error}>
              {save.error}
            </Text>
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
  error: {
    fontFamily: FontFamily.medium,
    fontSize: FontSize.sm,
    lineHeight: 19,
    color: Colors.errorLight,
    textAlign: 'center',
  },
});
