import { toAccountForm } from './accountForm';
import { saveChanges, settleSave, takeOver, unchanged } from './formChanges';

const user = { id: 'u1', email: 'a@b.uk', firstName: 'Ann', phone: '1', postcode: 'LS1' };
const loaded = toAccountForm(user, { ...user, role: 'BUYER', postcode: 'YO1' });
const type = (edits: object) => ({ ...unchanged, edits });

test('what went unanswered is sent again, also when the old value is back', async () => {
  const known = { phone: '1', firstName: 'Ann' };
  const unanswered = new Set<string>();
  const save = jest.fn().mockRejectedValueOnce(new Error('REQUEST_TIMEOUT'));
  await expect(saveChanges({ ...known, phone: '2' }, known, unanswered, save)).rejects.toThrow();
  await saveChanges(known, known, unanswered, save);
  await saveChanges(known, known, unanswered, save);
  expect(save.mock.calls).toEqual([[{ phone: '2' }], [{ phone: '1' }], [{}]]);
});

test('what is typed while a save is under way is still to be saved', () => {
  const sent = { ...loaded, firstName: ' Anna', phone: '2' };
  expect(
    settleSave(type({ firstName: ' Anna', phone: '23' }), sent, { firstName: 'Anna', phone: '2' }),
  ).toEqual({
    saved: { firstName: 'Anna', phone: '2' },
    edits: { phone: '23' },
  });
});

test.each([
  ['replaces what was typed', { phone: '2' }, type({ phone: '' }), { saved: { phone: '2' }, edits: {} }],
  [
    'leaves other fields alone',
    { phone: '2' },
    type({ firstName: 'Al' }),
    { saved: { phone: '2' }, edits: { firstName: 'Al' } },
  ],
  ['an emptied one counts', { phone: null }, unchanged, { saved: { phone: '' }, edits: {} }],
  [
    'one that the page has saved itself is no news',
    { phone: '2' },
    { saved: { phone: '2' }, edits: { phone: '23' } },
    { saved: { phone: '2' }, edits: { phone: '23' } },
  ],
])('a detail saved elsewhere: %s', (_, change, changes, expected) => {
  expect(takeOver(changes, loaded, user, { ...user, ...change })).toEqual(expected);
});
