import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { useAuthStore } from '@/core/authStore';
import { useAction } from '@/core/useAction';
import { isSignedInAs } from '@/features/account/form/saveDetails';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { TextField } from '@/ui/TextField';
import { deleteAccount } from './settingsApi';
import { settingsStyles } from './settingsStyles';

interface DeleteAccountSheetProps {
  visible: boolean;
  onClose: () => void;
}

/** Deletes the account once its owner has typed the word that says so. */
export function DeleteAccountSheet({ visible, onClose }: DeleteAccountSheetProps) {
  const userId = useAuthStore((state) => state.user?.id);
  const [confirmation, setConfirmation] = useState('');
  const deleting = useAction({ failure: 'Could not delete your account. Please try again.' });
  const isConfirmed = confirmation.trim().toUpperCase() === 'DELETE';

  function close() {
    if (deleting.busy) return;
    deleting.setError(null);
    onClose();
  }

  function handleDeleteAccount() {
    if (!isConfirmed) return;
    return deleting.run(async () => {
      await deleteAccount();
      onClose();
      if (isSignedInAs(userId)) await useAuthStore.getState().logout();
    });
  }

  return (
    <BottomSheet avoidKeyboard title="Delete your account?" visible={visible} onClose={close}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {deleting.error ? <ErrorBanner message={deleting.error} /> : null}
        <Text style={settingsStyles.text}>
          This is permanent and cannot be undone. Your active listings will be withdrawn and your personal
          details removed. Type DELETE below to confirm.
        </Text>
        <TextField
          label="CONFIRMATION"
          placeholder="Type DELETE"
          autoCapitalize="characters"
          autoCorrect={false}
          editable={!deleting.busy}
          value={confirmation}
          onChangeText={setConfirmation}
        />
        <Button
          fullWidth
          label="DELETE MY ACCOUNT"
          accessibilityLabel="Permanently delete my account"
          loading={deleting.busy}
          disabled={!isConfirmed}
          onPress={handleDeleteAccount}
          style={styles.delete}
        />
        <Button fullWidth variant="ghost" label="Cancel" onPress={close} />
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16, paddingBottom: 4 },
  delete: { borderColor: Colors.error, backgroundColor: Colors.error },
});
