/*
 * Lets tests act on a running dev server as one of its users. An email address is resolved to a
 * login in the server's state, and that login supplies the account id or the access token. The API
 * client and the checkout helper go through HTTP, while the sign-in helpers and finishPaidWork
 * work directly on the state object.
 */
import type { DevServer } from './devServer';
import { now } from './kit/time';
import { salesIn } from './sales/records';
import { getUpToDateJobs, releasePayment } from './services/jobs';
import { type Login, loginByEmail, startSession } from './signIn/records';

type RequestOptions = { method?: string; body?: unknown; headers?: Record<string, string> };

/**
 * Throws on an unknown address, so a typing error in a test shows up here and not as an undefined
 * id or token later.
 */
function loginOf({ state }: DevServer, email: string): Login {
  const login = loginByEmail(state, email);
  if (!login) throw new Error(`No login has the email address ${email}`);
  return login;
}

export const accountIdOf = (devServer: DevServer, email: string): string => loginOf(devServer, email).id;

export const createAccessToken = (devServer: DevServer, email: string): string =>
  startSession(devServer.state, loginOf(devServer, email)).access_token;

/** Returns a function that sends requests as this user, or as a guest if there is no email address. */
export function createApiClient(devServer: DevServer, email?: string) {
  // The session is started once, when the client is created, so all requests of one client share a
  // token. A guest's token is undefined and adds no authorization header.
  const token = email && createAccessToken(devServer, email);
  return async (
    path: string,
    { body, method = body === undefined ? 'GET' : 'POST', headers }: RequestOptions = {},
  ) => {
    // FormData is passed on untouched and without a content-type, because fetch has to write the
    // multipart boundary into that header itself.
    const isPlain = body === undefined || body instanceof FormData;
    const response = await fetch(`${devServer.origin}${path}`, {
      method,
      headers: {
        ...(token && { authorization: `Bearer ${token}` }),
        ...(!isPlain && { 'content-type': 'application/json' }),
        ...headers,
      },
      body: isPlain ? body : JSON.stringify(body),
    });
    const text = await response.text();
    // An empty reply would make JSON.parse throw, so it is skipped and only the status is
    // returned.
    return { status: response.status, ...(text && JSON.parse(text)) };
  };
}

export const submitCheckout = (page: string, outcome: 'paid' | 'declined' | 'cancelled') =>
  fetch(page, {
    method: 'POST',
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    body: `outcome=${outcome}`,
  });

/**
 * Finishes all sales and paid services. Unfinished ones can prevent users from closing their account or
 * joining a dealership.
 */
export function finishPaidWork({ state }: DevServer): void {
  // A sale that already has a collection time keeps it.
  for (const sale of salesIn(state).values()) sale.collectedAt ??= now();
  for (const job of getUpToDateJobs(state).values())
    if (job.payment?.status === 'PAID') releasePayment(state, job);
}
