/*
 * Turns HTTP requests into calls of route handlers, and their results into responses.
 * `createHttpServer` puts the routes of all routers into one sorted table. A request gets its CORS
 * headers and delay first; `handleRequest` then reads the body, finds the route, looks up the
 * session, authorizes, validates and calls the handler. Errors thrown on that path become a
 * `Reply` as well, so `send` writes successes and failures alike. Text passes through an origin
 * swap in both directions: the caller's origin becomes `state.origin` on the way in, and is put
 * back on the way out.
 */
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { URL } from 'node:url';
import { type Account, getOrCreateAccount } from '../accounts/records';
import { dealerAccess } from '../dealerships/records';
import { getSession } from '../signIn/records';
import { HttpError, throwHttpError } from './httpError';
import { readBody } from './requestBody';
import { type Access, Reply, type Route, type Router } from './routes';
import type { ServerState } from './serverState';
import { isLocalUrl } from './urls';
import { anyBody, ValidationError, validateFields, validateQuery } from './validation';

/**
 * `rank` has one digit per path segment: 0 for fixed text, 1 for a `:name` and 2 for a `*name`.
 */
type RouteEntry = { route: Route; router: Router; pattern: RegExp; rank: string };

function toRouteEntry(route: Route, router: Router): RouteEntry {
  const segments = route.path.split('/');
  // "/listings/:id" splits into "", "listings" and ":id", and becomes `^/listings/(?<id>[^/]+)/?$`
  // with rank "001". A `*name` also matches slashes, so it can take the rest of a path. Names must
  // be valid names of regular expression groups.
  const pattern = segments.map((segment) =>
    segment.startsWith(':')
      ? `(?<${segment.slice(1)}>[^/]+)`
      : segment.startsWith('*')
        ? `(?<${segment.slice(1)}>.+)`
        : segment.replace(/[.]/g, '\\.'),
  );
  // Sorts "/listings/featured" before "/listings/:id".
  const rank = segments
    .map((segment) => (segment.startsWith('*') ? '2' : segment.startsWith(':') ? '1' : '0'))
    .join('');
  return { route, router, pattern: new RegExp(`^${pattern.join('/')}/?$`), rank };
}

/**
 * Decoding happens after matching, so "a%2Fb" counts as one segment and reaches the handler as
 * "a/b". `decodeURIComponent` throws on malformed input such as "%zz", which would otherwise end
 * as a 500.
 */
function decodeParams(groups: Record<string, string> | undefined): Record<string, string> {
  try {
    return Object.fromEntries(
      Object.entries(groups ?? {}).map(([name, value]) => [name, decodeURIComponent(value)]),
    );
  } catch {
    return throwHttpError(400, 'The URL is not valid.');
  }
}

/**
 * Returns if access is granted and throws otherwise: 401 without a user, 403 for a user who lacks
 * the rights.
 */
function authorize(state: ServerState, required: Access, user: Account | null): void {
  if (required.kind === 'anyone') return;
  if (!user) throwHttpError(401, 'Sign in to continue.');
  if (required.kind === 'roles' && !required.roles.includes(user.role)) {
    throwHttpError(403, 'Your account type does not allow this.');
  }
  if (required.kind === 'dealer') {
    const access =
      dealerAccess(state, user) ?? throwHttpError(403, 'This needs a Partner Account with a dealership.');
    // `allowUnverified` only skips this check. The permission below is still required.
    if (!access.isVerified && !required.allowUnverified) {
      throwHttpError(403, 'The dealership must complete business verification first.');
    }
    if (!access.permissions.includes(required.permission)) {
      throwHttpError(403, 'Your dealership role does not allow this.');
    }
  }
}

/**
 * A handler can return plain data or a finished `Reply`. `undefined` becomes null, because JSON
 * would drop the `data` key; 0, false and "" are kept.
 */
const toReply = (result: unknown): Reply =>
  result instanceof Reply ? result : new Reply({ success: true, data: result ?? null });

/**
 * A test may block its process for minutes and then reuse an open connection. The request can fail if the
 * server has closed this connection.
 */
const KEEP_ALIVE_MS = 600_000;

