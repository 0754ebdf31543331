import { createStore } from 'zustand/vanilla';
import { pluralize } from '@/core/formats';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { deletePublicStorageObject } from '@/data/uploads';
import { getPhotoUrl, MAX_PHOTOS } from '@/features/sell/wizard/form/photos';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';
import { alert } from '@/platform/dialog';
import { pickPhotos } from '@/platform/photoPicker';
import { encodeVehicleImageCategory } from '@/ui/vehicleImagePresentation';
import { selectAutomaticVehicleCover } from './coverPhoto';
import { getTabCategory, insertPhoto, type PhotoTab, photosOfTab, swapPhotos, withCover } from './photoRules';
import { uploadImage } from './uploadImage';
import { type PhotoUploadResult, uploadPhotos } from './uploadPhotos';

/** A picked photo that is uploading, or has failed to upload. */
export interface Upload {
  id: number;
  /** Increases with each picked photo. A retry keeps it. */
  pickOrder: number;
  uri: string;
  tab: PhotoTab;
  /** In percent. Compressing the photo is the first half. */
  progress: number;
  hasFailed: boolean;
}

interface PhotosState {
  photoTab: PhotoTab;
  uploads: readonly Upload[];
  /** A message about the cover photo, such as "Cover photo selected." */
  photoNotice: string;
}

const deleteFile = (url: string) =>
  deletePublicStorageObject(url, 'listings').catch((error) =>
    console.warn('Could not immediately delete unsaved photo:', error),
  );

