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
  const [sentTo, setSentTo] = useState<string | null>(null);
  const reset = useAction();
  const address = email.trim();

  function submit() {
    if (!address) return;
    void reset.run(async () => {
      const { error } = await supabase.auth.resetPasswordForEmail(address, {
        redirectTo: createAppUrl('reset-password'),
      });
      if (error) throw error;
      await markLinkRequested();
      setSentTo(address);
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
            We've sent a password reset link to <Text style={styles.address}>{sentTo}</Text>. Check your spam
            folder if it doesn't arrive within a minute.
          </Text>
        </SuccessPanel>
      ) : (
        <>
          <EmailField
            value={email}
            onChangeText={(text) => {
              setEmail(text);
              reset.setError(null);
            }}
            error={reset.error}
            returnKeyType="send"
            onSubmitEditing={submit}
          />
          <PrimaryCTA
            hasChamfer
            label="SEND RESET LINK"
            isLoading={reset.busy}
            disabled={!address}
            onPress={submit}
          />
        </>
      )}
      <AuthLink label="Back to sign in" onPress={() => navigation.navigate('Login')} />
    </AuthLayout>
  );
}

const styles = StyleSheet.create({
  address: { fontFamily: FontFamily.semiBold, color: Colors.textPrimary },
});
