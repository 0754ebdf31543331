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

const address = (name: string) => `https://photos.test/${name}.jpg`;
const photo = (name: string, group = 'EXTERIOR') => `${address(name)}#vl-photo=cover,50,50,1.00,${group}`;
const waitFor = (time: number) => jest.advanceTimersByTimeAsync(time);

/** Files arrive after as many seconds as their name says; "x" never does, "0" fails. */
async function arrive(file: string) {
  if (file === '0') throw new Error('Too large');
  await new Promise((done) => file !== 'x' && setTimeout(done, Number(file) * 1000));
  return address(file);
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.mocked(convertAndCompress).mockImplementation(async (uri) => uri);
  jest.mocked(uploadToStorage).mockImplementation(arrive);
  jest.mocked(deletePublicStorageObject).mockResolvedValue();
  jest
    .mocked(selectAutomaticVehicleCover)
    .mockImplementation(async (images) => ({ images, message: 'Checked' }));
});

function open(images: string[] = []) {
  const wizard = createSellWizard({ ...createSellForm({}), images });
  const photos = wizard.part(createListingPhotoStore);
  const add = (...files: string[]) => {
    jest.mocked(pickPhotos).mockResolvedValueOnce(files);
    return photos.handlePickPhoto();
  };
  const sources = () => wizard.getForm().images.map((image) => image.replace(/^.*test\/(.*)\.jpg.*$/, '$1'));
  return { wizard, photos, add, sources };
}

test('each photo joins the listing as it arrives, in the order in which they were picked', async () => {
  const { wizard, photos, add, sources } = open([photo('old')]);
  void add('3', '1', '2');
  await waitFor(1000);
  expect(sources()).toEqual(['old', '1']);
  expect(photos.getState().uploads.map(({ progress }) => progress)).toEqual([50, 50]);
  // What the seller moves meanwhile stays there.
  photos.makeCoverPhoto(photo('1'));
  await waitFor(2000);
  expect(sources()).toEqual(['1', 'old', '3', '2']);
  expect(wizard.getForm().images[3]).toBe(photo('2'));
  // Those that lie on the device aren't fetched from the server.
  expect(['old', '2'].map((name) => photos.nearest(photo(name)))).toEqual([photo('old'), '2']);
  expect(wizard.getState().mediaBusy).toBe(false);
  expect(photos.getState().photoNotice).toBe('Cover photo selected.');
});

test('a photo that hangs or fails holds up nothing but publishing, and can be tried again', async () => {
  const { wizard, photos, add, sources } = open();
  void add('x', '0', '1');
  await waitFor(1000);
  photos.setState({ photoTab: 'Interior' });
  void add('2');
  await waitFor(2000);
  expect(sources()).toEqual(['1', '2']);
  expect(wizard.getForm().images[1]).toBe(photo('2', 'INTERIOR'));
  expect(wizard.getState().mediaBusy).toBe(true);

  await waitFor(270_000);
  expect(wizard.getState().mediaBusy).toBe(false);
  expect(jest.mocked(alert).mock.lastCall?.[0].message).toBe(
    '1 uploaded, 2 failed. Please try the failed photos again.',
  );
  const [, failed] = photos.getState().uploads;
  jest.mocked(uploadToStorage).mockResolvedValueOnce(address('again'));
  if (failed) photos.retryUpload(failed);
  await waitFor(0);
  // It stands where it was picked, behind the cover.
  expect(sources()).toEqual(['1', 'again', '2']);
  expect(photos.getState().uploads).toHaveLength(1);
});

test('a photo that is taken back on its way never arrives, and leaves no file', async () => {
  const { photos, add, sources } = open();
  void add('1');
  await waitFor(500);
  for (const upload of photos.getState().uploads) photos.dropUpload(upload);
  await waitFor(1000);
  expect(sources()).toEqual([]);
  expect(deletePublicStorageObject).toHaveBeenCalledWith(address('1'), 'listings');
  expect(alert).not.toHaveBeenCalled();
});

