import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { useAuthStore } from '@/core/session/authStore';
import { getStorageKeys, storage } from '@/platform/storage';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { DeleteButton } from '@/ui/DeleteButton';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { TextField } from '@/ui/TextField';
import { deleteAccount } from './settingsApi';

interface DeleteAccountSheetProps {
  visible: boolean;
  onClose: () => void;
}

/** Removes the values whose storage key contains the user's id, such as drafts and settings. */
async function removeStoredUserData(userId: string) {
  const keys = await getStorageKeys();
  await Promise.all(keys.filter((key) => key.includes(userId)).map((key) => storage.removeItem(key)));
}

export function DeleteAccountSheet({ visible, onClose }: DeleteAccountSheetProps) {
  const userId = useAuthStore((state) => state.user?.id);
  const [confirmation, setConfirmation] = useState('');
  const deleting = useAction({ fallbackMessage: 'Could not delete your account. Please try again.' });
  const isConfirmed = confirmation.trim().toUpperCase() === 'DELETE';

  function close() {
    deleting.setError(null);
    onClose();
  }

  function handleDeleteAccount() {
    if (!isConfirmed) return;
    return deleting.run(async () => {
      await deleteAccount();
      onClose();
      await useAuthStore.getState().logout();
      if (userId) await removeStoredUserData(userId);
    });
  }

  return (
    <BottomSheet
      avoidKeyboard
      scroll
      title="Delete your account?"
      busy={deleting.busy}
      visible={visible}
      onClose={close}
    >
      {deleting.error ? <ErrorBanner message={deleting.error} /> : null}
      <AppText>
        This is permanent and cannot be undone. Your active listings will be withdrawn and your personal
        details removed. Type DELETE below to confirm.
      </AppText>
      <TextField
        label="CONFIRMATION"
        placeholder="Type DELETE"
        autoCapitalize="characters"
        value={confirmation}
        onChangeText={setConfirmation}
      />
      <DeleteButton
        fullWidth
        label="DELETE MY ACCOUNT"
        accessibilityLabel="Permanently delete my account"
        loading={deleting.busy}
        disabled={!isConfirmed}
        onPress={handleDeleteAccount}
      />
      <Button fullWidth variant="ghost" label="Cancel" onPress={close} />
    </BottomSheet>
  );
}
