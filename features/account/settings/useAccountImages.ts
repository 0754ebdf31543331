/*
 * Lets the user pick, remove and reframe the profile photo and the business logo. Both images run
 * through the same hook, and `kinds` supplies what differs, such as the form field and the save
 * request. A picked photo is compressed, uploaded to storage and saved to the account, and then
 * the sheet for adjusting it opens.
 */
import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { withTimeout } from '@/core/requests/timeouts';
import { useAuthStore } from '@/core/session/authStore';
import { convertAndCompress, uploadToStorage } from '@/data/uploads';
import { confirm } from '@/platform/dialog';
import { pickPhotos } from '@/platform/photoPicker';
import { useSheet } from '@/ui/useSheet';
import { saveAccount, saveDealerProfile } from './settingsApi';
import type { SettingsAccountState } from './useSettingsAccount';

const UPLOAD_TIMEOUT = 90_000;

export type ImageKind = 'profile' | 'business';

/**
 * `as const` keeps each `field` as a literal name, so `account.form[field]` has the type string
 * rather than that of any form field.
 */
const kinds = {
  profile: {
    field: 'profileImage',
    folder: 'profile',
    fallbackFit: 'cover',
    save: (profileImage: string) => saveAccount({ profileImage }),
    fallbackMessage: 'Could not upload photo. Please try again.',
    removeTitle: 'Remove profile photo?',
  },
  business: {
    field: 'logo',
    folder: 'dealer-logo',
    fallbackFit: 'contain',
    save: (logo: string) => saveDealerProfile({ logo }),
    fallbackMessage: 'Could not upload logo. Please try again.',
    removeTitle: 'Remove business logo?',
  },
} as const;

function useAccountImage(kind: ImageKind, account: SettingsAccountState, onUploaded: () => void) {
  const { field, folder, fallbackFit, save, fallbackMessage, removeTitle } = kinds[kind];
  const { userId, isLoaded, markFieldsSaved, assertUnchanged } = account;
  // Picking is an action of its own and isn't part of `busy`, so the image only counts as busy
  // once the upload starts.
  const picking = useAction({ title: 'Error', fallbackMessage });
  const uploading = useAction({ title: 'Error', fallbackMessage });
  const removing = useAction({ title: 'Could not remove image', fallbackMessage: 'Please try again.' });
  const [isSavingDisplay, setSavingDisplay] = useState(false);

  // The order matters: the form and the session get the new URL after the server has accepted it,
  // so a failed save leaves both as they were.
  async function saveImage(url: string) {
    await save(url);
    markFieldsSaved({ [field]: url });
    if (kind === 'profile') useAuthStore.getState().updateUser({ profileImage: url });
  }

  return {
    uri: account.form[field],
    fallbackFit,
    busy: uploading.busy || removing.busy || isSavingDisplay,

    async pick() {
      if (!isLoaded) return;
      // Collected outside the action, so that a failure leaves the list empty and nothing is
      // uploaded. If several photos were picked, only the first is used.
      const picked: string[] = [];
      await picking.run(async () => {
        picked.push(...(await pickPhotos()));
      });
      const [photo] = picked;
      if (!photo) return;
      const isDone = await uploading.run(async () => {
        // The time gives each upload a path of its own, for example
        // `u1/profile/1700000000000.jpg`, instead of reusing that of the previous image.
        const path = `${userId || 'anon'}/${folder}/${Date.now()}.jpg`;
        const file = await convertAndCompress(photo);
        // The time limit covers only the upload to storage. Compression has finished before it
        // starts, and saving the URL comes after it.
        await saveImage(await withTimeout(UPLOAD_TIMEOUT, uploadToStorage(file, 'listings', path)));
      });
      if (isDone) onUploaded();
    },

    async remove() {
      const isConfirmed = await confirm({
        title: removeTitle,
        message: 'You can upload another image later.',
        cancel: 'Keep image',
        action: 'Remove image',
        destructive: true,
      });
      // Goes through `saveImage` as well, so the form and, for a profile photo, the session change
      // just as after an upload.
      if (isConfirmed) await removing.run(() => saveImage(''));
    },

    /** Saves the URL with a new framing. The caller shows errors. */
    async saveDisplay(url: string) {
      // If the image was changed elsewhere, `assertUnchanged` throws and nothing is saved. The
      // flag is reset in either case, and the error goes on to the caller.
      setSavingDisplay(true);
      await assertUnchanged({ [field]: url })
        .then(() => saveImage(url))
        .finally(() => setSavingDisplay(false));
    },
  };
}

/** Both images share one sheet for adjusting them. */
export function useAccountImages(account: SettingsAccountState) {
  // Set just before the sheet opens, so the initial value only matters while the sheet hasn't been
  // opened yet.
  const [adjustedKind, setAdjustedKind] = useState<ImageKind>('profile');
  const sheet = useSheet();

  function openAdjustSheet(kind: ImageKind) {
    setAdjustedKind(kind);
    sheet.open();
  }

  const profile = useAccountImage('profile', account, () => openAdjustSheet('profile'));
  const business = useAccountImage('business', account, () => openAdjustSheet('business'));

  return {
    profile,
    business,
    isAnyBusy: profile.busy || business.busy,
    openAdjustSheet,
    adjustedKind,
    sheet,
  };
}

export type AccountImages = ReturnType<typeof useAccountImages>;
