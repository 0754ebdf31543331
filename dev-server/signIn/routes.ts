import { createHash, randomUUID } from 'node:crypto';
import { openBody } from '../kit/fields';
import { refuse } from '../kit/refusals';
import { type Area, anyone, bare, get, nothing, post, put, Reply, redirect } from '../kit/routes';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { redeemLink, returnAddress, sendLink } from './emailLinks';
import { signInPage } from './page';
import { hashPassword } from './passwords';
import {
  addLogin,
  endSession,
  endSessions,
  hasPassword,
  issueSignInCode,
  type Login,
  loginByEmail,
  readSession,
  refreshSession,
  signInRecordsIn,
  startSession,
  userOf,
} from './records';
import { readToken } from './tokens';

const root = '/hosted/auth/v1';

const written = (value: unknown) => (typeof value === 'string' && value ? value : null);

function newPasswordHash(password: unknown): string {
  const given = written(password) ?? refuse(422, 'Signup requires a valid password', 'validation_failed');
  if (given.length < 6) refuse(422, 'Password should be at least 6 characters.', 'weak_password');
  return hashPassword(given);
}

function emailOf(value: unknown): string {
  const email = written(value)?.trim();
  return email && /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)
    ? email
    : refuse(400, 'Unable to validate email address: invalid format', 'validation_failed');
}

function sessionOf(world: World, token: string | null) {
  const session = token && readSession(world, token);
  if (session) return session;
  if (token && readToken(token, signInRecordsIn(world).secret)) {
    refuse(403, 'Session from session_id claim in JWT does not exist', 'session_not_found');
  }
  return refuse(403, 'invalid JWT: unable to parse or verify signature', 'bad_jwt');
}

/** Leads back to the app: with a code for a device that gave a challenge, else with the session itself. */
function returnSignedIn(
  world: World,
  login: Login,
  returnTo: string,
  method: string,
  challenge: string | null,
  type?: string,
) {
  if (challenge) {
    const address = new URL(returnTo);
    address.searchParams.set('code', issueSignInCode(world, login, challenge));
    return redirect(address.href);
  }
  const { user, ...tokens } = startSession(world, login, method);
  const fragment = new URLSearchParams(Object.entries(tokens).map(([name, value]) => [name, String(value)]));
  if (type) fragment.set('type', type);
  return redirect(`${returnTo}#${fragment}`);
}

const returnRefused = (returnTo: string, code: string, description: string) =>
  redirect(
    `${returnTo}#${new URLSearchParams({ error: 'access_denied', error_code: code, error_description: description })}`,
  );

const grants: Record<string, (world: World, body: Record<string, unknown>) => unknown> = {
  password(world, body) {
    const login = loginByEmail(world, written(body.email) ?? '');
    if (!login || !hasPassword(login, written(body.password) ?? '')) {
      return refuse(400, 'Invalid login credentials', 'invalid_credentials');
    }
    if (!login.emailConfirmedAt) refuse(400, 'Email not confirmed', 'email_not_confirmed');
    return startSession(world, login);
  },
  refresh_token(world, body) {
    const granted = refreshSession(world, written(body.refresh_token) ?? '');
    if (granted === 'unknown') {
      return refuse(400, 'Invalid Refresh Token: Refresh Token Not Found', 'refresh_token_not_found');
    }
    if (granted === 'used') {
      return refuse(400, 'Invalid Refresh Token: Already Used', 'refresh_token_already_used');
    }
    return granted;
  },
  pkce(world, body) {
    const { codes, logins } = signInRecordsIn(world);
    const code = written(body.auth_code) ?? '';
    const held = codes.get(code);
    codes.delete(code);
    const login = held && logins.get(held.loginId);
    if (!login || held.expiresAt < Date.now()) {
      return refuse(404, 'invalid flow state, no valid flow state found', 'flow_state_not_found');
    }
    const verifier = written(body.code_verifier) ?? '';
    const digest = createHash('sha256').update(verifier).digest('base64url');
    if (held.challenge && held.challenge !== digest && held.challenge !== verifier) {
      refuse(400, 'code challenge does not match previously saved code verifier', 'bad_code_verifier');
    }
    return startSession(world, login, 'oauth');
  },
};

