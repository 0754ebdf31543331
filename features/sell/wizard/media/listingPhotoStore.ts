import { createStore } from 'zustand/vanilla';
import { pluralize } from '@/core/formats';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { deletePublicStorageObject } from '@/data/uploads';
import { MAX_PHOTOS, photoSource } from '@/features/sell/wizard/form/photos';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';
import { alert } from '@/platform/dialog';
import { pickPhotos } from '@/platform/photoPicker';
import { encodeVehicleImageCategory } from '@/ui/vehicleImagePresentation';
import { selectAutomaticVehicleCover } from './coverPhoto';
import { categoryOfTab, insertPhoto, type PhotoTab, photosOfTab, swapPhotos, withCover } from './photoRules';
import { type PhotoUploadResult, sendPhotos } from './sendPhotos';
import { uploadImage } from './uploadImage';

/** A picked photo that isn't in the listing yet. */
export interface Upload {
  id: number;
  /** Grows from photo to photo, in the order in which they were picked. Another attempt keeps it. */
  place: number;
  uri: string;
  tab: PhotoTab;
  /** In percent. The first half makes the file lighter. */
  progress: number;
  hasFailed: boolean;
}

interface PhotosState {
  photoTab: PhotoTab;
  uploads: readonly Upload[];
  /** What has last been done with the photos. */
  photoNotice: string;
}

const deleteFile = (url: string) =>
  deletePublicStorageObject(url, 'listings').catch((error) =>
    console.warn('Could not immediately delete unsaved photo:', error),
  );

