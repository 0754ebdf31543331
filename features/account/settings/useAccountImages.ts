import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useAuthStore } from '@/core/authStore';
import { convertAndCompress, uploadToStorage } from '@/data/uploads';
import { isSignedInAs } from '@/features/account/saveDetails';
import { confirm } from '@/platform/dialog';
import { pickPhotos } from '@/platform/photoPicker';
import { saveAccount, saveDealerProfile } from './settingsApi';
import { useOwnAction } from './useOwnAction';
import type { SettingsAccountState } from './useSettingsAccount';

export type ImageKind = 'profile' | 'business';

const kinds = {
  profile: {
    field: 'profileImage',
    folder: 'profile',
    save: (profileImage: string) => saveAccount({ profileImage }),
    failure: 'Could not upload photo. Please try again.',
    removal: 'Remove profile photo?',
  },
  business: {
    field: 'logo',
    folder: 'dealer-logo',
    save: (logo: string) => saveDealerProfile({ logo }),
    failure: 'Could not upload logo. Please try again.',
    removal: 'Remove business logo?',
  },
} as const;

function useAccountImage(kind: ImageKind, account: SettingsAccountState, onUploaded: () => void) {
  const { field, folder, save, failure, removal } = kinds[kind];
  const { userId, isLoaded, edit } = account;
  const uploading = useOwnAction(failure);
  const removing = useOwnAction('Please try again.', 'Could not remove image');
  const [isFraming, setFraming] = useState(false);

  async function store(url: string) {
    await save(url);
    edit({ [field]: url });
    if (kind === 'profile' && isSignedInAs(userId)) {
      useAuthStore.getState().updateUser({ profileImage: url });
    }
  }

  return {
    uri: account.form[field],
    busy: uploading.busy || removing.busy || isFraming,

    async pick() {
      if (!isLoaded) return;
      const [photo] = await pickPhotos();
      if (!photo) return;
      const isDone = await uploading.send(async () => {
        const path = `${userId || 'anon'}/${folder}/${Date.now()}.jpg`;
        await store(await uploadToStorage(await convertAndCompress(photo), 'listings', path));
      });
      if (isDone) onUploaded();
    },

    async remove() {
      const isMeant = await confirm({
        title: removal,
        message: 'You can upload another image later.',
        cancel: 'Keep image',
        action: 'Remove image',
        destructive: true,
      });
      if (isMeant) await removing.send(() => store(''));
    },

    /** Stores the address with another framing. A failure is the editor's to tell. */
    async saveDisplay(url: string) {
      setFraming(true);
      await store(url).finally(() => setFraming(false));
    },
  };
}

/** The profile photo and the dealership's logo, with the sheet in which either is framed. */
export function useAccountImages(account: SettingsAccountState) {
  const navigation = useNavigation();
  const [adjusted, setAdjusted] = useState<ImageKind | null>(null);
  // The sheet lies over every screen, so it waits for nobody who has gone on to another.
  const offer = (kind: ImageKind) => () => navigation.isFocused() && setAdjusted(kind);
  const profile = useAccountImage('profile', account, offer('profile'));
  const business = useAccountImage('business', account, offer('business'));

  return {
    profile,
    business,
    isAnyBusy: profile.busy || business.busy,
    /** The image in the display sheet, or null while that is closed. */
    adjusted,
    adjust: setAdjusted,
    closeDisplay: (kind: ImageKind) => setAdjusted((open) => (open === kind ? null : open)),
  };
}

export type AccountImages = ReturnType<typeof useAccountImages>;
export type AccountImage = AccountImages[ImageKind];
