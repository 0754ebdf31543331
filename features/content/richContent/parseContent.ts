import { parseDocument } from 'htmlparser2';
import { marked } from 'marked';
import { settings } from '@/core/settings';
import { isSecureUrl } from '@/platform/safeUrl';

type Node = ReturnType<typeof parseDocument>['children'][number];
type Element = Extract<Node, { attribs: object }>;

/** Plain text, a link or bold text. */
export type TextRun = string | { runs: TextRun[]; href?: string; isBold?: boolean };

export type ContentBlock =
  /** `isItem` marks a list item, `isLoose` text that isn't shown as a paragraph, such as that of a `pre` element. */
  | { kind: 'text'; runs: TextRun[]; isItem?: boolean; isLoose?: boolean }
  | { kind: 'heading'; level: number; text: string }
  /** The small capitals above a title. */
  | { kind: 'eyebrow'; text: string }
  | { kind: 'link'; label: string; href: string }
  | { kind: 'picture'; url: string; label?: string }
  | { kind: 'column'; blocks: ContentBlock[] }
  /** Cells are shown below each other. `heading` is the heading of the cell's column, or empty. */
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
/** Headings inside a paragraph or list item become bold text. */
const isBold = hasName('b', 'strong', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6');
/** Elements that start a new line, even inside a paragraph. */
const isBlock = hasName(
  ...['p', 'div', 'section', 'article', 'blockquote', 'ul', 'ol', 'li', 'dl', 'dt', 'dd', 'table', 'tr'],
  ...['h1', 'h2', 'h3', 'h4', 'h5', 'h6', 'figure', 'figcaption', 'pre', 'hr'],
);

const getChildren = (node: Node): Node[] => ('children' in node ? node.children : []);

/** HTML renders consecutive spaces and line breaks as a single space. */
const collapseWhitespace = (text: string) => text.replace(/[ \t\r\n\f]+/g, ' ');
const getText = (node: Node): string =>
  'data' in node && node.type === 'text' ? node.data : getChildren(node).map(getText).join('');
const getPlainText = (node: Node) => collapseWhitespace(getText(node)).trim();

/** Returns the text of a paragraph. Blocks inside it start on a new line. */
function readRuns(paragraph: Node): TextRun[] {
  // What the text read so far ends with.
  let lastPart: 'break' | 'space' | 'word' = 'break';
  // Whether the next text starts on a new line, because a block has begun or ended.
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

  function readNode(node: Node): TextRun[] {
    if (node.type === 'text') return readText(node.data);
    if (!isElement(node) || hasName('script', 'style')(node)) return [];
    if (node.name === 'br') {
      lastPart = 'break';
      return ['\n'];
    }
    const isBlockNode = isBlock(node);
    if (isBlockNode) isBreakDue ||= lastPart !== 'break';
    const runs = getChildren(node).flatMap(readNode);
    if (isBlockNode) isBreakDue ||= lastPart !== 'break';
    if (!runs.length) return [];
    if (node.name === 'a') return [{ runs, href: node.attribs.href ?? '' }];
    return isBold(node) ? [{ runs, isBold: true }] : runs;
  }

  return getChildren(paragraph).flatMap(readNode);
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

/** Converts HTML or Markdown to blocks that can be rendered as native components. */
export function parseContent(text: string, isMarkdown = false): ContentBlock[] {
  const html = isMarkdown ? marked.parse(text, { async: false }) : text;
  return parseDocument(html).children.flatMap(readBlock);
}
