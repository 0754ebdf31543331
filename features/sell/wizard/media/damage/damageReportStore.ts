/*
 * Keeps one open damage report as a draft beside the wizard's form, and writes it into
 * `damageRecords` when the seller saves it. `start` fills the draft, `change` and the photo upload
 * replace it with edited copies, and `confirmAdd` passes it through `finalizeDamage` and
 * `upsertDamage` to the form, then closes it with `reset`. Saving is blocked while a photo is
 * uploading or has failed. `start` and `reset` also keep the wizard's `damageReportOpen` in step
 * with the draft.
 */
import { createStore } from 'zustand/vanilla';
import { createUuid } from '@/core/uuid';
import type { SurfacePoint } from '@/data/listings/damageApi';
import type { DamageEntry } from '@/features/sell/wizard/form/damageEntries';
import { uploadImage } from '@/features/sell/wizard/media/uploadImage';
import { uploadPhotos } from '@/features/sell/wizard/media/uploadPhotos';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';
import { alert } from '@/platform/dialog';
import { pickPhotos } from '@/platform/photoPicker';
import { finalizeDamage, MAX_DAMAGE_RECORDS, upsertDamage } from './damageRules';

interface DamageReportState {
  /** The open report, except for its current `description`. */
  entry: DamageEntry | null;
  /** Separate from `entry`, so that typing doesn't re-render the 3D model. */
  description: string;
  /**
   * The saved record being edited, or null for a new report. `finalizeDamage` compares the draft
   * with it.
   */
  editingRecord: DamageEntry | null;
  photoUploading: boolean;
  /**
   * Whether picking or uploading a photo has failed. Before saving the report, the seller must then upload a
   * photo, or choose to continue without the failed one.
   */
  photoFailed: boolean;
  manualPickerOpen: boolean;
  customArea: string;
}

/**
 * `start` doesn't set the photo flags, so it relies on `reset` having restored them from here.
 * `manualPickerOpen` and `customArea` aren't included, so closing a report leaves them as they
 * are.
 */
const closedReport = {
  entry: null,
  description: '',
  editingRecord: null,
  photoUploading: false,
  photoFailed: false,
};

export function createDamageReportStore(wizard: SellWizard) {
  const store = createStore<DamageReportState>(() => ({
    ...closedReport,
    manualPickerOpen: false,
    customArea: '',
  }));
  /** Increased when a report closes, so that a late upload isn't added to the next report. */
  let reportNumber = 0;

  function start(zone: string, surfacePoint?: SurfacePoint, record?: DamageEntry) {
    if (store.getState().entry) {
      void alert({
        title: 'Finish the current damage report',
        message: 'Save or cancel the current report before adding another.',
      });
      return;
    }
    // Editing is exempt because `upsertDamage` replaces the record with the same id. With 100
    // records, a new report is refused, but an existing one can still be changed.
    if (!record && wizard.getForm().damageRecords.length >= MAX_DAMAGE_RECORDS) {
      void alert({
        title: 'Damage report limit',
        message: `A listing can have up to ${MAX_DAMAGE_RECORDS} damage records.`,
      });
      return;
    }
    const newEntry: DamageEntry = { id: createUuid(), zone, type: 'SCRATCH', description: '', surfacePoint };
    store.setState({
      entry: record ?? newEntry,
      description: record?.description ?? '',
      editingRecord: record ?? null,
      manualPickerOpen: false,
    });
    wizard.setState({ damageReportOpen: true });
  }

  const change = (changes: Partial<DamageEntry>) =>
    store.setState(({ entry }) => ({ entry: entry && { ...entry, ...changes } }));

  function reset() {
    reportNumber += 1;
    store.setState(closedReport);
    wizard.setState({ damageReportOpen: false });
  }

  function handlePhotoError() {
    store.setState({ photoUploading: false, photoFailed: true });
    void alert({
      title: 'Photo upload failed',
      message: 'Retry the photo upload before saving this damage report.',
    });
  }

  async function uploadReportPhoto(uri: string) {
    const currentReport = reportNumber;
    store.setState({ photoUploading: true });
    const { length } = wizard.getForm().damageRecords;
    const [photo] = await uploadPhotos([uri], { uploadFile: (file) => uploadImage(file, 'damage', length) });
    // Must come before any state change. If the upload began as report 3 and `reset` has since
    // made the number 4, neither its photo nor its error may reach the current draft.
    if (currentReport !== reportNumber) return;
    if (!photo?.url) return handlePhotoError();
    change({ imageUrl: photo.url });
    store.setState({ photoUploading: false, photoFailed: false });
  }

  return {
    ...store,
    start,
    change,
    reset,

    editRecord(id: string) {
      const record = wizard.getForm().damageRecords.find((entry) => entry.id === id);
      if (record) start(record.zone, record.surfacePoint, record);
    },

    chooseArea(zone: string) {
      if (!store.getState().entry) return start(zone);
      change({ zone });
      store.setState({ manualPickerOpen: false });
    },

    async pickPhoto() {
      const uris = await pickPhotos({ quality: 0.85 }).catch(() => null);
      // Read after the picker closes, as the report may have been closed or another upload started
      // in the meantime. An empty choice changes nothing, while a rejected pick counts as a failed
      // photo.
      const { entry, photoUploading } = store.getState();
      if (!entry || photoUploading) return;
      if (!uris) return handlePhotoError();
      if (uris[0]) await uploadReportPhoto(uris[0]);
    },

    confirmAdd() {
      const { entry, description, editingRecord, photoUploading, photoFailed } = store.getState();
      if (!entry || photoUploading) return;
      if (photoFailed) {
        void alert({
          title: 'Photo upload incomplete',
          message: 'Retry the upload or explicitly continue without the failed photo before saving.',
        });
        return;
      }
      const { damageRecords, bodyType } = wizard.getForm();
      // The typed text lives outside `entry`, so it is merged in here. If the zone differs from
      // that of `editingRecord`, the saved `coords` are dropped.
      const finished = finalizeDamage({ ...entry, description }, editingRecord, bodyType);
      wizard.change({ damageRecords: upsertDamage(damageRecords, finished) });
      reset();
    },

    removeRecord(id: string) {
      // The open report may be an edit of this record. Saving it after the removal would add the
      // record again, because `upsertDamage` appends an entry whose id it doesn't find.
      if (store.getState().entry) return;
      wizard.change({ damageRecords: wizard.getForm().damageRecords.filter((entry) => entry.id !== id) });
    },
  };
}
