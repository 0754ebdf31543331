/*
 * Runs the parser on one sample that mixes real headings with near misses.
 */
import { parseAgreementText } from './agreementText';

test('splits paragraphs and headings at any number of blank lines', () => {
  // Includes a separator line holding only a space and a tab, and one pair of Windows line ends.
  const text =
    '# Agreement\n\n## 1. Fees\n \t\n\n### 1.1 When\r\n\r\nOn the day.\nOr after.\n\n#### Note\n\n#No space\n';
  expect(parseAgreementText(text)).toEqual([
    { text: 'Agreement', level: 1 },
    { text: '1. Fees', level: 2 },
    { text: '1.1 When', level: 3 },
    { text: 'On the day.\nOr after.', level: 0 },
    { text: '#### Note', level: 0 },
    { text: '#No space', level: 0 },
  ]);
});
