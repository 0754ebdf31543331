import type { Marketplace } from './marketplace';
import { loginByEmail, startSession } from './records/logins';

type Sent = { method?: string; body?: unknown };

/** Calls the REST API in tests as one of the people, or as a guest. */
export function callerAs({ origin, world }: Marketplace, email?: string) {
  const login = email && loginByEmail(world, email);
  const token = login && startSession(world, login).access_token;
  return async (path: string, { body, method = body === undefined ? 'GET' : 'POST' }: Sent = {}) => {
    const reply = await fetch(`${origin}${path}`, {
      method,
      headers: {
        ...(token && { authorization: `Bearer ${token}` }),
        ...(body !== undefined && { 'content-type': 'application/json' }),
      },
      body: body === undefined ? undefined : JSON.stringify(body),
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
