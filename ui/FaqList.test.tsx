/*
 * Tests which answers `FaqList` shows after presses, with and without `allowsMultiple`. `answers`
 * reads the screen anew on each call and returns one boolean per question in list order, so
 * `[true, false, true]` means that the first and third are open.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import { FaqList } from './FaqList';

const questions = ['One', 'Two', 'Three'].map((question) => ({ question, answer: `Answer ${question}` }));
const answers = () => questions.map(({ answer }) => screen.queryByText(answer) !== null);
const press = (name: string) => userEvent.press(screen.getByRole('button', { name }));

test('shows one answer at a time, and closes it on a second press', async () => {
  render(<FaqList initialIndex={0} questions={questions} />);
  expect(answers()).toEqual([true, false, false]);
  await press('Three');
  expect(answers()).toEqual([false, false, true]);
  await press('Three');
  expect(answers()).toEqual([false, false, false]);
});

test('shows several answers with `allowsMultiple`', async () => {
  render(<FaqList allowsMultiple questions={questions} />);
  await press('Three');
  // Pressed after "Three" to show that the order of opening doesn't matter.
  await press('One');
  expect(answers()).toEqual([true, false, true]);
  await press('Three');
  expect(answers()).toEqual([true, false, false]);
});
