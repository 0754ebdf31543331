/*
 * Pins down the rules for guides in three tables: how Markdown is counted into minutes, how date
 * and time are joined, and which page numbers are offered. Many rows sit right at a limit, such as
 * 220 and 221 words.
 */
import { formatGuideFacts, getPageNumbers, guideReadTime } from './guideRules';

const words = (count: number) => 'word '.repeat(count);

// Hyphens split words, so 219 words and "used-car" make 221 and need 2 minutes. A link counts by
// its text and an image not at all, which keeps the next two rows at 220.
test.each([
  ['', 1],
  [words(220), 1],
  [words(221), 2],
  [words(441), 3],
  [`${words(219)}used-car`, 2],
  [`${words(219)}[a](https://x.example/b c)`, 1],
  [`${words(219)}![a picture of it](b.jpg) word`, 1],
  [`${words(218)}# **one** | \`two\``, 1],
])('the reading time of text %#', (text, minutes) => expect(guideReadTime(text)).toBe(minutes));

test.each([
  [{ publishedAt: '2026-03-05T12:00:00Z' }, '5 Mar 2026 · 1 min'],
  [{ publishedAt: 'soon' }, '1 min'],
  [{ publishedAt: null, content: words(300) }, '2 min'],
])('the facts of a guide: %j', (fields, facts) => {
  expect(formatGuideFacts({ id: '1', slug: 'a', title: 'A', excerpt: '', ...fields })).toBe(facts);
});

// Up to nine pages are listed in full. From ten on, the first, the last and those within three of
// the current page remain.
test.each([
  [1, 1, [1]],
  [4, 9, [1, 2, 3, 4, 5, 6, 7, 8, 9]],
  [1, 10, [1, 2, 3, 4, 10]],
  [6, 20, [1, 3, 4, 5, 6, 7, 8, 9, 20]],
  [20, 20, [1, 17, 18, 19, 20]],
])('the page numbers on page %i of %i', (shown, pages, numbers) =>
  expect(getPageNumbers(shown, pages)).toEqual(numbers),
);
