/*
 * Tests the listing photo store against a real wizard, with the picker, dialogs, storage and cover
 * recommendation mocked. Each test opens a form, picks files whose names say how long they take to
 * upload, and moves a fake clock to decide which uploads have finished. The photo names in the
 * form then show the resulting order. Most of the cases concern timing: uploads that finish out of
 * order, fail, or overlap with a cover check or with the seller's own changes.
 */
import { convertAndCompress, deletePublicStorageObject, uploadToStorage } from '@/data/uploads';
import { createSellForm } from '@/features/sell/wizard/form/formValues';
import { createSellWizard } from '@/features/sell/wizard/sellWizard';
import { alert } from '@/platform/dialog';
import { pickPhotos } from '@/platform/photoPicker';
import { selectAutomaticVehicleCover } from './coverPhoto';
import { createListingPhotoStore } from './listingPhotoStore';

jest.mock('@/data/uploads');
jest.mock('@/platform/dialog');
jest.mock('@/platform/photoPicker');
jest.mock('./coverPhoto');

const toUrl = (name: string) => `https://photos.test/${name}.jpg`;
/**
 * Has to equal the string that the store builds from a URL and its tab, because photos are
 * compared and looked up by the whole string.
 */
const toPhoto = (name: string, group = 'EXTERIOR') => `${toUrl(name)}#vl-photo=cover,50,50,1.00,${group}`;
const advanceTime = (time: number) => jest.advanceTimersByTimeAsync(time);

/** The file name is the upload time in seconds. "x" never finishes, and "0" fails. */
async function uploadAfterSeconds(file: string) {
  if (file === '0') throw new Error('Too large');
  await new Promise((resolve) => file !== 'x' && setTimeout(resolve, Number(file) * 1000));
  return toUrl(file);
}

beforeEach(() => {
  jest.useFakeTimers();
  // This clears recorded calls but keeps implementations. Some tests install their own cover
  // recommendation, so the defaults are set again below.
  jest.clearAllMocks();
  jest.mocked(convertAndCompress).mockImplementation(async (uri) => uri);
  jest.mocked(uploadToStorage).mockImplementation(uploadAfterSeconds);
  jest.mocked(deletePublicStorageObject).mockResolvedValue();
  jest
    .mocked(selectAutomaticVehicleCover)
    .mockImplementation(async (images) => ({ images, message: 'Checked' }));
});

function open(images: string[] = []) {
  const wizard = createSellWizard({ ...createSellForm({}), images });
  const photos = wizard.getStore(createListingPhotoStore);
  // The store reads the selected tab as soon as this is called, so a later tab change doesn't
  // affect the batch. The promise settles only after the whole batch, so tests move the clock
  // instead of awaiting it.
  const add = (...files: string[]) => {
    jest.mocked(pickPhotos).mockResolvedValueOnce(files);
    return photos.handlePickPhoto();
  };
  const getPhotoNames = () =>
    wizard.getForm().images.map((image) => image.replace(/^.*test\/(.*)\.jpg.*$/, '$1'));
  return { wizard, photos, add, getPhotoNames };
}

test('adds each photo as soon as it is uploaded, in the order of picking', async () => {
  const { wizard, photos, add, getPhotoNames } = open([toPhoto('old')]);
  void add('3', '1', '2');
  await advanceTime(1000);
  expect(getPhotoNames()).toEqual(['old', '1']);
  // The two that remain are "3" and "2". Both are compressed and waiting for storage, which counts
  // as half the progress.
  expect(photos.getState().uploads.map(({ progress }) => progress)).toEqual([50, 50]);
  // A photo that the seller moves keeps its place.
  photos.makeCoverPhoto(toPhoto('1'));
  await advanceTime(2000);
  // "2" finishes first and goes to the end. "3" was picked earlier, so it is inserted before "2".
  // "old" has no pick order and "1" lost its own when it became the cover, so neither is used as
  // an insertion point.
  expect(getPhotoNames()).toEqual(['1', 'old', '3', '2']);
  expect(wizard.getForm().images[3]).toBe(toPhoto('2'));
  // Photos from this device are displayed without a download.
  expect(['old', '2'].map((name) => photos.getDisplayUri(toPhoto(name)))).toEqual([toPhoto('old'), '2']);
  expect(wizard.getState().mediaBusy).toBe(false);
  expect(photos.getState().photoNotice).toBe('Cover photo selected.');
});