/** The photos on their way into the listing, and what the seller does with those that are there. */
export function createListingPhotoStore(wizard: SellWizard) {
  const store = createStore<PhotosState>(() => ({ photoTab: 'Exterior', uploads: [], photoNotice: '' }));
  /** By address, where they lie on the device. Only this form knows of them, until a listing is saved. */
  const uploadedThisVisit = new Map<string, string>();
  /** The order in which photos were picked. Those that the seller has moved since are in no order but theirs. */
  const picked = new Map<string, number>();
  /** The cover that the seller has chosen. While it's first, no better one is looked for. */
  let chosen: string | undefined;
  let lastId = 0;
  let batches = 0;

  const notify = (photoNotice: string) => store.setState({ photoNotice });

  /** Whether the seller still waits for it. */
  const isAwaited = ({ id }: Upload) =>
    store.getState().uploads.some((upload) => upload.id === id && !upload.hasFailed);

  const note = ({ id }: Upload, changes: Partial<Upload>) =>
    store.setState(({ uploads }) => ({
      uploads: uploads.map((upload) => (upload.id === id ? { ...upload, ...changes } : upload)),
    }));

  const dropUpload = ({ id }: Upload) =>
    store.setState(({ uploads }) => ({ uploads: uploads.filter((upload) => upload.id !== id) }));

  async function storeFile(upload: Upload, file: string) {
    if (!isAwaited(upload)) throw new Error('This photo isn’t wanted any more.');
    note(upload, { progress: 50 });
    const category = upload.tab.toLowerCase() as Lowercase<PhotoTab>;
    const url = await uploadImage(file, category, upload.id);
    if (!isAwaited(upload)) void deleteFile(url);
    return url;
  }

  function settle(upload: Upload, { url, error }: PhotoUploadResult) {
    if (!isAwaited(upload)) return;
    if (error !== undefined) return note(upload, { hasFailed: true });
    const photo = encodeVehicleImageCategory(url, categoryOfTab(upload.tab));
    uploadedThisVisit.set(url, upload.uri);
    picked.set(photo, upload.place);
    wizard.change({ images: insertPhoto(wizard.getForm().images, photo, picked) });
    dropUpload(upload);
  }

  /** It stays first, whatever was picked before it and has yet to arrive. */
  function putFirst(photo: string) {
    picked.delete(photo);
    wizard.change({ images: withCover(wizard.getForm().images, photo) });
  }

  async function chooseCover() {
    const { images } = wizard.getForm();
    // Whatever arrives later goes behind it.
    picked.delete(images[0] ?? '');
    if (images.length < 2 || images[0] === chosen) return;
    notify('Checking for the best front photo...');
    const { images: best, message } = await selectAutomaticVehicleCover(images);
    const now = wizard.getForm().images;
    // Meanwhile the seller may have chosen a cover, or removed the one that was found.
    if (now[0] !== images[0]) return;
    const [cover] = best;
    if (cover && now.includes(cover)) putFirst(cover);
    notify(message);
  }

  async function upload(batch: Upload[]) {
    const sent = await sendPhotos(
      batch.map(({ uri }) => uri),
      {
        store: (file, index) => storeFile(batch[index] as Upload, file),
        onSent: (photo, index) => settle(batch[index] as Upload, photo),
      },
    );

    const arrived = sent.filter(({ url }) => url && uploadedThisVisit.has(url)).length;
    const failed = store.getState().uploads.filter(({ id }) => batch.some((one) => one.id === id)).length;
    if (failed > 0) {
      void alert({
        title: 'Some photos could not upload',
        message: `${arrived} uploaded, ${failed} failed. Please try the failed photos again.`,
      });
    }
    if (arrived > 0 && batch[0]?.tab === 'Exterior') await chooseCover();
  }

  /** Publishing waits meanwhile, and nothing else does. */
  async function sendBatch(batch: Upload[]) {
    batches += 1;
    wizard.setState({ mediaBusy: true });
    try {
      await upload(batch);
    } finally {
      batches -= 1;
      wizard.setState({ mediaBusy: batches > 0 });
    }
  }

  async function handlePickPhoto() {
    const { photoTab, uploads } = store.getState();
    const remaining = MAX_PHOTOS - wizard.getForm().images.length - uploads.length;
    if (remaining <= 0) {
      return alert({
        title: 'Photo limit reached',
        message: `A listing can contain up to ${MAX_PHOTOS} photos.`,
      });
    }
    const uris = await pickPhotos({ several: true });
    if (uris.length > remaining) {
      void alert({
        title: 'Photo limit',
        message: `You can add ${pluralize(remaining, 'more photo')}. Only the first ${remaining} selected will be uploaded.`,
      });
    }
    const batch = uris.slice(0, remaining).map((uri): Upload => {
      lastId += 1;
      return { id: lastId, place: lastId, uri, tab: photoTab, progress: 0, hasFailed: false };
    });
    if (batch.length === 0) return;
    store.setState((now) => ({ uploads: [...now.uploads, ...batch], photoNotice: '' }));
    await sendBatch(batch);
  }

  return {
    ...store,
    dropUpload,

    /** From where it shows soonest. */
    nearest: (photo: string) => uploadedThisVisit.get(photoSource(photo)) ?? photo,

    handlePickPhoto: () =>
      handlePickPhoto().catch((error) =>
        alert({ title: 'Photos could not be added', message: getErrorMessage(error) }),
      ),

    retryUpload(failed: Upload) {
      lastId += 1;
      const again = { ...failed, id: lastId, progress: 0, hasFailed: false };
      store.setState(({ uploads }) => ({
        uploads: uploads.map((upload) => (upload.id === failed.id ? again : upload)),
        photoNotice: '',
      }));
      void sendBatch([again]);
    },

    removePhoto(photo: string) {
      const source = photoSource(photo);
      notify('');
      wizard.change({ images: wizard.getForm().images.filter((other) => photoSource(other) !== source) });
      if (uploadedThisVisit.delete(source) && !wizard.savedPhotos.has(source)) void deleteFile(source);
    },

    movePhoto(tab: PhotoTab, from: number, to: number) {
      const { images } = wizard.getForm();
      for (const index of [from, to]) picked.delete(photosOfTab(images, tab)[index] ?? '');
      notify('');
      const moved = swapPhotos(images, tab, from, to);
      if (moved[0] !== images[0]) chosen = moved[0];
      wizard.change({ images: moved });
    },

    makeCoverPhoto(photo: string) {
      chosen = photo;
      putFirst(photo);
      notify('Cover photo selected.');
    },
  };
}
