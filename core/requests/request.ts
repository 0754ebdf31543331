import { type ApiEnvelope, ApiError, type ApiOptions, apiClient } from './apiClient';

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

type Options = Pick<ApiOptions, 'timeoutMs' | 'headers'>;

async function requestEnvelope<T>(
  path: string,
  options?: ApiOptions,
): Promise<ApiEnvelope<T | null> | undefined> {
  const response = await apiClient<ApiEnvelope<T | null> | undefined>(path, options);
  if (response?.success === false) throw new ApiError('INVALID_API_RESPONSE');
  return response;
}

/** Makes the type argument of `request` mandatory. */
type TypedPath<T> = [T] extends [never] ? 'Name the type of the data, or use `send`' : string;

/**
 * Sends a request and returns the `data` of the response. Throws if it's missing. For responses with data in other
 * fields, use `apiClient`.
 */
export async function request<T extends NonNullable<unknown> = never>(
  method: Method,
  path: TypedPath<T>,
  body?: object,
  options?: Options,
): Promise<T> {
  const data = await send<T>(method, path, body, options);
  if (data === undefined) throw new ApiError('INVALID_API_RESPONSE');
  return data;
}

/** Like `request`, but `data` may be missing. */
export async function send<T = void>(
  method: Method,
  path: string,
  body?: object,
  options?: Options,
): Promise<T | undefined> {
  const response = await requestEnvelope<T>(path, {
    method,
    ...options,
    ...(body && { body: body instanceof FormData ? body : JSON.stringify(body) }),
  });
  return response?.data ?? undefined;
}

/** Loads a list with a single request. For a list with page numbers, use `requestPage` or `requestNumberedPage`. */
export async function requestList<T>(path: string): Promise<T[]> {
  const data = await send<unknown>('GET', path);
  if (!Array.isArray(data)) throw new ApiError('INVALID_API_RESPONSE');
  return data;
}

interface Page<T> {
  items: T[];
  hasMore: boolean;
  total?: number;
  totalPages?: number;
}

/** The API may leave out `totalPages`. */
const getPageCount = (
  { total = 0, totalPages }: Pick<Page<unknown>, 'total' | 'totalPages'>,
  limit: number,
) => totalPages ?? Math.ceil(total / limit);

/** Loads one page of a list. `path` may contain filters as a query. */
export async function requestPage<T>(path: string, page: number, limit: number): Promise<Page<T>> {
  const separator = path.includes('?') ? '&' : '?';
  const response = await requestEnvelope<T[]>(`${path}${separator}page=${page}&limit=${limit}`);
  if (!Array.isArray(response?.data)) throw new ApiError('INVALID_API_RESPONSE');
  const { total, totalPages, hasMore } = { ...response.meta, ...response.pagination };
  return {
    items: response.data,
    hasMore: hasMore ?? page < getPageCount({ total, totalPages }, limit),
    total,
    totalPages,
  };
}

export interface NumberedPage<T> {
  items: T[];
  /** The number of items on all pages. May be missing if `requestNumberedPage` was called with `isOpenEnded`. */
  total?: number;
  page: number;
  pages: number;
}

/**
 * Loads a page by its number, or the last page if the list has become shorter. If `isOpenEnded` is set and the API
 * returns no total, there is always a next page.
 */
export async function requestNumberedPage<T>(
  path: string,
  page: number,
  limit: number,
  isOpenEnded = false,
): Promise<NumberedPage<T>> {
  const { items, total, totalPages } = await requestPage<T>(path, page, limit);
  if (isOpenEnded && total === undefined) return { items, page, pages: page + 1 };
  const pages = Math.max(1, getPageCount({ total, totalPages }, limit));
  return page > pages
    ? requestNumberedPage(path, pages, limit, isOpenEnded)
    : { items, total: total ?? items.length, page, pages };
}
