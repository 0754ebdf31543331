import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { URL } from 'node:url';
import { type Account, accountFor } from '../accounts/records';
import { dealerAccess } from '../dealerships/records';
import { readSession } from '../signIn/records';
import { isLocalAddress } from './addresses';
import { FieldError, openBody, readFields, readQuery } from './fields';
import { Refusal, refuse } from './refusals';
import { readContent } from './requests';
import { type Area, Reply, type Route, type Who } from './routes';
import type { World } from './world';

type Entry = { route: Route; area: Area; pattern: RegExp; rank: string };

function entryOf(route: Route, area: Area): Entry {
  const steps = route.path.split('/');
  const pattern = steps.map((step) =>
    step.startsWith(':')
      ? `(?<${step.slice(1)}>[^/]+)`
      : step.startsWith('*')
        ? `(?<${step.slice(1)}>.+)`
        : step.replace(/[.]/g, '\\.'),
  );
  // "/listings/featured" is asked before "/listings/:id", whichever area comes first.
  const rank = steps.map((step) => (step.startsWith('*') ? '2' : step.startsWith(':') ? '1' : '0')).join('');
  return { route, area, pattern: new RegExp(`^${pattern.join('/')}/?$`), rank };
}

function decode(groups: Record<string, string> | undefined): Record<string, string> {
  try {
    return Object.fromEntries(
      Object.entries(groups ?? {}).map(([name, value]) => [name, decodeURIComponent(value)]),
    );
  } catch {
    return refuse(400, 'The address is not valid.');
  }
}

function admit(world: World, who: Who, user: Account | null): void {
  if (who.kind === 'anyone') return;
  if (!user) refuse(401, 'Sign in to continue.');
  if (who.kind === 'roles' && !who.roles.includes(user.role)) {
    refuse(403, 'Your account does not include this.');
  }
  if (who.kind === 'dealer') {
    const access =
      dealerAccess(world, user) ?? refuse(403, 'This needs a Partner Account with a dealership.');
    if (!access.isVerified && !who.unverifiedToo) {
      refuse(403, 'The dealership must complete business verification first.');
    }
    if (!access.permissions.includes(who.permission)) {
      refuse(403, 'Your role in this dealership does not include this.');
    }
  }
}

/** Turns what a handler returned into a reply; plain values go into the envelope. */
const replyOf = (result: unknown): Reply =>
  result instanceof Reply ? result : new Reply({ success: true, data: result ?? null });

/** A test may keep its process busy for long, and then goes on with the connection that it knows. */
const KEEP_ALIVE_MS = 600_000;

export function serve(world: World, areas: Area[], quiet: boolean): Server {
  const { faults } = world;
  const entries = areas
    .flatMap((area) => area.routes.map((route) => entryOf(route, area)))
    .sort((a, b) => a.rank.localeCompare(b.rank));

  async function answer(request: IncomingMessage, address: URL, ownOrigin: string): Promise<Reply> {
    const { method = 'GET' } = request;
    let entry: Entry | undefined;
    try {
      const status = faults.statusFor(method, address.pathname);
      if (status) refuse(status, 'The marketplace was asked to fail here.');
      const inOwnWords = (text: string) => text.replaceAll(ownOrigin, world.origin);
      const content = await readContent(request, inOwnWords);
      const isRead = method === 'GET' || method === 'HEAD';
      entry = entries.find(
        ({ route, pattern }) => route.method === (isRead ? 'GET' : method) && pattern.test(address.pathname),
      );
      if (!entry) return refuse(404, `The marketplace has no ${method} ${address.pathname}.`);

      const { route, pattern } = entry;
      const token = /^Bearer (.+)$/i.exec(request.headers.authorization ?? '')?.[1] ?? null;
      const session = token ? readSession(world, token) : null;
      // The hosted services read their tokens themselves: their clients also send a public key there.
      if (token && !session && !entry.area.refusal) refuse(401, 'Your session has ended. Sign in again.');
      const user = session ? accountFor(world, session.login) : null;
      admit(world, route.who, user);
      const call = {
        world,
        user,
        token,
        address,
        request,
        bytes: content.bytes,
        files: content.files,
        params: decode(pattern.exec(address.pathname)?.groups),
        query: readQuery(isRead || route.fields === openBody ? route.fields : {}, address.searchParams),
        body: isRead ? undefined : readFields(route.fields, content.body),
      };
      return replyOf(await route.handle(call));
    } catch (error) {
      const refusal =
        error instanceof Refusal
          ? error
          : error instanceof FieldError
            ? new Refusal(400, error.message, 'validation_failed')
            : new Refusal(500, 'Something went wrong in the marketplace.', 'unexpected_failure');
      // Nobody waits for the answer to a request that was broken off.
      if (refusal.status === 500 && !(error instanceof Refusal) && !request.socket.destroyed)
        console.error(error);
      return (
        entry?.area.refusal?.(refusal) ??
        new Reply({ success: false, message: refusal.message }, refusal.status)
      );
    }
  }

  return createServer({ keepAliveTimeout: KEEP_ALIVE_MS }, async (request, response) => {
    const host = `http://${request.headers.host}`;
    const ownOrigin = isLocalAddress(host) ? host : world.origin;
    const address = new URL(request.url ?? '/', ownOrigin);
    const forDevelopers = address.pathname.startsWith('/dev/');
    if (faults.offline && !forDevelopers) return void request.socket.destroy();
    allowLocalPages(request, response);
    if (request.method === 'OPTIONS') return void response.writeHead(204).end();
    if (!forDevelopers) await faults.delay();

    const reply = await answer(request, address, ownOrigin);
    if (!quiet && reply.status >= 400) {
      console.log(`${reply.status} ${request.method} ${address.pathname} ${messageOf(reply)}`);
    }
    send(response, reply, (text) => text.replaceAll(world.origin, ownOrigin));
  });
}

function allowLocalPages(request: IncomingMessage, response: ServerResponse): void {
  const { origin } = request.headers;
  if (!origin || !isLocalAddress(origin)) return;
  response.setHeader('access-control-allow-origin', origin);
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
  inCallersWords: (text: string) => string,
) {
  response.statusCode = status;
  for (const [name, value] of Object.entries(headers)) response.setHeader(name, inCallersWords(value));
  if (body === undefined) return void response.end();
  if (Buffer.isBuffer(body)) return void response.end(body);
  if (!response.hasHeader('content-type'))
    response.setHeader('content-type', 'application/json; charset=utf-8');
  response.end(inCallersWords(typeof body === 'string' ? body : JSON.stringify(body)));
}
