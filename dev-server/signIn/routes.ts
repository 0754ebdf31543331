/*
 * Handles sign-up, sign-in, password resets and sign-out over HTTP, in the formats that the
 * Supabase client expects. Sign-ups and resets send an email link that leads to `verify`, while
 * Google and Apple sign-ins go from `authorize` through a page to `callback`. Both paths end in
 * `redirectSignedIn`, which returns either tokens or, with a PKCE challenge, a code that the
 * `pkce` grant exchanges for a session. Every redirect URL passes `requireAllowedRedirect` before
 * it is used.
 */
import { createHash, randomUUID } from 'node:crypto';
import { throwHttpError } from '../kit/httpError';
import { anyone, get, noContent, post, put, Reply, type Router, rawJson, redirect } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { anyBody } from '../kit/validation';
import { redeemSignInLink, requireAllowedRedirect, sendSignInLink } from './emailLinks';
import { signInPage } from './page';
import { hashPassword } from './passwords';
import {
  addLogin,
  endSession,
  endSessions,
  getSession,
  isCorrectPassword,
  issueSignInCode,
  type Login,
  loginByEmail,
  refreshSession,
  signInRecordsIn,
  startSession,
  toAuthUser,
} from './records';
import { verifyToken } from './tokens';

const root = '/hosted/auth/v1';

/**
 * Bodies and queries arrive here unvalidated, so anything but a non-empty string counts as absent.
 */
const toText = (value: unknown) => (typeof value === 'string' && value ? value : null);

/**
 * Counts the characters as typed, without trimming: `abcde` is refused and `abcdef` is accepted.
 */
function newPasswordHash(password: unknown): string {
  const passwordText =
    toText(password) ?? throwHttpError(422, 'Signup requires a valid password', 'validation_failed');
  if (passwordText.length < 6)
    throwHttpError(422, 'Password should be at least 6 characters.', 'weak_password');
  return hashPassword(passwordText);
}

function requireEmail(value: unknown): string {
  const email = toText(value)?.trim();
  return email && /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)
    ? email
    : throwHttpError(400, 'Unable to validate email address: invalid format', 'validation_failed');
}

/**
 * Tells two failures apart: a token that verifies but whose session has ended, and one that is
 * missing or doesn't verify. The signature is checked again because `getSession` returns null for
 * both.
 */
function requireSession(state: ServerState, token: string | null) {
  const session = token && getSession(state, token);
  if (session) return session;
  if (token && verifyToken(token, signInRecordsIn(state).secret)) {
    throwHttpError(403, 'Session from session_id claim in JWT does not exist', 'session_not_found');
  }
  return throwHttpError(403, 'invalid JWT: unable to parse or verify signature', 'bad_jwt');
}

/**
 * Completes a sign-in that began in a browser. With a challenge, no session starts yet; the app
 * only gets a code. Without one, the tokens go in the fragment, which browsers don't send to
 * servers.
 */
function redirectSignedIn(
  state: ServerState,
  login: Login,
  returnTo: string,
  method: string,
  challenge: string | null,
  type?: string,
) {
  if (challenge) {
    const url = new URL(returnTo);
    url.searchParams.set('code', issueSignInCode(state, login, challenge));
    return redirect(url.href);
  }
  // The user is left out of the URL; the app can ask for it with the access token.
  const { user, ...tokens } = startSession(state, login, method);
  const fragment = new URLSearchParams(Object.entries(tokens).map(([name, value]) => [name, String(value)]));
  if (type) fragment.set('type', type);
  return redirect(`${returnTo}#${fragment}`);
}

const redirectWithError = (returnTo: string, code: string, description: string) =>
  redirect(
    `${returnTo}#${new URLSearchParams({ error: 'access_denied', error_code: code, error_description: description })}`,
  );

/**
 * Keyed by the `grant_type` of the token request.
 */
