import { parseDocument } from 'htmlparser2';
import { marked } from 'marked';
import { settings } from '@/core/settings';
import { isSecureUrl } from '@/platform/safeUrl';

type Node = ReturnType<typeof parseDocument>['children'][number];
type Element = Extract<Node, { attribs: object }>;

/** A piece of flowing text: plain, a link, or bold. */
export type TextRun = string | { runs: TextRun[]; href?: string; isBold?: boolean };

export type ContentBlock =
  /** A paragraph, an item of a list, or what stands by itself between other blocks and can't be copied. */
  | { kind: 'text'; runs: TextRun[]; isItem?: boolean; isLoose?: boolean }
  | { kind: 'heading'; level: number; text: string }
  /** The small capitals over a title. */
  | { kind: 'eyebrow'; text: string }
  | { kind: 'link'; label: string; href: string }
  | { kind: 'picture'; url: string; label?: string }
  | { kind: 'column'; blocks: ContentBlock[] }
  /** A phone shows the cells under one another, each with the heading of its column. */
  | { kind: 'table'; rows: { heading: string; runs: TextRun[] }[][] };

const isElement = (node: Node): node is Element => 'attribs' in node;
const hasName =
  (...names: string[]) =>
  (node: Node): boolean =>
    isElement(node) && names.includes(node.name);

const isHidden = hasName('script', 'style', 'iframe', 'noscript');
const isParagraph = hasName('p', 'li', 'blockquote', 'th', 'td');
const isPicture = hasName('img');
const isCell = hasName('th', 'td');
/** A heading within a list item, say, is no more than a bold line. */
const isBold = hasName('b', 'strong', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6');
/** These begin a line of their own, also inside a paragraph. */
const isBlock = hasName(
  ...['p', 'div', 'section', 'article', 'blockquote', 'ul', 'ol', 'li', 'dl', 'dt', 'dd', 'table', 'tr'],
  ...['h1', 'h2', 'h3', 'h4', 'h5', 'h6', 'figure', 'figcaption', 'pre', 'hr'],
);

const getChildren = (node: Node): Node[] => ('children' in node ? node.children : []);

/** The text as it reads: its source may be wrapped and indented in any way. */
const collapseWhitespace = (text: string) => text.replace(/[ \t\r\n\f]+/g, ' ');
const getText = (node: Node): string =>
  'data' in node && node.type === 'text' ? node.data : getChildren(node).map(getText).join('');
const getPlainText = (node: Node) => collapseWhitespace(getText(node)).trim();

/** The flowing text of a paragraph, in which white space counts once and blocks begin on a line of their own. */
function readRuns(paragraph: Node): TextRun[] {
  // What the text ends with so far; a break is only made where more follows.
  let lastPart: 'break' | 'space' | 'word' = 'break';
  let isBreakDue = false;

  function readText(data: string): TextRun[] {
    let text = collapseWhitespace(data);
    if (lastPart !== 'word' || isBreakDue) text = text.trimStart();
    if (!text) return [];
    const lineBreak = isBreakDue ? '\n' : '';
    isBreakDue = false;
    lastPart = text.endsWith(' ') ? 'space' : 'word';
    return [lineBreak + text];
  }

  function read(node: Node): TextRun[] {
    if (node.type === 'text') return readText(node.data);
    if (!isElement(node) || hasName('script', 'style')(node)) return [];
    if (node.name === 'br') {
      lastPart = 'break';
      return ['\n'];
    }
    const breaksLine = isBlock(node);
    if (breaksLine) isBreakDue ||= lastPart !== 'break';
    const runs = getChildren(node).flatMap(read);
    if (breaksLine) isBreakDue ||= lastPart !== 'break';
    if (!runs.length) return [];
    if (node.name === 'a') return [{ runs, href: node.attribs.href ?? '' }];
    return isBold(node) ? [{ runs, isBold: true }] : runs;
  }

  return getChildren(paragraph).flatMap(read);
}

function readPicture({ attribs: { src = '', alt } }: Element): ContentBlock[] {
  if (!URL.canParse(src, settings.WEBSITE_BASE_URL)) return [];
  const url = new URL(src, settings.WEBSITE_BASE_URL).href;
  return isSecureUrl(url) ? [{ kind: 'picture', url, label: alt }] : [];
}

const getRows = (node: Node): Node[] =>
  getChildren(node).flatMap((child) => (hasName('tr')(child) ? [child] : getRows(child)));

function readTable(table: Element): ContentBlock {
  const rows = getRows(table).map((row) => getChildren(row).filter(isCell));
  const hasHeadings = rows.length > 1 && rows[0]?.every(hasName('th'));
  const headings = hasHeadings ? (rows.shift() ?? []).map(getPlainText) : [];
  return {
    kind: 'table',
    rows: rows.map((cells) =>
      cells.map((cell, index) => ({ heading: headings[index] ?? '', runs: readRuns(cell) })),
    ),
  };
}

function readBlock(node: Node): ContentBlock[] {
  if (node.type === 'text') {
    const text = collapseWhitespace(node.data).trim();
    return text ? [{ kind: 'text', runs: [text], isLoose: true }] : [];
  }
  if (!isElement(node) || isHidden(node)) return [];
  if (isPicture(node)) return readPicture(node);
  if (node.name === 'a') {
    return [{ kind: 'link', label: getPlainText(node) || 'Open link', href: node.attribs.href ?? '' }];
  }
  const level = Number(/^h([1-6])$/.exec(node.name)?.[1]);
  if (level) return [{ kind: 'heading', level, text: getPlainText(node) }];
  if (node.attribs.class === 'eyebrow') return [{ kind: 'eyebrow', text: getPlainText(node) }];
  if (node.name === 'table') return [readTable(node)];
  if (node.name === 'pre') return [{ kind: 'text', runs: [getText(node).trimEnd()], isLoose: true }];
  if (isParagraph(node) && !(node.name === 'p' && node.children.some(isPicture))) {
    return [{ kind: 'text', runs: readRuns(node), isItem: node.name === 'li' }];
  }
  return [{ kind: 'column', blocks: node.children.flatMap(readBlock) }];
}

/** What a document in HTML or Markdown says, as blocks that a phone can draw. */
export function parseContent(text: string, isMarkdown = false): ContentBlock[] {
  const html = isMarkdown ? marked.parse(text, { async: false }) : text;
  return parseDocument(html).children.flatMap(readBlock);
}
