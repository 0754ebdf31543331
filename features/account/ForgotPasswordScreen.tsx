/*
 * Asks for a password reset link and then shows where it was sent. `useAction` holds the busy
 * state and the error of the request, and `sentTo` decides between the form and the confirmation.
 * The return address in the mail points to the app's own reset page.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { supabase } from '@/core/session/authClient';
import { markLinkRequested } from '@/core/session/linkRequest';
import { createAppUrl } from '@/platform/appUrl';
import { Colors } from '@/ui/colors';
import { PageHeading } from '@/ui/PageHeading';
import { PrimaryCTA } from '@/ui/PrimaryCTA';
import { SuccessPanel } from '@/ui/SuccessPanel';
import { FontFamily } from '@/ui/tokens';
import { AuthLayout } from './form/AuthLayout';
import { AuthLink } from './signIn/AuthLink';
import { EmailField } from './signIn/EmailField';

export function ForgotPasswordScreen() {
  const navigation = useNavigation();
  const [email, setEmail] = useState('');
  // Null shows the form. Once set, it keeps the trimmed address that the request was made with,
  // apart from the text in the field.
  const [sentTo, setSentTo] = useState<string | null>(null);
  const sending = useAction();
  const trimmedEmail = email.trim();

  function submit() {
    // The keyboard's send key also calls this, past the disabled button, so a blank address has to
    // be stopped here too: three spaces trim to nothing.
    if (!trimmedEmail) return;
    void sending.run(async () => {
      const { error } = await supabase.auth.resetPasswordForEmail(trimmedEmail, {
        redirectTo: createAppUrl('reset-password'),
      });
      // Supabase returns the error instead of throwing it. Throwing hands it to `useAction`, which
      // shows it at the field, and skips the two steps below.
      if (error) throw error;
      await markLinkRequested();
      setSentTo(trimmedEmail);
    });
  }

  return (
    <AuthLayout onBack={navigation.goBack}>
      <PageHeading
        title="Reset your"
        accent="password."
        subtitle="Enter your email and we'll send you a reset link."
      />
      {sentTo ? (
        <SuccessPanel title="Check your inbox">
          <Text>
            We've sent a password reset link to <Text style={styles.email}>{sentTo}</Text>. Check your spam
            folder if it doesn't arrive within a minute.
          </Text>
        </SuccessPanel>
      ) : (
        <>
          <EmailField
            value={email}
            onChangeText={(text) => {
              setEmail(text);
              // An error about the earlier attempt goes away as soon as the address is edited.
              sending.setError(null);
            }}
            error={sending.error}
            returnKeyType="send"
            onSubmitEditing={submit}
          />
          <PrimaryCTA
            hasChamfer
            label="SEND RESET LINK"
            isLoading={sending.busy}
            disabled={!trimmedEmail}
            onPress={submit}
          />
        </>
      )}
      <AuthLink label="Back to sign in" onPress={() => navigation.navigate('Login')} />
    </AuthLayout>
  );
}

const styles = StyleSheet.create({
  email: { fontFamily: FontFamily.semiBold, color: Colors.textPrimary },
});