export function createHttpServer(state: ServerState, routers: Router[], quiet: boolean): Server {
  const { faults } = state;
  const entries = routers
    .flatMap((router) => router.routes.map((route) => toRouteEntry(route, router)))
    .sort((a, b) => a.rank.localeCompare(b.rank));

  async function handleRequest(request: IncomingMessage, url: URL, ownOrigin: string): Promise<Reply> {
    const { method = 'GET' } = request;
    // Declared outside `try` so that the `catch` block can use the router's error format. It is
    // still undefined if the request fails before a route is found.
    let entry: RouteEntry | undefined;
    try {
      const status = faults.getFailureStatus(method, url.pathname);
      if (status) throwHttpError(status, 'The dev server was asked to fail here.');
      const toStoredOrigin = (text: string) => text.replaceAll(ownOrigin, state.origin);
      const content = await readBody(request, toStoredOrigin);
      // HEAD uses the GET routes. Node leaves out the body of such a response.
      const isGet = method === 'GET' || method === 'HEAD';
      // The first match wins, so this relies on the order by `rank`.
      entry = entries.find(
        ({ route, pattern }) => route.method === (isGet ? 'GET' : method) && pattern.test(url.pathname),
      );
      if (!entry) return throwHttpError(404, `The dev server has no ${method} ${url.pathname}.`);

      const { route, pattern } = entry;
      const token = /^Bearer (.+)$/i.exec(request.headers.authorization ?? '')?.[1] ?? null;
      const session = token ? getSession(state, token) : null;
      // The hosted services check access tokens themselves, because some requests to them contain a public key as the
      // token.
      if (token && !session && !entry.router.toErrorReply)
        throwHttpError(401, 'Your session has ended. Sign in again.');
      // With a router that has `toErrorReply`, a token without a session gets this far. The user
      // is then null, and the handler still receives the token.
      const user = session ? getOrCreateAccount(state, session.login) : null;
      // Must come before validation, so that a caller without access gets 401 or 403 and not a
      // message about fields.
      authorize(state, route.access, user);
      // The route's `fields` describe the query of a GET request and the body of other requests.
      // Those others are checked against an empty set of query fields, so any query parameter
      // fails, unless the route uses `anyBody`.
      const context = {
        state,
        user,
        token,
        url,
        request,
        bytes: content.bytes,
        files: content.files,
        params: decodeParams(pattern.exec(url.pathname)?.groups),
        query: validateQuery(isGet || route.fields === anyBody ? route.fields : {}, url.searchParams),
        body: isGet ? undefined : validateFields(route.fields, content.body),
      };
      // Without `await`, a rejected handler would bypass the `catch` block, and `toReply` would
      // wrap the promise itself.
      return toReply(await route.handle(context));
    } catch (error) {
      // Only the messages of `HttpError` and `ValidationError` reach the client. Other errors get
      // a general text, and are logged below.
      const httpError =
        error instanceof HttpError
          ? error
          : error instanceof ValidationError
            ? new HttpError(400, error.message, 'validation_failed')
            : new HttpError(500, 'Something went wrong. Please try again.', 'unexpected_failure');
      // Don't log errors of requests that the client has aborted.
      if (httpError.status === 500 && !(error instanceof HttpError) && !request.socket.destroyed)
        console.error(error);
      return (
        entry?.router.toErrorReply?.(httpError) ??
        new Reply({ success: false, message: httpError.message }, httpError.status)
      );
    }
  }

  return createServer({ keepAliveTimeout: KEEP_ALIVE_MS }, async (request, response) => {
    const host = `http://${request.headers.host}`;
    const ownOrigin = isLocalUrl(host) ? host : state.origin;
    const url = new URL(request.url ?? '/', ownOrigin);
    const isDevRequest = url.pathname.startsWith('/dev/');
    // Paths under "/dev/" still work while the server plays offline. Other callers see a broken
    // connection instead of an HTTP status.
    if (faults.offline && !isDevRequest) return void request.socket.destroy();
    // Set before any reply is made, because browsers hide responses without these headers from the
    // page, including errors.
    setCorsHeaders(request, response);
    if (request.method === 'OPTIONS') return void response.writeHead(204).end();
    if (!isDevRequest) await faults.delay();

    const reply = await handleRequest(request, url, ownOrigin);
    if (!quiet && reply.status >= 400) {
      console.log(`${reply.status} ${request.method} ${url.pathname} ${messageOf(reply)}`);
    }
    send(response, reply, (text) => text.replaceAll(state.origin, ownOrigin));
  });
}

function setCorsHeaders(request: IncomingMessage, response: ServerResponse): void {
  const { origin } = request.headers;
  if (!origin || !isLocalUrl(origin)) return;
  response.setHeader('access-control-allow-origin', origin);
  // The allowed origin differs by caller, so caches must not reuse a response for another origin.
  response.setHeader('vary', 'origin');
  response.setHeader('access-control-allow-methods', 'GET, POST, PUT, PATCH, DELETE');
  response.setHeader(
    'access-control-allow-headers',
    request.headers['access-control-request-headers'] ?? '*',
  );
  response.setHeader('access-control-expose-headers', 'date, x-supabase-api-version, content-disposition');
  response.setHeader('access-control-max-age', '600');
}

function messageOf({ body }: Reply): string {
  return typeof body === 'object' && body && 'message' in body ? String(body.message) : '';
}

function send(
  response: ServerResponse,
  { status, headers, body }: Reply,
  toCallerOrigin: (text: string) => string,
) {
  response.statusCode = status;
  for (const [name, value] of Object.entries(headers)) response.setHeader(name, toCallerOrigin(value));
  if (body === undefined) return void response.end();
  // Binary bodies are sent unchanged, since replacing text could corrupt them.
  if (Buffer.isBuffer(body)) return void response.end(body);
  // A string body is sent as it is, without JSON quoting, so a reply with HTML has to set its own
  // content type.
  if (!response.hasHeader('content-type'))
    response.setHeader('content-type', 'application/json; charset=utf-8');
  response.end(toCallerOrigin(typeof body === 'string' ? body : JSON.stringify(body)));
}
