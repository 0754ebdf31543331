import { now } from './kit/time';
import type { Marketplace } from './marketplace';
import { salesIn } from './sales/records';
import { release, serviceJobsIn } from './services/jobs';
import { type Login, loginByEmail, startSession } from './signIn/records';

type Sent = { method?: string; body?: unknown; headers?: Record<string, string> };

function loginOf({ world }: Marketplace, email: string): Login {
  const login = loginByEmail(world, email);
  if (!login) throw new Error(`Nobody has the address ${email}`);
  return login;
}

export const idOf = (market: Marketplace, email: string): string => loginOf(market, email).id;

/** Signs one of the people in. */
export const tokenOf = (market: Marketplace, email: string): string =>
  startSession(market.world, loginOf(market, email)).access_token;

/** Calls the REST API in tests as one of the people, or as a guest. */
export function callerAs(market: Marketplace, email?: string) {
  const token = email && tokenOf(market, email);
  return async (path: string, { body, method = body === undefined ? 'GET' : 'POST', headers }: Sent = {}) => {
    const isPlain = body === undefined || body instanceof FormData;
    const reply = await fetch(`${market.origin}${path}`, {
      method,
      headers: {
        ...(token && { authorization: `Bearer ${token}` }),
        ...(!isPlain && { 'content-type': 'application/json' }),
        ...headers,
      },
      body: isPlain ? body : JSON.stringify(body),
    });
    const written = await reply.text();
    return { status: reply.status, ...(written && JSON.parse(written)) };
  };
}

/** Presses one of the buttons of a checkout page. */
export const press = (page: string, outcome: 'paid' | 'declined' | 'cancelled') =>
  fetch(page, {
    method: 'POST',
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    body: `outcome=${outcome}`,
  });

/** Brings to its end all that people have paid for, so that each of them may close their account. */
export function finishPaidWork({ world }: Marketplace): void {
  for (const sale of salesIn(world).values()) sale.collectedAt ??= now();
  for (const job of serviceJobsIn(world).values()) if (job.payment?.status === 'PAID') release(world, job);
}