test('a slow or failed upload only delays publishing, and can be retried', async () => {
  const { wizard, photos, add, getPhotoNames } = open();
  void add('x', '0', '1');
  await advanceTime(1000);
  photos.setState({ photoTab: 'Interior' });
  void add('2');
  await advanceTime(2000);
  expect(getPhotoNames()).toEqual(['1', '2']);
  expect(wizard.getForm().images[1]).toBe(toPhoto('2', 'INTERIOR'));
  expect(wizard.getState().mediaBusy).toBe(true);

  // The clock now stands at 273 seconds, past the time limit of 270 for "x", which started at 0.
  await advanceTime(270_000);
  expect(wizard.getState().mediaBusy).toBe(false);
  expect(jest.mocked(alert).mock.lastCall?.[0].message).toBe(
    '1 uploaded, 2 failed. Please try the failed photos again.',
  );
  // Uploads stay in the order of picking, so the second one is "0".
  const [, failed] = photos.getState().uploads;
  jest.mocked(uploadToStorage).mockResolvedValueOnce(toUrl('again'));
  if (failed) photos.retryUpload(failed);
  // Moves no time, but lets the pending promises of the retry run.
  await advanceTime(0);
  // The retried photo was picked before the cover, but doesn't replace it.
  expect(getPhotoNames()).toEqual(['1', 'again', '2']);
  expect(photos.getState().uploads).toHaveLength(1);
});

test('removing a photo during its upload also deletes its file', async () => {
  const { photos, add, getPhotoNames } = open();
  void add('1');
  await advanceTime(500);
  for (const upload of photos.getState().uploads) photos.removeUpload(upload);
  // The upload isn't cancelled by the removal. It finishes at 1 second, finds that it is no longer
  // pending, and deletes the stored file. A removed upload counts as neither uploaded nor failed,
  // so no alert appears.
  await advanceTime(1000);
  expect(getPhotoNames()).toEqual([]);
  expect(deletePublicStorageObject).toHaveBeenCalledWith(toUrl('1'), 'listings');
  expect(alert).not.toHaveBeenCalled();
});

test('deletes the file of a removed photo only if no draft or listing may use it', async () => {
  const { wizard, photos, add, getPhotoNames } = open([toPhoto('draft')]);
  void add('1', '2');
  await advanceTime(2000);
  // "2" now counts as used by a saved draft or listing. "draft" was there when the form opened, so
  // the store didn't upload it and leaves its file alone. That leaves "1" as the one file to
  // delete.
  wizard.savedPhotos.add(toUrl('2'));
  for (const name of ['draft', '1', '2']) photos.removePhoto(toPhoto(name));
  expect(getPhotoNames()).toEqual([]);
  expect(jest.mocked(deletePublicStorageObject).mock.calls).toEqual([[toUrl('1'), 'listings']]);
});

test('a late recommendation doesn’t replace a cover chosen by the seller', async () => {
  const { photos, add, getPhotoNames } = open([toPhoto('a'), toPhoto('b')]);
  jest.mocked(selectAutomaticVehicleCover).mockImplementation(async (images) => {
    await new Promise((resolve) => setTimeout(resolve, 5000));
    return { images: [...images].reverse(), message: 'Front photo selected' };
  });
  void add('1');
  await advanceTime(2000);
  expect(photos.getState().photoNotice).toBe('Checking for the best front photo...');
  photos.makeCoverPhoto(toPhoto('b'));
  // The check began at 1 second and answers at 6, with "1" as its recommendation. By then "a" is
  // no longer first, so the answer and its message are dropped.
  await advanceTime(5000);
  expect(getPhotoNames()).toEqual(['b', 'a', '1']);
  expect(photos.getState().photoNotice).toBe('Cover photo selected.');
});