/** The hosted sign-in service, as its client library calls it. */
export const signIn: Area = {
  refusal: ({ status, message, code = 'unexpected_failure' }) =>
    new Reply({ code, message }, status, { 'x-supabase-api-version': '2024-01-01' }),

  routes: [
    post(`${root}/signup`, anyone, openBody, ({ world, body, address }) => {
      const email = emailOf(body.email);
      const passwordHash = newPasswordHash(body.password);
      const returnTo = returnAddress(address.searchParams.get('redirect_to'));
      const known = loginByEmail(world, email);
      if (known?.emailConfirmedAt) {
        // Nobody may learn from this form who has an account.
        return bare({ ...userOf({ ...known, id: randomUUID(), metadata: {} }), identities: [] });
      }
      const metadata: Login['metadata'] = typeof body.data === 'object' && body.data ? { ...body.data } : {};
      const login = Object.assign(known ?? addLogin(world, { email }), { passwordHash, metadata });
      sendLink(world, login, 'signup', returnTo, written(body.code_challenge));
      return bare({ ...userOf(login), confirmation_sent_at: now() });
    }),

    post(`${root}/token`, anyone, openBody, ({ world, body, address }) => {
      const grant = grants[address.searchParams.get('grant_type') ?? ''];
      return grant ? bare(grant(world, body)) : refuse(400, 'unsupported_grant_type', 'validation_failed');
    }),

    get(`${root}/user`, anyone, {}, ({ world, token }) => bare(userOf(sessionOf(world, token).login))),

    put(`${root}/user`, anyone, openBody, ({ world, token, body }) => {
      const { login, sessionId } = sessionOf(world, token);
      if (written(body.email)) refuse(422, 'Email address changes are disabled', 'validation_failed');
      if (body.password !== undefined) {
        const passwordHash = newPasswordHash(body.password);
        if (hasPassword(login, String(body.password))) {
          refuse(422, 'New password should be different from the old password.', 'same_password');
        }
        login.passwordHash = passwordHash;
        endSessions(world, login.id, sessionId);
      }
      if (typeof body.data === 'object') login.metadata = { ...login.metadata, ...body.data };
      return bare(userOf(login));
    }),

    post(`${root}/logout`, anyone, openBody, ({ world, token, address }) => {
      const { login, sessionId } = sessionOf(world, token);
      const scope = address.searchParams.get('scope') ?? 'global';
      if (scope !== 'local') endSessions(world, login.id, sessionId);
      if (scope !== 'others') endSession(world, sessionId);
      return nothing();
    }),

    post(`${root}/recover`, anyone, openBody, ({ world, body, address }) => {
      const login = loginByEmail(world, emailOf(body.email));
      const returnTo = returnAddress(address.searchParams.get('redirect_to'));
      if (login) sendLink(world, login, 'recovery', returnTo, written(body.code_challenge));
      return bare({});
    }),

    post(`${root}/resend`, anyone, openBody, ({ world, body, address }) => {
      const login = loginByEmail(world, emailOf(body.email));
      const returnTo = returnAddress(address.searchParams.get('redirect_to'));
      if (login && !login.emailConfirmedAt) sendLink(world, login, 'signup', returnTo);
      return bare({});
    }),

    /** Where the link of an e-mail leads. */
    get(`${root}/verify`, anyone, openBody, ({ world, query }) => {
      const returnTo = returnAddress(written(query.redirect_to));
      const type = written(query.type) ?? '';
      const redeemed = redeemLink(world, written(query.token) ?? '', type);
      return redeemed
        ? returnSignedIn(world, redeemed.login, returnTo, 'otp', redeemed.challenge, type)
        : returnRefused(returnTo, 'otp_expired', 'Email link is invalid or has expired');
    }),

    /** The page that stands in for Google's and Apple's own. */
    get(`${root}/authorize`, anyone, openBody, ({ world, query, address }) => {
      const provider = written(query.provider) ?? '';
      if (provider !== 'google' && provider !== 'apple') {
        refuse(400, 'Unsupported provider: provider is not enabled', 'validation_failed');
      }
      returnAddress(written(query.redirect_to));
      if (written(query.skip_http_redirect) === 'true') {
        address.searchParams.delete('skip_http_redirect');
        return bare({ url: address.href });
      }
      return signInPage(world, provider, address.searchParams);
    }),

    get(`${root}/callback`, anyone, openBody, ({ world, query }) => {
      const returnTo = returnAddress(written(query.redirect_to));
      if (!query.email) return returnRefused(returnTo, 'access_denied', 'You cancelled the sign-in');
      const email = emailOf(query.email);
      const [firstName = '', ...others] = (written(query.name) ?? '').trim().split(/\s+/);
      const login =
        loginByEmail(world, email) ??
        addLogin(world, { email, provider: query.provider === 'apple' ? 'apple' : 'google' });
      // Anybody may have signed up with the address before its owner came.
      if (!login.emailConfirmedAt) {
        const metadata = { first_name: firstName, last_name: others.join(' ') };
        Object.assign(login, { passwordHash: null, metadata, emailConfirmedAt: now() });
      }
      return returnSignedIn(world, login, returnTo, 'oauth', written(query.code_challenge));
    }),
  ],
};
