/*
 * Fetches blog posts from the server, either as a numbered page of twelve or singly by slug. A
 * page is checked before it is returned, so callers can rely on `pages` being a whole number of at
 * least 1.
 */
import { ApiError, pathSegment } from '@/core/requests/apiClient';
import { type NumberedPage, request, requestPage } from '@/core/requests/request';

export interface BlogPost {
  id: string;
  slug: string;
  title: string;
  excerpt: string;
  /** Markdown, which may contain HTML. */
  content?: string | null;
  coverImage?: string | null;
  tags?: string[] | null;
  publishedAt?: string | null;
}

const PAGE_SIZE = 12;

export async function getGuides(page: number): Promise<NumberedPage<BlogPost>> {
  const { items, total = 0, totalPages = -1 } = await requestPage<BlogPost>('/blog', page, PAGE_SIZE);
  // A missing `totalPages` becomes -1 above and so fails here too, instead of passing for an empty
  // library.
  if (!Number.isInteger(totalPages) || totalPages < 0) throw new ApiError('INVALID_API_RESPONSE');
  // An empty library reports 0 pages, which becomes 1 so that page 1 still exists.
  // `GuidesPagination` then shows nothing.
  return { items, total, page, pages: Math.max(1, totalPages) };
}

export const getGuide = (slug = ''): Promise<BlogPost> =>
  request<BlogPost>('GET', `/blog/${pathSegment(slug)}`);