const grants: Record<string, (state: ServerState, body: Record<string, unknown>) => unknown> = {
  password(state, body) {
    const login = loginByEmail(state, toText(body.email) ?? '');
    // An unknown address and a wrong password give the same error. The unconfirmed address is only
    // mentioned below, to someone who knows the password.
    if (!login || !isCorrectPassword(login, toText(body.password) ?? '')) {
      return throwHttpError(400, 'Invalid login credentials', 'invalid_credentials');
    }
    if (!login.emailConfirmedAt) throwHttpError(400, 'Email not confirmed', 'email_not_confirmed');
    return startSession(state, login);
  },
  refresh_token(state, body) {
    const tokens = refreshSession(state, toText(body.refresh_token) ?? '');
    if (tokens === 'unknown') {
      return throwHttpError(400, 'Invalid Refresh Token: Refresh Token Not Found', 'refresh_token_not_found');
    }
    if (tokens === 'used') {
      return throwHttpError(400, 'Invalid Refresh Token: Already Used', 'refresh_token_already_used');
    }
    return tokens;
  },
  pkce(state, body) {
    const { codes, logins } = signInRecordsIn(state);
    const code = toText(body.auth_code) ?? '';
    const existing = codes.get(code);
    // The code is removed before any check, so an exchange with the wrong verifier uses it up as
    // well.
    codes.delete(code);
    const login = existing && logins.get(existing.loginId);
    if (!login || existing.expiresAt < Date.now()) {
      return throwHttpError(404, 'invalid flow state, no valid flow state found', 'flow_state_not_found');
    }
    const verifier = toText(body.code_verifier) ?? '';
    const digest = createHash('sha256').update(verifier).digest('base64url');
    // The challenge may be the SHA-256 digest of the verifier or the verifier itself, which are
    // the two methods of PKCE. A code without a challenge needs no verifier.
    if (existing.challenge && existing.challenge !== digest && existing.challenge !== verifier) {
      throwHttpError(
        400,
        'code challenge does not match previously saved code verifier',
        'bad_code_verifier',
      );
    }
    return startSession(state, login, 'oauth');
  },
};

