/*
 * Tests the evidence limits, the size texts and the checks before a cancellation request is sent.
 * The tables call the pure functions directly with made-up files, so neither a picker nor a server
 * is involved. Limits are tested from both sides, with the largest accepted value and the first
 * refused one.
 */
import {
  addEvidence,
  formatEvidenceSize,
  formatSelectedFiles,
  getCancellationError,
} from './saleCancellationRules';

const MB = 1024 * 1024;
const photo = (name: string, size?: number) => ({ uri: `file:///${name}`, name, type: 'image/jpeg', size });
const photos = (...names: string[]) => names.map((name) => photo(name, MB));
/**
 * Joining the names shows in one short text which files were kept and in what order.
 */
const getNames = (files: readonly { name: string }[]) => files.map(({ name }) => name).join('');

// In the first row 3 files are selected, so there is room for 2 of the 4 picked: `d` and `e` join,
// and no error is expected for the rest.
test.each([
  ['up to the limit', photos('a', 'b', 'c'), photos('d', 'e', 'f', 'g'), 'abcde', undefined],
  [
    'none above the limit',
    photos(...'abcde'),
    photos('f'),
    'abcde',
    'You can attach up to 5 evidence files.',
  ],
  [
    'none if one is a document',
    photos('a'),
    [photo('b'), { ...photo('c.pdf'), type: 'application/pdf' }],
    'a',
    'c.pdf is not a supported photo or video type.',
  ],
  ['none if one is too large', [], [photo('a'), photo('b', 25 * MB + 1)], '', 'b is larger than 25 MB.'],
  ['one of the maximum size', [], [photo('a', 25 * MB)], 'a', undefined],
  ['one without a name', [], [photo('')], 'evidence', undefined],
])('adds picked files: %s', (_, selected, picked, names, error) => {
  const added = addEvidence(selected, picked);
  expect([getNames(added.files), added.error]).toEqual([names, error]);
});

test('leaves files of unknown size out of the total', () => {
  const files = [photo('a'), photo('b', 1.25 * MB)];
  // 1.25 lies halfway between two tenths and is rounded up to 1.3; the file without a size gets a
  // general label.
  expect(files.map(formatEvidenceSize)).toEqual(['Evidence file', '1.3 MB']);
  expect(formatSelectedFiles(files)).toBe('2/5 files · 1.3 MB selected');
});

test.each([
  ['MUTUAL_AGREEMENT', '', 0, null],
  [
    'VEHICLE_DAMAGED',
    'The bumper is cracked.',
    0,
    'Add at least one photo, screenshot or video for this reason.',
  ],
  ['VEHICLE_DAMAGED', '', 1, null],
  ['OTHER', `  ${'x'.repeat(19)}  `, 0, 'Please explain the reason in at least 20 characters.'],
  ['OTHER', 'x'.repeat(20), 0, null],
] as const)('the error for %s with %j and %d files is %j', (reason, details, count, error) => {
  // The slice yields no file for a count of 0 and one photo for a count of 1.
  expect(getCancellationError(reason, details, photos('a').slice(0, count))).toBe(error);
});
