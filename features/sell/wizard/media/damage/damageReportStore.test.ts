/*
 * Tests the damage report store together with a real wizard and form, while uploads, dialogs and
 * the photo picker are mocked. Most checks convert the form's entries back to API records, so they
 * also cover the conversion in both directions. The cases cover editing, the rule of one open
 * report, the limit on records, and uploads that fail or finish late.
 */
import { convertAndCompress, uploadToStorage } from '@/data/uploads';
import { damageEntryToRecord, damageRecordToEntry } from '@/features/sell/wizard/form/damageEntries';
import { createSellForm } from '@/features/sell/wizard/form/formValues';
import { createSellWizard } from '@/features/sell/wizard/sellWizard';
import { alert } from '@/platform/dialog';
import { pickPhotos } from '@/platform/photoPicker';
import { createDamageReportStore } from './damageReportStore';

jest.mock('@/data/uploads');
jest.mock('@/platform/dialog');
jest.mock('@/platform/photoPicker');

const surfacePoint = { fx: 0.5, fy: 0.4, fz: 0.9 };
/** As returned by the API. The form would write the type in capitals. */
const record = {
  id: 'd1',
  part: 'bonnet',
  type: 'scratch - By the badge',
  size: 'LARGE',
  coords: { x: 41, y: 22, view: 'FRONT' as const, surfacePoint, referenceBodyType: 'SUV' },
  imageUrl: 'https://photos.test/1.jpg',
};

// Forgets earlier calls, so that `getAlertTitle` can't return an alert from a previous test. Mock
// implementations are kept.
beforeEach(() => jest.clearAllMocks());

function open(count = 1) {
  const damageRecords = Array.from({ length: count }, (_, index) =>
    damageRecordToEntry({ ...record, id: `d${index + 1}` }),
  );
  // The body type differs from the record's "SUV" on purpose: an edit must keep the record's own
  // value, while a new report gets the form's.
  const wizard = createSellWizard({ ...createSellForm({}), bodyType: 'HATCHBACK', damageRecords });
  const report = wizard.getStore(createDamageReportStore);
  const getSavedRecords = () => wizard.getForm().damageRecords.map(damageEntryToRecord);
  const getAlertTitle = () => jest.mocked(alert).mock.lastCall?.[0].title;
  return { wizard, report, getSavedRecords, getAlertTitle };
}

// Unchanged fields must come back exactly as they were. The type stays in lower case unless type
// or description really changes, and spaces around the description don't count as a change. A new
// panel resets `x`, `y` and `view`, but keeps the touched point.
test.each([
  ['no field', {}, 'By the badge', record],
  ['only whitespace', {}, ' By the badge ', record],
  ['the description', {}, 'Small', { ...record, type: 'SCRATCH - Small' }],
  ['the type', { type: 'DENT' as const }, 'By the badge', { ...record, type: 'DENT - By the badge' }],
  [
    'the panel',
    { zone: 'Roof' },
    'By the badge',
    { ...record, part: 'roof', coords: { ...record.coords, x: 50, y: 50, view: 'TOP' } },
  ],
])('editing %s leaves the rest of a damage record unchanged', (_, changes, description, expected) => {
  const { report, getSavedRecords } = open();
  report.editRecord('d1');
  report.change(changes);
  report.setState({ description });
  report.confirmAdd();
  expect(getSavedRecords()).toEqual([expected]);
});

test('only one report can be open, until it is saved or cancelled', () => {
  const { wizard, report, getSavedRecords, getAlertTitle } = open();
  report.start('Roof', surfacePoint);
  expect(wizard.getState().damageReportOpen).toBe(true);
  // Neither this call nor the next may replace the open report.
  report.start('Front Bumper');
  report.editRecord('d1');
  expect(getAlertTitle()).toBe('Finish the current damage report');
  // Has no effect while a report is open: "d1" is still among the saved records below.
  report.removeRecord('d1');
  // Moves the open report to another area but keeps its `surfacePoint`. An area that isn't a known
  // zone keeps its name as typed and gets the middle of the front view as its coordinates.
  report.chooseArea('Tow bar');
  report.confirmAdd();
  expect(wizard.getState().damageReportOpen).toBe(false);
  expect(getSavedRecords()).toEqual([
    record,
    {
      id: expect.any(String),
      part: 'Tow bar',
      type: 'SCRATCH',
      size: 'MODERATE',
      coords: { x: 50, y: 50, view: 'FRONT', surfacePoint, referenceBodyType: 'HATCHBACK' },
      imageUrl: null,
    },
  ]);
  // With the report saved, removal works again and leaves one of the two records. The cancelled
  // report after it must add nothing.
  report.removeRecord('d1');
  report.chooseArea('Roof');
  report.reset();
  expect(getSavedRecords()).toHaveLength(1);
});

test('allows 100 reports, which can still be edited', () => {
  // The list is full at 100, so a new report is refused. Editing replaces a record in its place,
  // which leaves the length at 100 and "d100" at index 99.
  const { report, getSavedRecords, getAlertTitle } = open(100);
  report.start('Roof');
  expect(getAlertTitle()).toBe('Damage report limit');
  report.editRecord('d100');
  report.change({ type: 'CRACK' });
  report.confirmAdd();
  expect(getSavedRecords()).toHaveLength(100);
  expect(getSavedRecords()[99]?.type).toBe('CRACK - By the badge');
});

test('a failed photo upload prevents saving, and a late upload isn’t added to the next report', async () => {
  jest.mocked(convertAndCompress).mockImplementation(async (uri) => uri);
  jest.mocked(pickPhotos).mockResolvedValue(['photo']);
  const { report, getSavedRecords, getAlertTitle } = open(0);
  report.start('Roof');
  // Only the first upload fails. The next one gets the promise set up further down.
  jest.mocked(uploadToStorage).mockRejectedValueOnce(new Error('OFFLINE'));
  await report.pickPhoto();
  report.confirmAdd();
  expect(getAlertTitle()).toBe('Photo upload incomplete');
  expect(getSavedRecords()).toEqual([]);

  let finishUpload = (_url: string) => {};
  // The promise runs its callback at once, so `finishUpload` is the real resolver before the
  // upload begins.
  jest.mocked(uploadToStorage).mockReturnValueOnce(
    new Promise((resolve) => {
      finishUpload = resolve;
    }),
  );
  const uploading = report.pickPhoto();
  // Lets the mocked picker and compression settle, so that the save below is tried while the
  // upload is pending.
  await new Promise(process.nextTick);
  report.confirmAdd();
  expect(getSavedRecords()).toEqual([]);
  // Cancels the report during its upload and opens another, which the late photo must not join.
  report.reset();
  report.start('Front Bumper');
  finishUpload('https://photos.test/late.jpg');
  // Waits until the store has dealt with the late result. Otherwise the save could come first and
  // the test would prove nothing.
  await uploading;
  report.confirmAdd();
  expect(getSavedRecords()).toMatchObject([{ part: 'front-bumper', imageUrl: null }]);
});