test('the recommended cover stays first when photos picked before it finish uploading', async () => {
  const { photos, add, getPhotoNames } = open();
  photos.setState({ photoTab: 'Interior' });
  void add('9');
  photos.setState({ photoTab: 'Exterior' });
  jest.mocked(selectAutomaticVehicleCover).mockImplementation(async (images) => ({
    images: [...images].reverse(),
    message: 'Front photo selected',
  }));
  void add('1', '2');
  await advanceTime(9000);
  // The check puts "2" first at 2 seconds and removes its pick order. "9" was picked before both
  // others, but finds no photo with a later pick order and goes to the end.
  expect(getPhotoNames()).toEqual(['2', '1', '9']);
  expect(photos.getState().photoNotice).toBe('Front photo selected');
});

test('a photo uploaded during the cover check doesn’t become the cover', async () => {
  const { photos, add, getPhotoNames } = open();
  photos.setState({ photoTab: 'Interior' });
  void add('3');
  photos.setState({ photoTab: 'Exterior' });
  jest.mocked(selectAutomaticVehicleCover).mockImplementation(async (images) => {
    await new Promise((resolve) => setTimeout(resolve, 5000));
    return { images, message: 'Checked' };
  });
  void add('1', '2');
  await advanceTime(9000);
  // "3" arrives at 3 seconds, while the check runs from 2 to 7. The cover "1" loses its pick order
  // when the check starts, so "3" goes before "2" instead of before "1".
  expect(getPhotoNames()).toEqual(['1', '3', '2']);
  expect(photos.getState().photoNotice).toBe('Checked');
});

test.each<[string, (photos: ReturnType<typeof open>['photos']) => void]>([
  ['chosen', (photos) => photos.makeCoverPhoto(toPhoto('b'))],
  ['moved to the front', (photos) => photos.movePhoto('Exterior', 1, 0)],
])('a cover that the seller has %s stays when photos are added', async (_, choose) => {
  const { photos, add, getPhotoNames } = open([toPhoto('a'), toPhoto('b')]);
  jest.mocked(selectAutomaticVehicleCover).mockImplementation(async (images) => ({
    images: [...images].reverse(),
    message: 'Front photo selected',
  }));
  // Both ways make "b" the chosen cover. No recommendation is requested while it is first, so the
  // reversing mock has no effect.
  choose(photos);
  void add('1');
  await advanceTime(2000);
  expect(getPhotoNames()).toEqual(['b', 'a', '1']);
});

test.each([
  [100, 0, 'A listing can contain up to 100 photos.'],
  [95, 5, 'You can add 5 more photos. Only the first 5 selected will be uploaded.'],
  [99, 1, 'You can add 1 more photo. Only the first 1 selected will be uploaded.'],
])('with %i photos, %i of 8 are added', async (count, added, text) => {
  // With 95 photos there is room for 5, so the last 3 of the 8 picked are dropped. With 100, the
  // store shows the alert without opening the picker.
  const { add, getPhotoNames } = open(Array.from({ length: count }, (_, index) => toPhoto(`old${index}`)));
  void add(...Array.from({ length: 8 }, (_, index) => `1.${index}`));
  await advanceTime(10_000);
  expect(getPhotoNames()).toHaveLength(count + added);
  expect(jest.mocked(alert).mock.lastCall?.[0].message).toBe(text);
});

test('moving a photo swaps it with its neighbour in the same tab', () => {
  // "older" has no category and so belongs to the Exterior tab, whose photos are "a", "older" and
  // "c".
  const mixed = [toPhoto('a'), toPhoto('in', 'INTERIOR'), toUrl('older'), toPhoto('c')];
  const { photos, getPhotoNames } = open(mixed);
  photos.movePhoto('Exterior', 0, 1);
  expect(getPhotoNames()).toEqual(['older', 'in', 'a', 'c']);
  // Position 3 is past the end of the tab and -1 is before its start. Without a neighbour to swap
  // with, the order stays the same.
  photos.movePhoto('Exterior', 2, 3);
  photos.movePhoto('Interior', 0, -1);
  expect(getPhotoNames()).toEqual(['older', 'in', 'a', 'c']);
});