/** Implements the requests of `@supabase/auth-js` that the app needs. */
export const signInService: Router = {
  // With this version header, `auth-js` takes the error code from `code` in the body.
  toErrorReply: ({ status, message, code = 'unexpected_failure' }) =>
    new Reply({ code, message }, status, { 'x-supabase-api-version': '2024-01-01' }),

  routes: [
    post(`${root}/signup`, anyone, anyBody, ({ state, body, url }) => {
      // All input is checked before anything is stored, so a refused sign-up creates no login.
      const email = requireEmail(body.email);
      const passwordHash = newPasswordHash(body.password);
      const returnTo = requireAllowedRedirect(url.searchParams.get('redirect_to'));
      const existing = loginByEmail(state, email);
      if (existing?.emailConfirmedAt) {
        // Hide the existing account's id, profile and dates.
        const unknown = {
          id: randomUUID(),
          metadata: {},
          createdAt: now(),
          emailConfirmedAt: null,
          lastSignInAt: null,
        };
        // Nothing is stored and no email is sent. The reply resembles that of a new sign-up, apart
        // from the empty `identities`.
        return rawJson({ ...toAuthUser({ ...existing, ...unknown }), identities: [] });
      }
      const metadata: Login['metadata'] = typeof body.data === 'object' && body.data ? { ...body.data } : {};
      // Signing up again with an unconfirmed address reuses its login, with the latest password
      // and profile, so no second login with the same address appears.
      const login = Object.assign(existing ?? addLogin(state, { email }), { passwordHash, metadata });
      sendSignInLink(state, login, 'signup', returnTo, toText(body.code_challenge));
      return rawJson({ ...toAuthUser(login), confirmation_sent_at: now() });
    }),

    post(`${root}/token`, anyone, anyBody, ({ state, body, url }) => {
      const grant = grants[url.searchParams.get('grant_type') ?? ''];
      return grant
        ? rawJson(grant(state, body))
        : throwHttpError(400, 'unsupported_grant_type', 'validation_failed');
    }),

    get(`${root}/user`, anyone, {}, ({ state, token }) =>
      rawJson(toAuthUser(requireSession(state, token).login)),
    ),

    put(`${root}/user`, anyone, anyBody, ({ state, token, body }) => {
      const { login, sessionId } = requireSession(state, token);
      if (toText(body.email)) throwHttpError(422, 'Email address changes are disabled', 'validation_failed');
      if (body.password !== undefined) {
        // Hashing also validates, so a password that is missing or too short is refused before it
        // is compared with the current one.
        const passwordHash = newPasswordHash(body.password);
        if (isCorrectPassword(login, String(body.password))) {
          throwHttpError(422, 'New password should be different from the old password.', 'same_password');
        }
        login.passwordHash = passwordHash;
        // The session that changed the password stays; all others of this login end.
        endSessions(state, login.id, sessionId);
      }
      // Merges the top-level fields into the profile and keeps the rest. A null `data` changes
      // nothing.
      if (typeof body.data === 'object') login.metadata = { ...login.metadata, ...body.data };
      return rawJson(toAuthUser(login));
    }),

    post(`${root}/logout`, anyone, anyBody, ({ state, token, url }) => {
      const { login, sessionId } = requireSession(state, token);
      const scope = url.searchParams.get('scope') ?? 'global';
      // `local` ends only this session, `others` ends all but this one, and `global`, the default,
      // meets both conditions and ends them all.
      if (scope !== 'local') endSessions(state, login.id, sessionId);
      if (scope !== 'others') endSession(state, sessionId);
      return noContent();
    }),

    post(`${root}/recover`, anyone, anyBody, ({ state, body, url }) => {
      const login = loginByEmail(state, requireEmail(body.email));
      const returnTo = requireAllowedRedirect(url.searchParams.get('redirect_to'));
      // The reply is the same whether or not the login exists, so it doesn't reveal who has an
      // account.
      if (login) sendSignInLink(state, login, 'recovery', returnTo, toText(body.code_challenge));
      return rawJson({});
    }),

    post(`${root}/resend`, anyone, anyBody, ({ state, body, url }) => {
      const login = loginByEmail(state, requireEmail(body.email));
      const returnTo = requireAllowedRedirect(url.searchParams.get('redirect_to'));
      // No challenge is passed on, so this link returns tokens in the fragment, even if the
      // sign-up used PKCE.
      if (login && !login.emailConfirmedAt) sendSignInLink(state, login, 'signup', returnTo);
      return rawJson({});
    }),

    get(`${root}/verify`, anyone, anyBody, ({ state, query }) => {
      // Has to come before the token is redeemed: a refused redirect URL then doesn't use up the
      // link.
      const returnTo = requireAllowedRedirect(toText(query.redirect_to));
      const type = toText(query.type) ?? '';
      const redeemed = redeemSignInLink(state, toText(query.token) ?? '', type);
      return redeemed
        ? redirectSignedIn(state, redeemed.login, returnTo, 'otp', redeemed.challenge, type)
        : redirectWithError(returnTo, 'otp_expired', 'Email link is invalid or has expired');
    }),

    get(`${root}/authorize`, anyone, anyBody, ({ state, query, url }) => {
      const provider = toText(query.provider) ?? '';
      if (provider !== 'google' && provider !== 'apple') {
        throwHttpError(400, 'Unsupported provider: provider is not enabled', 'validation_failed');
      }
      requireAllowedRedirect(toText(query.redirect_to));
      // Returns the page's address as JSON for clients that open it themselves. The parameter is
      // removed first, or opening that address would return JSON again.
      if (toText(query.skip_http_redirect) === 'true') {
        url.searchParams.delete('skip_http_redirect');
        return rawJson({ url: url.href });
      }
      return signInPage(state, provider, url.searchParams);
    }),

    get(`${root}/callback`, anyone, anyBody, ({ state, query }) => {
      const returnTo = requireAllowedRedirect(toText(query.redirect_to));
      // The page's cancel link is the one that carries no email.
      if (!query.email) return redirectWithError(returnTo, 'access_denied', 'You cancelled the sign-in');
      const email = requireEmail(query.email);
      // `Ella Mae Dawson` becomes the first name `Ella` and the last name `Mae Dawson`. Without a
      // name, both are empty.
      const [firstName = '', ...lastNames] = (toText(query.name) ?? '').trim().split(/\s+/);
      // `provider` only applies to new logins; an existing one keeps the provider it was created
      // with.
      const login =
        loginByEmail(state, email) ??
        addLogin(state, { email, provider: query.provider === 'apple' ? 'apple' : 'google' });
      // Someone else may have signed up with this address without confirming it: replace their password and
      // profile.
      if (!login.emailConfirmedAt) {
        // A login that was just added is unconfirmed as well, so this is also where new users get
        // their name and confirmation date.
        const metadata = { first_name: firstName, last_name: lastNames.join(' ') };
        Object.assign(login, { passwordHash: null, metadata, emailConfirmedAt: now() });
      }
      return redirectSignedIn(state, login, returnTo, 'oauth', toText(query.code_challenge));
    }),
  ],
};
