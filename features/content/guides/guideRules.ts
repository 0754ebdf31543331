import { formatDate, joinFacts } from '@/core/formats';
import type { BlogPost } from './guidesApi';

const WORDS_A_MINUTE = 220;

/** Returns the reading time of a Markdown text in minutes. */
export function guideReadTime(text = ''): number {
  const words = text
    .replace(/!\[[^\]]*\]\([^)]*\)/g, ' ')
    .replace(/\[([^\]]+)\]\([^)]*\)/g, '$1')
    .replace(/[#>*_`~|-]/g, ' ')
    .split(/\s+/)
    .filter(Boolean);
  return Math.max(1, Math.ceil(words.length / WORDS_A_MINUTE));
}

/** For example, "5 Mar 2026 · 4 min". */
export function formatGuideFacts({ publishedAt, content }: BlogPost, isFeatured = false): string {
  const time = `${guideReadTime(content ?? '')} min${isFeatured ? ' read' : ''}`;
  return joinFacts([formatDate(publishedAt, ''), time]);
}

const MAX_PAGES_WITHOUT_GAPS = 9;
const PAGES_EACH_SIDE = 3;

/** Returns all pages if there are few, else the first, the last and those near the current one. */
export const getPageNumbers = (currentPage: number, pages: number): number[] =>
  Array.from({ length: pages }, (_, index) => index + 1).filter(
    (page) =>
      pages <= MAX_PAGES_WITHOUT_GAPS ||
      page === 1 ||
      page === pages ||
      Math.abs(page - currentPage) <= PAGES_EACH_SIDE,
  );