test('only photos that no listing shows are deleted with their file', async () => {
  const { wizard, photos, add, sources } = open([photo('draft')]);
  void add('1', '2');
  await waitFor(2000);
  wizard.savedPhotos.add(address('2'));
  for (const name of ['draft', '1', '2']) photos.removePhoto(photo(name));
  expect(sources()).toEqual([]);
  expect(jest.mocked(deletePublicStorageObject).mock.calls).toEqual([[address('1'), 'listings']]);
});

test('the seller’s own choice of a cover counts more than a late recommendation', async () => {
  const { photos, add, sources } = open([photo('a'), photo('b')]);
  jest.mocked(selectAutomaticVehicleCover).mockImplementation(async (images) => {
    await new Promise((done) => setTimeout(done, 5000));
    return { images: [...images].reverse(), message: 'Front photo selected' };
  });
  void add('1');
  await waitFor(2000);
  expect(photos.getState().photoNotice).toBe('Checking for the best front photo...');
  photos.makeCoverPhoto(photo('b'));
  await waitFor(5000);
  expect(sources()).toEqual(['b', 'a', '1']);
  expect(photos.getState().photoNotice).toBe('Cover photo selected.');
});

test('the cover that was found stays first, whatever was picked before it and arrives later', async () => {
  const { photos, add, sources } = open();
  photos.setState({ photoTab: 'Interior' });
  void add('9');
  photos.setState({ photoTab: 'Exterior' });
  jest.mocked(selectAutomaticVehicleCover).mockImplementation(async (images) => ({
    images: [...images].reverse(),
    message: 'Front photo selected',
  }));
  void add('1', '2');
  await waitFor(9000);
  expect(sources()).toEqual(['2', '1', '9']);
  expect(photos.getState().photoNotice).toBe('Front photo selected');
});

test('a photo that arrives while a cover is looked for doesn’t become the cover', async () => {
  const { photos, add, sources } = open();
  photos.setState({ photoTab: 'Interior' });
  void add('3');
  photos.setState({ photoTab: 'Exterior' });
  jest.mocked(selectAutomaticVehicleCover).mockImplementation(async (images) => {
    await new Promise((done) => setTimeout(done, 5000));
    return { images, message: 'Checked' };
  });
  void add('1', '2');
  await waitFor(9000);
  expect(sources()).toEqual(['1', '3', '2']);
  expect(photos.getState().photoNotice).toBe('Checked');
});

test.each<[string, (photos: ReturnType<typeof open>['photos']) => void]>([
  ['chosen', (photos) => photos.makeCoverPhoto(photo('b'))],
  ['moved to the front', (photos) => photos.movePhoto('Exterior', 1, 0)],
])('a cover that the seller has %s stays when photos are added', async (_, choose) => {
  const { photos, add, sources } = open([photo('a'), photo('b')]);
  jest.mocked(selectAutomaticVehicleCover).mockImplementation(async (images) => ({
    images: [...images].reverse(),
    message: 'Front photo selected',
  }));
  choose(photos);
  void add('1');
  await waitFor(2000);
  expect(sources()).toEqual(['b', 'a', '1']);
});

test.each([
  [100, 0, 'A listing can contain up to 100 photos.'],
  [95, 5, 'You can add 5 more photos. Only the first 5 selected will be uploaded.'],
  [99, 1, 'You can add 1 more photo. Only the first 1 selected will be uploaded.'],
])('with %i photos, %i of 8 are added', async (count, added, text) => {
  const { add, sources } = open(Array.from({ length: count }, (_, index) => photo(`old${index}`)));
  void add(...Array.from({ length: 8 }, (_, index) => `1.${index}`));
  await waitFor(10_000);
  expect(sources()).toHaveLength(count + added);
  expect(jest.mocked(alert).mock.lastCall?.[0].message).toBe(text);
});

test('a photo changes places with its neighbour of the same tab', () => {
  const mixed = [photo('a'), photo('in', 'INTERIOR'), address('older'), photo('c')];
  const { photos, sources } = open(mixed);
  photos.movePhoto('Exterior', 0, 1);
  expect(sources()).toEqual(['older', 'in', 'a', 'c']);
  photos.movePhoto('Exterior', 2, 3);
  photos.movePhoto('Interior', 0, -1);
  expect(sources()).toEqual(['older', 'in', 'a', 'c']);
});
