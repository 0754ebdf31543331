/*
 * Checks the parser's output on small HTML samples and one Markdown sample. A sample goes through
 * `parseContent`, and `outline` then turns the resulting block tree into short strings and nested
 * arrays, which are compared with the expected ones. `outline` and `describeBlock` call each
 * other, so each column in the tree becomes one more level of array in the expectation. Picture
 * labels are left out of the short form, so a change to them goes unnoticed here.
 */
import { settings } from '@/core/settings';
import { type ContentBlock, parseContent, type TextRun } from './parseContent';

/**
 * Calls itself for nested runs, so a link that contains bold text comes out as `[*text*](href)`.
 * Line breaks stay in the string, which lets a case show exactly which run a break belongs to.
 */
const formatRuns = (runs: TextRun[]): string =>
  runs
    .map((run) => {
      if (typeof run === 'string') return run;
      const inner = formatRuns(run.runs);
      // Bold is tested first, so a run with both `isBold` and `href` would lose its address here.
      // The parser puts just one of the two on a run.
      return run.isBold ? `*${inner}*` : `[${inner}](${run.href})`;
    })
    .join('');

/** Describes the blocks as short texts, so that the cases are easy to read. */
const outline = (blocks: ContentBlock[]): unknown[] => blocks.map(describeBlock);

/**
 * There is no default case: a new block kind gives `undefined` here, which shows up as a mismatch
 * in the case that produces it.
 */
function describeBlock(block: ContentBlock): unknown {
  switch (block.kind) {
    case 'text':
      // `isLoose` wins over `isItem`. The parser sets `isItem` to false on ordinary paragraphs,
      // which therefore get no prefix.
      return (block.isLoose ? 'loose: ' : block.isItem ? '• ' : '') + formatRuns(block.runs);
    case 'heading':
      return `${'#'.repeat(block.level)} ${block.text}`;
    case 'eyebrow':
      return `eyebrow: ${block.text}`;
    case 'link':
      return `button: ${block.label} → ${block.href}`;
    case 'picture':
      return `picture: ${block.url}`;
    case 'table':
      return block.rows.map((cells) => cells.map(({ heading, runs }) => [heading, formatRuns(runs)]));
    case 'column':
      return outline(block.blocks);
  }
}

/**
 * Joins by plain concatenation, whereas the parser resolves the path with `new URL`. The two agree
 * as long as the base address is an origin without a trailing slash.
 */
const getWebsiteUrl = (path: string) => `${settings.WEBSITE_BASE_URL}${path}`;

// The first entry of each row becomes the test's name through `%s`. Spaces in the expected strings
// matter. In the wrapped paragraph, the text before the link ends with a space, so ` talk ` loses
// its leading space and keeps its trailing one; ` .` then loses its own leading space, which gives
// `[talk ](/chat). `. In the list item, the break due before the heading is written with the
// heading's first word, so it lands inside the bold run as `*\nCreate it*`.
test.each<[what: string, html: string, blocks: unknown[]]>([
  ['an empty document', '', []],
  [
    'headings lose their links',
    '<p class="eyebrow">Costs</p><H2>Fees &amp; <a href="/pricing">prices</a></H2>',
    ['eyebrow: Costs', '## Fees & prices'],
  ],
  [
    'wrapped source becomes one line',
    '<p>\n  Pay the\n  <strong>buyer fee</strong>,\n  then <a href="/chat"> talk </a> .\n</p>',
    ['Pay the *buyer fee*, then [talk ](/chat). '],
  ],
  ['line breaks', '<p>12 Row<br>\n  Leeds</p>', ['12 Row\nLeeds']],
  [
    'blocks in a list item start new lines',
    '<ol><li><span>Step 1</span><h3>Create it</h3><p>With\nyour e-mail.</p></li></ol>',
    [['• Step 1*\nCreate it*\nWith your e-mail.']],
  ],
  [
    'a list in an item',
    '<ul><li>Papers\n<ul>\n<li>V5C</li>\n<li>MOT</li></ul></li></ul>',
    [['• Papers \nV5C\nMOT']],
  ],
  [
    'preformatted text keeps its lines',
    '<pre><code>Seller: A. Smith\n  Price: £4,500\n</code></pre>',
    ['loose: Seller: A. Smith\n  Price: £4,500'],
  ],
  [
    'a link outside a paragraph',
    '<div><a href="/a">Go</a><a></a></div>',
    [['button: Go → /a', 'button: Open link → ']],
  ],
  ['text outside a paragraph', '<div>By <b>us</b><!-- no --></div>', [['loose: By', ['loose: us']]]],
  ['no scripts', '<style>p{}</style><p>a<script>b</script></p><iframe>c</iframe>', ['a']],
  [
    'safe pictures only',
    '<img src="http://x.example/a.jpg"><img src="data:image/png,0"><img src="https://">',
    [],
  ],
  [
    'pictures among words',
    '<p>Look: <img src="/pictures/a.jpg" alt="A car"> <a href="/b">more</a></p>',
    [['loose: Look:', `picture: ${getWebsiteUrl('/pictures/a.jpg')}`, 'button: more → /b']],
  ],
  [
    'table cells get the heading of their column',
    '<table><thead><tr><th>You</th><th>You need</th></tr></thead><tbody><tr><td>bid</td><td>a <b>check</b></td></tr></tbody></table>',
    [
      [
        [
          ['You', 'bid'],
          ['You need', 'a *check*'],
        ],
      ],
    ],
  ],
])('%s', (_, html, blocks) => expect(outline(parseContent(html))).toEqual(blocks));

test('parses Markdown', () => {
  // The blank line between the two items makes Markdown wrap each item's text in a paragraph of
  // its own. The items must still come out without a line break at their start or end.
  const text =
    '# Sell\n\n1. **Wash** it\n\n2. Park it\n\n![Car](https://x.example/a.jpg)\n\nSee [fees](/pricing).';
  // The list and the paragraph that holds the picture become columns, hence the inner arrays. The
  // heading and the last paragraph are single blocks and stand directly in the result.
  expect(outline(parseContent(text, true))).toEqual([
    '# Sell',
    ['• *Wash* it', '• Park it'],
    ['picture: https://x.example/a.jpg'],
    'See [fees](/pricing).',
  ]);
});
