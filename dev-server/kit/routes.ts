import type { IncomingMessage } from 'node:http';
import type { Socket } from 'socket.io';
import type { Account, Role } from '../accounts/records';
import type { DealerPermission } from '../dealerships/records';
import type { HttpError } from './httpError';
import type { UploadedFiles } from './requestBody';
import type { ServerState, SocketNamespace } from './serverState';
import type { Validators, ValidValues } from './validation';

export type Access =
  | { kind: 'anyone' }
  | { kind: 'signedIn' }
  | { kind: 'roles'; roles: readonly Role[] }
  | { kind: 'dealer'; permission: DealerPermission; allowUnverified: boolean };
type Anyone = { kind: 'anyone' };

export const anyone: Anyone = { kind: 'anyone' };
export const requireUser = { kind: 'signedIn' } as const;
export const requireRole = (...roles: Role[]) => ({ kind: 'roles', roles }) as const;
export const requireDealer = (permission: DealerPermission, { allowUnverified = false } = {}) =>
  ({ kind: 'dealer', permission, allowUnverified }) as const;

type PathParams<Path extends string> = Path extends `${string}/:${infer Name}/${infer Rest}`
  ? Name | PathParams<`/${Rest}`>
  : Path extends `${string}/:${infer Name}` | `${string}/*${infer Name}`
    ? Name
    : never;

export type HandlerContext<Path extends string, W extends Access, Query, Body> = {
  state: ServerState;
  user: W extends Anyone ? Account | null : Account;
  params: Record<PathParams<Path>, string>;
  query: Query;
  body: Body;
  files: UploadedFiles;
  bytes: Buffer;
  url: URL;
  token: string | null;
  request: IncomingMessage;
};

export type Route = {
  method: string;
  path: string;
  access: Access;
  fields: Validators;
  // biome-ignore lint/suspicious/noExplicitAny: each route's own types are checked where it is declared.
  handle: (context: any) => unknown;
};

export type Router = {
  routes: Route[];
  /**
   * Formats the routes' errors for clients that don't expect `{ success, message }`. With this function, routes for
   * `anyone` must check access tokens themselves: requests with an invalid one reach them, too.
   */
  toErrorReply?: (error: HttpError) => Reply;
  /** Called every 500 ms, for changes that are due at a certain time. */
  onTick?: (state: ServerState) => void;
  /** Called for each new socket of a namespace. */
  onConnection?: Partial<
    Record<SocketNamespace, (socket: Socket, user: Account, state: ServerState) => void>
  >;
};

/** `fields` describes the query. */
export function get<const P extends string, W extends Access, F extends Validators>(
  path: P,
  access: W,
  fields: F,
  handle: (context: HandlerContext<P, W, ValidValues<F>, undefined>) => unknown,
): Route {
  return { method: 'GET', path, access, fields, handle };
}

const withBody =
  (method: string) =>
  <const P extends string, W extends Access, F extends Validators>(
    path: P,
    access: W,
    fields: F,
    handle: (context: HandlerContext<P, W, undefined, ValidValues<F>>) => unknown,
  ): Route => ({ method, path, access, fields, handle });

/** `fields` describes the request body. */
export const post = withBody('POST');
export const put = withBody('PUT');
export const patch = withBody('PATCH');
export const del = withBody('DELETE');

/** Routes return this for responses other than `{ success: true, data }`. */
export class Reply {
  constructor(
    readonly body: unknown,
    readonly status = 200,
    readonly headers: Record<string, string> = {},
  ) {}
}

/** Sends `body` without `{ success, data }` around it. */
export const rawJson = (body: unknown, status = 200) => new Reply(body, status);
export const noContent = () => new Reply(undefined, 204);
export const redirect = (url: string) => new Reply(undefined, 303, { location: url });
export const html = (markup: string, status = 200) =>
  new Reply(markup, status, { 'content-type': 'text/html; charset=utf-8' });

type Paging = { page?: number; limit?: number };

/** Returns a page of a list together with the totals. */
export function paginate<T>(items: readonly T[], { page = 1, limit = 20 }: Paging) {
  const data = items.slice((page - 1) * limit, page * limit);
  return { data, total: items.length, totalPages: Math.ceil(items.length / limit), page, limit };
}

/** Sends a page of a list as `data`, and its totals as `pagination`. */
export function pagedReply<T>(items: readonly T[], paging: Paging): Reply {
  const { data, ...pagination } = paginate(items, paging);
  return new Reply({ success: true, data, pagination });
}
