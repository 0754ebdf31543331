/*
 * Checks which picked files join a selection, how sizes are worded and which cancellation requests
 * are turned down. Small builders make JPEG records with or without a size, and the tables pair
 * them with the expected names and messages. No file is opened: the records are plain objects
 * whose `uri` is just a text.
 */
import { addEvidence, formatFileSize, formatSelectedFiles, getCancellationError } from './evidenceRules';

const MB = 1024 * 1024;
const photo = (name: string, size?: number) => ({ uri: `file:///${name}`, name, type: 'image/jpeg', size });
const photos = (...names: string[]) => names.map((name) => photo(name, MB));
const getNames = (files: readonly { name: string }[]) => files.map(({ name }) => name).join('');

// The size rows sit on both sides of the limit: 25 MB is 26,214,400 bytes and is accepted, while
// `b` has 26,214,401.
test.each([
  ['as far as there is room', photos('a', 'b', 'c'), photos('d', 'e', 'f', 'g'), 'abcde', undefined],
  ['not beyond five', photos(...'abcde'), photos('f'), 'abcde', 'You can attach up to 5 evidence files.'],
  [
    'none beside a document',
    photos('a'),
    [photo('b'), { ...photo('c.pdf'), type: 'application/pdf' }],
    'a',
    'c.pdf is not a supported photo or video type.',
  ],
  ['none beside a large one', [], [photo('a'), photo('b', 25 * MB + 1)], '', 'b is larger than 25 MB.'],
  ['one of the largest size', [], [photo('a', 25 * MB)], 'a', undefined],
  ['one without a name', [], [photo('')], 'evidence', undefined],
])('picked files are added: %s', (_, selected, picked, names, error) => {
  const added = addEvidence(selected, picked);
  expect([getNames(added.files), added.error]).toEqual([names, error]);
});

test('a file whose size isn’t known counts for nothing in the total', () => {
  const files = [photo('a'), photo('b', 1.25 * MB)];
  expect(files.map(formatFileSize)).toEqual(['Evidence file', '1.3 MB']);
  // The file without a size still counts as one of the 2 files; it just adds 0 bytes to the sum.
  expect(formatSelectedFiles(files)).toBe('2/5 files · 1.3 MB selected');
});

// The padded text is 23 characters long but 19 without its spaces, so this row fails if the spaces
// are counted.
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
] as const)('%s with %j and %d files: %j', (reason, details, count, error) => {
  expect(getCancellationError(reason, details, photos('a').slice(0, count))).toBe(error);
});
