import type { IncomingMessage } from 'node:http';
import type { Socket } from 'socket.io';
import type { Account, Role } from '../accounts/records';
import type { DealerPermission } from '../dealerships/records';
import type { Fields, Values } from './fields';
import type { Refusal } from './refusals';
import type { Uploads } from './requests';
import type { LiveSpace, World } from './world';

/** Who may call a route. */
export type Who =
  | { kind: 'anyone' }
  | { kind: 'signedIn' }
  | { kind: 'roles'; roles: readonly Role[] }
  | { kind: 'dealer'; permission: DealerPermission; unverifiedToo: boolean };
type Anyone = { kind: 'anyone' };

export const anyone: Anyone = { kind: 'anyone' };
export const signedIn = { kind: 'signedIn' } as const;
export const only = (...roles: Role[]) => ({ kind: 'roles', roles }) as const;
/** Members of a verified dealership whose role there includes the permission. */
export const dealer = (permission: DealerPermission, { unverifiedToo = false } = {}) =>
  ({ kind: 'dealer', permission, unverifiedToo }) as const;

type Names<Path extends string> = Path extends `${string}/:${infer Name}/${infer Rest}`
  ? Name | Names<`/${Rest}`>
  : Path extends `${string}/:${infer Name}` | `${string}/*${infer Name}`
    ? Name
    : never;

export type Call<Path extends string, W extends Who, Query, Body> = {
  world: World;
  user: W extends Anyone ? Account | null : Account;
  params: Record<Names<Path>, string>;
  query: Query;
  body: Body;
  files: Uploads;
  bytes: Buffer;
  /** The address as it came, and the access token, for the services that read them themselves. */
  address: URL;
  token: string | null;
  request: IncomingMessage;
};

export type Route = {
  method: string;
  path: string;
  who: Who;
  fields: Fields;
  // biome-ignore lint/suspicious/noExplicitAny: each route's own types are checked where it is declared.
  handle: (call: any) => unknown;
};

/** A part of the marketplace: its routes, and what it does for live connections. */
export type Area = {
  routes: Route[];
  /** How a refusal is worded to this area's client, where that differs from `{ message }`. */
  refusal?: (refusal: Refusal) => Reply;
  /** Called twice a second, for what happens at its time without anybody's doing. */
  keepTime?: (world: World) => void;
  /** Called for each new live connection, to listen to what it sends. */
  live?: Partial<Record<LiveSpace, (socket: Socket, user: Account, world: World) => void>>;
};

/** GET: the fields are those of the query. */
export function get<const P extends string, W extends Who, F extends Fields>(
  path: P,
  who: W,
  fields: F,
  handle: (call: Call<P, W, Values<F>, undefined>) => unknown,
): Route {
  return { method: 'GET', path, who, fields, handle };
}

const withBody =
  (method: string) =>
  <const P extends string, W extends Who, F extends Fields>(
    path: P,
    who: W,
    fields: F,
    handle: (call: Call<P, W, undefined, Values<F>>) => unknown,
  ): Route => ({ method, path, who, fields, handle });

/** The others: the fields are those of the body. */
export const post = withBody('POST');
export const put = withBody('PUT');
export const patch = withBody('PATCH');
export const del = withBody('DELETE');

/** What a handler returns when its answer is not just `data`. */
export class Reply {
  constructor(
    readonly body: unknown,
    readonly status = 200,
    readonly headers: Record<string, string> = {},
  ) {}
}

/** An answer without the envelope. */
export const bare = (body: unknown, status = 200) => new Reply(body, status);
export const nothing = () => new Reply(undefined, 204);
export const redirect = (address: string) => new Reply(undefined, 303, { location: address });
export const html = (markup: string, status = 200) =>
  new Reply(markup, status, { 'content-type': 'text/html; charset=utf-8' });

type Paging = { page?: number; limit?: number };

/** One page of a list as a record: some lists stand one level deeper than others. */
export function pageOf<T>(items: readonly T[], { page = 1, limit = 20 }: Paging) {
  const data = items.slice((page - 1) * limit, page * limit);
  return { data, total: items.length, totalPages: Math.ceil(items.length / limit), page, limit };
}

/** One page of a list as `data`, with the totals beside it. */
export function paged<T>(items: readonly T[], paging: Paging): Reply {
  const { data, ...pagination } = pageOf(items, paging);
  return new Reply({ success: true, data, pagination });
}