export function createListingPhotoStore(wizard: SellWizard) {
  const store = createStore<PhotosState>(() => ({ photoTab: 'Exterior', uploads: [], photoNotice: '' }));
  /** The local files of the photos that this form has uploaded, by URL. */
  const uploadedThisVisit = new Map<string, string>();
  /** The `pickOrder` of uploaded photos. `insertPhoto` ignores photos without an entry. */
  const pickOrders = new Map<string, number>();
  /** The cover that the seller has chosen. While this photo is first, no other cover is recommended. */
  let chosenCover: string | undefined;
  let lastId = 0;
  let activeBatches = 0;

  const setNotice = (photoNotice: string) => store.setState({ photoNotice });

  /** Returns `false` once the upload has finished, failed or been removed. */
  const isPending = ({ id }: Upload) =>
    store.getState().uploads.some((upload) => upload.id === id && !upload.hasFailed);

  const updateUpload = ({ id }: Upload, changes: Partial<Upload>) =>
    store.setState(({ uploads }) => ({
      uploads: uploads.map((upload) => (upload.id === id ? { ...upload, ...changes } : upload)),
    }));

  const removeUpload = ({ id }: Upload) =>
    store.setState(({ uploads }) => ({ uploads: uploads.filter((upload) => upload.id !== id) }));

  async function storeFile(upload: Upload, file: string) {
    if (!isPending(upload)) throw new Error('This upload was removed or has failed.');
    updateUpload(upload, { progress: 50 });
    const category = upload.tab.toLowerCase() as Lowercase<PhotoTab>;
    const url = await uploadImage(file, category, upload.id);
    if (!isPending(upload)) void deleteFile(url);
    return url;
  }

  function handleUploadResult(upload: Upload, { url, error }: PhotoUploadResult) {
    if (!isPending(upload)) return;
    if (error !== undefined) return updateUpload(upload, { hasFailed: true });
    const photo = encodeVehicleImageCategory(url, getTabCategory(upload.tab));
    uploadedThisVisit.set(url, upload.uri);
    pickOrders.set(photo, upload.pickOrder);
    wizard.change({ images: insertPhoto(wizard.getForm().images, photo, pickOrders) });
    removeUpload(upload);
  }

  /** Without a `pickOrder`, the cover stays first when other uploads finish. */
  function setCover(photo: string) {
    pickOrders.delete(photo);
    wizard.change({ images: withCover(wizard.getForm().images, photo) });
  }

  async function chooseCover() {
    const { images } = wizard.getForm();
    // Keep the current cover first when other uploads finish.
    pickOrders.delete(images[0] ?? '');
    if (images.length < 2 || images[0] === chosenCover) return;
    setNotice('Checking for the best front photo...');
    const { images: reordered, message } = await selectAutomaticVehicleCover(images);
    const currentImages = wizard.getForm().images;
    // In the meantime, the seller may have changed the cover or removed the recommended photo.
    if (currentImages[0] !== images[0]) return;
    const [cover] = reordered;
    if (cover && currentImages.includes(cover)) setCover(cover);
    setNotice(message);
  }

  async function uploadBatch(batch: Upload[]) {
    const results = await uploadPhotos(
      batch.map(({ uri }) => uri),
      {
        uploadFile: (file, index) => storeFile(batch[index] as Upload, file),
        onPhotoDone: (photo, index) => handleUploadResult(batch[index] as Upload, photo),
      },
    );

    const uploadedCount = results.filter(({ url }) => url && uploadedThisVisit.has(url)).length;
    const failedCount = store
      .getState()
      .uploads.filter(({ id }) => batch.some((one) => one.id === id)).length;
    if (failedCount > 0) {
      void alert({
        title: 'Some photos could not upload',
        message: `${uploadedCount} uploaded, ${failedCount} failed. Please try the failed photos again.`,
      });
    }
    if (uploadedCount > 0 && batch[0]?.tab === 'Exterior') await chooseCover();
  }

  /** `mediaBusy` prevents publishing until all batches are done. */
  async function runBatch(batch: Upload[]) {
    activeBatches += 1;
    wizard.setState({ mediaBusy: true });
    try {
      await uploadBatch(batch);
    } finally {
      activeBatches -= 1;
      wizard.setState({ mediaBusy: activeBatches > 0 });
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
    const uris = await pickPhotos({ multiple: true });
    if (uris.length > remaining) {
      void alert({
        title: 'Photo limit',
        message: `You can add ${pluralize(remaining, 'more photo')}. Only the first ${remaining} selected will be uploaded.`,
      });
    }
    const batch = uris.slice(0, remaining).map((uri): Upload => {
      lastId += 1;
      return { id: lastId, pickOrder: lastId, uri, tab: photoTab, progress: 0, hasFailed: false };
    });
    if (batch.length === 0) return;
    store.setState((state) => ({ uploads: [...state.uploads, ...batch], photoNotice: '' }));
    await runBatch(batch);
  }

  return {
    ...store,
    removeUpload,

    /** For photos that were uploaded from this form, returns the local file, which needs no download. */
    getDisplayUri: (photo: string) => uploadedThisVisit.get(getPhotoUrl(photo)) ?? photo,

    handlePickPhoto: () =>
      handlePickPhoto().catch((error) =>
        alert({ title: 'Photos could not be added', message: getErrorMessage(error) }),
      ),

    retryUpload(failed: Upload) {
      lastId += 1;
      const retried = { ...failed, id: lastId, progress: 0, hasFailed: false };
      store.setState(({ uploads }) => ({
        uploads: uploads.map((upload) => (upload.id === failed.id ? retried : upload)),
        photoNotice: '',
      }));
      void runBatch([retried]);
    },

    removePhoto(photo: string) {
      const source = getPhotoUrl(photo);
      setNotice('');
      wizard.change({ images: wizard.getForm().images.filter((other) => getPhotoUrl(other) !== source) });
      if (uploadedThisVisit.delete(source) && !wizard.savedPhotos.has(source)) void deleteFile(source);
    },

    movePhoto(tab: PhotoTab, from: number, to: number) {
      const { images } = wizard.getForm();
      for (const index of [from, to]) pickOrders.delete(photosOfTab(images, tab)[index] ?? '');
      setNotice('');
      const moved = swapPhotos(images, tab, from, to);
      if (moved[0] !== images[0]) chosenCover = moved[0];
      wizard.change({ images: moved });
    },

    makeCoverPhoto(photo: string) {
      chosenCover = photo;
      setCover(photo);
      setNotice('Cover photo selected.');
    },
  };
}
