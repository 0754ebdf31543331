/*
 * Verifies a residential address in two steps inside one bottom sheet. Sending the address
 * requests a code and moves to the code step; confirming the code updates the signed-in user in
 * the auth store, refreshes the session and closes the sheet. Each request has its own action, but
 * both feed a single error banner and the sheet's busy state.
 */
import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { useAuthStore } from '@/core/session/authStore';
import { alert } from '@/platform/dialog';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { TextField } from '@/ui/TextField';
import { TextLink } from '@/ui/TextLink';
import { confirmAddressVerification, startAddressVerification } from './addressVerificationApi';
import { loadSettingsAccount } from './settingsApi';
import { TitledText } from './TitledText';

interface AddressVerificationSheetProps {
  /**
   * Owned by the parent: the sheet never hides itself, it only asks to be hidden through
   * `onClose`.
   */
  visible: boolean;
  onClose: () => void;
}

/** The user enters an address, then the code that was sent to their email address. */
export function AddressVerificationSheet({ visible, onClose }: AddressVerificationSheetProps) {
  // Used only in the texts. `||` rather than `??` makes an empty email fall back to the generic
  // wording too.
  const email = useAuthStore((state) => state.user?.email) || 'your account email';
  const [step, setStep] = useState<'address' | 'code'>('address');
  // The raw text stays in state so the field shows exactly what was typed; checks and requests use
  // the trimmed copies below.
  const [typedAddress, setAddress] = useState('');
  const [typedCode, setCode] = useState('');
  const sending = useAction({ fallbackMessage: 'Something went wrong. Please try again.' });
  const confirming = useAction({ fallbackMessage: 'Incorrect or expired code. Please try again.' });
  // A sending error takes precedence, so a leftover one would hide a confirming error. That is why
  // `clearError` resets both.
  const error = sending.error ?? confirming.error;
  const address = typedAddress.trim();
  const code = typedCode.trim();

  function clearError() {
    sending.setError(null);
    confirming.setError(null);
  }

  // Runs when the sheet is dismissed and after a successful confirmation. It leaves the step and
  // typed text alone, so a user who closes the sheet to look up the code finds the same step on
  // return, as long as this component stays mounted.
  function close() {
    clearError();
    onClose();
  }

  function handleSendVerificationCode() {
    // Counts trimmed characters: "  12 A " becomes "12 A", which is 4 long, and is rejected
    // without a request.
    if (address.length < 5) {
      return sending.setError('Please enter your full residential address to continue.');
    }
    return sending.run(async () => {
      const response = await startAddressVerification(address);
      // Empties the field because the user may have gone back and requested a new code, leaving an
      // older one typed in. This and the step change come after the await, so a failed request
      // keeps the user on the address step.
      setCode('');
      setStep('code');
      void alert({
        title: 'Code sent',
        message: response?.message || 'Verification code sent to your email',
      });
    });
  }

  function handleConfirmVerificationCode() {
    // Checks length only, after trimming: "12345 " counts as 5 and is refused, while six letters
    // pass and are left to the server to judge.
    if (code.length !== 6) return confirming.setError('Please enter the 6-digit code we emailed you.');
    return confirming.run(async () => {
      await confirmAddressVerification(code).catch(async (error) => {
        // A request without a response may have verified the address and used up the code.
        const account = await loadSettingsAccount().catch(() => null);
        // Rethrows the original confirmation error, also when the account could not be loaded and
        // is null. If the account is already verified, the handler ends normally and the steps
        // below run as after a plain success.
        if (!account?.isAddressVerified) throw error;
      });
      // Read from the store at this moment instead of through the hook, since these functions are
      // needed only inside the handler and should not cause renders.
      const { updateUser, initializeAuth } = useAuthStore.getState();
      // Update the user first, because `initializeAuth` may fail to load the account.
      updateUser({ isAddressVerified: true });
      await initializeAuth();
      close();
      void alert({
        title: 'Address verified',
        message: 'Your address verification has been saved. Other required account checks remain separate.',
      });
    });
  }

  return (
    <BottomSheet
      avoidKeyboard
      scroll
      busy={sending.busy || confirming.busy}
      title={`Trader Verification (Step ${step === 'address' ? 1 : 2}/2)`}
      visible={visible}
      onClose={close}
    >
      {error ? <ErrorBanner message={error} /> : null}
      {step === 'address' ? (
        <>
          <TitledText
            title="Confirm Your Address"
            text={`Enter your current residential address. We'll email a 6-digit verification code to ${email}.`}
          />
          <TextField
            multiline
            label="ADDRESS"
            placeholder="Enter your full address"
            autoCapitalize="words"
            autoComplete="street-address"
            value={typedAddress}
            onChangeText={setAddress}
          />
          <Button
            fullWidth
            label="SEND VERIFICATION CODE"
            loading={sending.busy}
            onPress={handleSendVerificationCode}
          />
        </>
      ) : (
        <>
          <TitledText
            title="Enter Verification Code"
            text={`We've emailed a 6-digit code to ${email}. Enter it below to verify ${address}.`}
          />
          <TextField
            label="CODE"
            placeholder="Enter 6-digit code"
            keyboardType="number-pad"
            autoComplete="one-time-code"
            maxLength={6}
            value={typedCode}
            onChangeText={setCode}
            onSubmitEditing={handleConfirmVerificationCode}
          />
          <Button
            fullWidth
            label="CONFIRM & VERIFY"
            loading={confirming.busy}
            onPress={handleConfirmVerificationCode}
          />
          <TextLink
            role="button"
            label="Wrong address? Go back"
            onPress={() => {
              // The banner is shared by both steps, so a code error would otherwise still show
              // above the address field. The typed address is kept for correction.
              clearError();
              setStep('address');
            }}
          />
        </>
      )}
    </BottomSheet>
  );
}
