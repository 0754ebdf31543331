import { type ApiEnvelope, ApiError, type ApiOptions, apiClient } from './apiClient';

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/** `timeoutMs`: for the few requests that may take longer than others. */
type Options = Pick<ApiOptions, 'timeoutMs' | 'headers'>;

async function requestEnvelope<T>(
  path: string,
  options?: ApiOptions,
): Promise<ApiEnvelope<T | null> | undefined> {
  const response = await apiClient<ApiEnvelope<T | null> | undefined>(path, options);
  if (response?.success === false) throw new ApiError('INVALID_API_RESPONSE');
  return response;
}

/** Without a type argument, `request` would ask for data that most actions don't answer with. */
type TypedPath<T> = [T] extends [never] ? 'Name the type of the data, or use `send`' : string;

/**
 * Sends a record or a form to the marketplace, and gives what the reply holds under `data`. A reply without it is a
 * failure. For the few replies that hold more, or hold it elsewhere, there is `apiClient`.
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

/** The same for an action that is done once it's answered, and for data that may be missing. */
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

/** Reads a list that comes whole. */
export async function requestList<T>(path: string): Promise<T[]> {
  const data = await send<unknown>('GET', path);
  if (!Array.isArray(data)) throw new ApiError('INVALID_API_RESPONSE');
  return data;
}

/** A part of a long list. */
interface Page<T> {
  items: T[];
  hasMore: boolean;
  total?: number;
  totalPages?: number;
}

/** Some lists tell the number of their pages, others only that of their records. */
const getPageCount = (
  { total = 0, totalPages }: Pick<Page<unknown>, 'total' | 'totalPages'>,
  limit: number,
) => totalPages ?? Math.ceil(total / limit);

/** Reads one page of a list; `path` carries the filters. */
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
  /** On all pages. Missing only in an open-ended list. */
  total?: number;
  page: number;
  pages: number;
}

/**
 * One page of a list that shows its page numbers: the last one, where the list has become shorter than that. An open-ended
 * list has a next page for as long as nobody says how many records there are.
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
