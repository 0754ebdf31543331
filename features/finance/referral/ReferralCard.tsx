/*
 * Collects a buyer's contact details and consent for one listing and passes them on to a finance
 * provider. The form starts from the signed-in user's details; on submit it is checked, sent with
 * a request id, and the URL that comes back is opened. `useAction` holds the busy state and the
 * error, which any edit clears. A failed run calls `onError`, so that the parent can react.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { createIdempotencyKeys } from '@/core/requests/idempotencyKeys';
import { getFullName } from '@/core/session/accountMapping';
import { useAuthStore } from '@/core/session/authStore';
import { createUuid } from '@/core/uuid';
import { openUrl } from '@/platform/openUrl';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { CheckField } from '@/ui/CheckField';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FormField } from '@/ui/FormField';
import { FormLockContext } from '@/ui/formLock';
import { type FinanceProvider, sendFinanceReferral } from './referralApi';
import { isValidReferral, type ReferralForm } from './referralRules';

interface ReferralCardProps {
  listingId: string;
  title: string;
  provider: FinanceProvider;
  /** Called after a failed attempt to apply, for example because the provider has changed. */
  onError: () => void;
}

/**
 * Reads the store once instead of subscribing to it, so a later change to the account can't
 * replace what the user has typed. The phone number starts empty.
 */
function getInitialValues(): ReferralForm {
  const { user } = useAuthStore.getState();
  return { fullName: getFullName(user), email: user?.email ?? '', phone: '' };
}

/** Sends the buyer's contact details to Velostra, then opens the finance provider's application page. */
export function ReferralCard({ listingId, title, provider, onError }: ReferralCardProps) {
  const navigation = useNavigation();
  const { id: providerId, version: providerVersion, name, disclosure } = provider;
  const [start] = useState(getInitialValues);
  // Kept in state so that a retry asks the same generator. A new one on each render could not
  // recognise an unchanged referral and give it the same id again.
  const [requestIds] = useState(() => createIdempotencyKeys(createUuid));
  // The provider and version that the user has agreed to. Another version needs a new consent.
  const [agreedProviderKey, setAgreedProviderKey] = useState<string | null>(null);
  // Provider 'abc' at version 2 gives 'abc 2'. If version 3 arrives, the key no longer equals the
  // agreed one, so the box shows as unticked and `submit` refuses, without any state being reset.
  const providerKey = `${providerId} ${providerVersion}`;
  const sending = useAction({ fallbackMessage: 'Could not save your details. Please retry.' });
  const { values, getFieldProps } = useForm({
    initialValues: start,
    order: ['fullName', 'email', 'phone'],
    onChange: () => sending.setError(null),
  });

  async function submit() {
    // The button stays active for an incomplete form, so this check is what stops it, with one
    // message for all the missing parts. `onError` isn't called here, since nothing was sent.
    if (!isValidReferral(values) || agreedProviderKey !== providerKey) {
      sending.setError(
        'Enter your name, valid email and telephone number, then agree to the referral notice.',
      );
      return;
    }
    // Trimmed before the id is requested, so an extra space at the end of a field doesn't turn the
    // same details into a different referral.
    const referral = {
      listingId,
      providerId,
      providerVersion,
      fullName: values.fullName.trim(),
      email: values.email.trim(),
      phone: values.phone.trim(),
      consent: true as const,
    };
    // Sending and opening the page form one action: if either throws, the run counts as failed,
    // even if the server has already accepted the referral. A retry with the same details then
    // reuses the id.
    const isSent = await sending.run(async () => {
      const requestId = requestIds.for(referral);
      await openUrl(await sendFinanceReferral({ ...referral, requestId }, provider));
    });
    if (!isSent) onError();
  }

  return (
    <Card padded style={styles.card}>
      <AppText kind="cardTitle">{title}</AppText>
      <AppText>
        {`Enter your contact details. We record your interest and notify the Velostra admin team, then open the separate application with ${name}.`}
      </AppText>
      <FormLockContext value={sending.busy}>
        <FormField label="Full name" maxLength={120} autoComplete="name" {...getFieldProps('fullName')} />
        <FormField
          label="Email address"
          keyboardType="email-address"
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="email"
          {...getFieldProps('email')}
        />
        <FormField
          label="Phone number"
          maxLength={30}
          keyboardType="phone-pad"
          autoComplete="tel"
          {...getFieldProps('phone')}
        />
        <CheckField
          label={`I agree that Velostra may record these details and email them to its admin team to follow up my finance enquiry. I understand I will complete a separate application with ${name}.`}
          value={agreedProviderKey === providerKey}
          onChange={(isChecked) => {
            setAgreedProviderKey(isChecked ? providerKey : null);
            // The consent is not one of the values in `useForm`, so its `onChange` doesn't run for
            // this box and the error has to be cleared here.
            sending.setError(null);
          }}
        />
      </FormLockContext>
      <Button
        size="sm"
        variant="ghost"
        label="Privacy Policy"
        onPress={() => navigation.navigate('PrivacyPolicy')}
      />
      <AppText kind="note">
        {`${disclosure} Velostra charges its finance partner a fee for a successful application.`}
      </AppText>
      {sending.error ? <ErrorBanner message={sending.error} /> : null}
      <Button fullWidth label={`Continue to ${name}`} loading={sending.busy} onPress={submit} />
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: 16 } });
