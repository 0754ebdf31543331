/*
 * Keeps the logins, sessions and tokens of the sign-in service in memory, and issues, refreshes
 * and ends sessions. `startSession` and `refreshSession` both get their tokens from `issueTokens`,
 * which signs an access token and records a refresh token for the session. An access token is only
 * accepted while its session is still in the store, so `endSession` cuts it off before it expires.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import { defineStore, type ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { passwordMatches } from './passwords';
import { signToken, verifyToken } from './tokens';

/** A user in the sign-in service. `Account` is the same user in the REST API. */
export type Login = {
  id: string;
  /**
   * Trimmed and in lower case. `addLogin` ensures this, and `loginByEmail` relies on it.
   */
  email: string;
  /**
   * Null if the login has no password; then no password is correct.
   */
  passwordHash: string | null;
  emailConfirmedAt: string | null;
  provider: 'email' | 'google' | 'apple';
  /** Profile data, such as `first_name` and `role`. */
  metadata: Record<string, unknown>;
  createdAt: string;
  lastSignInAt: string | null;
};

/**
 * `method` tells how the user signed in, and ends up in the `amr` claim of the access tokens.
 */
type Session = { id: string; loginId: string; method: string };
/**
 * `usedAt` and `next` are set together on first use. `next` is the refresh token that replaced
 * this one.
 */
type RefreshToken = { sessionId: string; usedAt?: number; next?: string };
type EmailToken = {
  loginId: string;
  type: 'signup' | 'recovery';
  /**
   * The PKCE challenge of the device that asked for the link, or null if there was none.
   */
  challenge: string | null;
  expiresAt: number;
};
type SignInCode = { loginId: string; challenge: string | null; expiresAt: number };

const TOKEN_SECONDS = 3600;
/**
 * `auth-js` sends the same refresh token again if the response was lost. A token that is used again after this time
 * counts as stolen.
 */
const REUSE_GRACE_MS = 10_000;

/**
 * The secret is random, so access tokens that were signed with the secret of another store fail
 * verification.
 */
export const signInRecordsIn = defineStore(() => ({
  secret: randomBytes(32),
  logins: new Map<string, Login>(),
  sessions: new Map<string, Session>(),
  refreshTokens: new Map<string, RefreshToken>(),
  emailTokens: new Map<string, EmailToken>(),
  codes: new Map<string, SignInCode>(),
}));

export function loginByEmail(state: ServerState, email: string): Login | undefined {
  const query = email.trim().toLowerCase();
  return [...signInRecordsIn(state).logins.values()].find((login) => login.email === query);
}

/**
 * `values` may override any default, but the email is written after them so that it is always
 * normalised. Nothing here checks for duplicates: callers look up the address with `loginByEmail`
 * first.
 */
export function addLogin(state: ServerState, values: Partial<Login> & { email: string }): Login {
  const login: Login = {
    id: randomUUID(),
    passwordHash: null,
    emailConfirmedAt: null,
    provider: 'email',
    metadata: {},
    createdAt: now(),
    lastSignInAt: null,
    ...values,
    email: values.email.trim().toLowerCase(),
  };
  signInRecordsIn(state).logins.set(login.id, login);
  return login;
}

/** Returns the user in the format of `auth-js`. */
export function toAuthUser(login: Login) {
  const identity = {
    identity_id: login.id,
    id: login.id,
    user_id: login.id,
    identity_data: { email: login.email, email_verified: !!login.emailConfirmedAt, sub: login.id },
    provider: login.provider,
    created_at: login.createdAt,
    updated_at: login.createdAt,
    last_sign_in_at: login.lastSignInAt,
    email: login.email,
  };
  return {
    id: login.id,
    aud: 'authenticated',
    role: 'authenticated',
    email: login.email,
    ...(login.emailConfirmedAt && {
      email_confirmed_at: login.emailConfirmedAt,
      confirmed_at: login.emailConfirmedAt,
    }),
    phone: '',
    last_sign_in_at: login.lastSignInAt,
    app_metadata: { provider: login.provider, providers: [login.provider] },
    user_metadata: login.metadata,
    identities: [identity],
    created_at: login.createdAt,
    updated_at: login.createdAt,
    is_anonymous: false,
  };
}

/**
 * Expects a session that is in the store and whose login exists; the cast below doesn't check
 * this. Earlier refresh tokens of the session stay valid until the caller marks them as used.
 */
function issueTokens(state: ServerState, session: Session) {
  const { secret, logins, refreshTokens } = signInRecordsIn(state);
  const login = logins.get(session.loginId) as Login;
  // JWT times are in whole seconds. At 1,700,000,000,900 ms, `iat` is 1700000000 and `exp` is
  // 1700003600. This `now` hides the imported function.
  const now = Math.floor(Date.now() / 1000);
  const refreshToken = randomBytes(12).toString('base64url');
  refreshTokens.set(refreshToken, { sessionId: session.id });
  const accessToken = signToken(
    {
      iss: `${state.origin}/hosted/auth/v1`,
      sub: login.id,
      aud: 'authenticated',
      exp: now + TOKEN_SECONDS,
      iat: now,
      email: login.email,
      role: 'authenticated',
      aal: 'aal1',
      amr: [{ method: session.method, timestamp: now }],
      session_id: session.id,
      is_anonymous: false,
      // Without this, refreshing a session within a second would return the same access token.
      jti: randomUUID(),
    },
    secret,
  );
  return {
    access_token: accessToken,
    token_type: 'bearer',
    expires_in: TOKEN_SECONDS,
    expires_at: now + TOKEN_SECONDS,
    refresh_token: refreshToken,
    user: toAuthUser(login),
  };
}

export function startSession(state: ServerState, login: Login, method = 'password') {
  login.lastSignInAt = now();
  const session = { id: randomUUID(), loginId: login.id, method };
  signInRecordsIn(state).sessions.set(session.id, session);
  return issueTokens(state, session);
}

/**
 * Swaps a refresh token for new tokens. Suppose token A is used and replaced by B. If A comes
 * again 4 seconds later, the reply contains B once more, with a fresh access token. If it comes
 * after 60 seconds, the whole session ends and the result is `used`. From then on, A and B are
 * both `unknown`, because `endSession` deletes them.
 */
export function refreshSession(
  state: ServerState,
  token: string,
): ReturnType<typeof issueTokens> | 'unknown' | 'used' {
  const { sessions, refreshTokens } = signInRecordsIn(state);
  const existing = refreshTokens.get(token);
  const session = existing && sessions.get(existing.sessionId);
  if (!existing || !session) return 'unknown';
  if (existing.usedAt && Date.now() - existing.usedAt > REUSE_GRACE_MS) {
    endSession(state, session.id);
    return 'used';
  }
  const tokens = issueTokens(state, session);
  // A repeated request has to get the same successor as the first. The refresh token that was just
  // issued is dropped, or the session would have two valid ones side by side.
  if (existing.next) {
    refreshTokens.delete(tokens.refresh_token);
    return { ...tokens, refresh_token: existing.next };
  }
  existing.usedAt = Date.now();
  existing.next = tokens.refresh_token;
  return tokens;
}

/** Returns null if the token is invalid or expired, or if its session has ended. */
export function getSession(
  state: ServerState,
  accessToken: string,
): { login: Login; sessionId: string } | null {
  const { secret, sessions, logins } = signInRecordsIn(state);
  const claims = verifyToken(accessToken, secret);
  // A valid signature isn't enough: the session must still exist, which is how signing out takes
  // effect at once.
  const session = claims && sessions.get(claims.session_id);
  const login = session && logins.get(session.loginId);
  return login ? { login, sessionId: session.id } : null;
}

/**
 * Removes the refresh tokens with the session and disconnects its sockets, so no connection
 * outlives it.
 */
export function endSession(state: ServerState, sessionId: string): void {
  const { sessions, refreshTokens } = signInRecordsIn(state);
  sessions.delete(sessionId);
  for (const [token, refreshToken] of refreshTokens)
    if (refreshToken.sessionId === sessionId) refreshTokens.delete(token);
  state.sockets.disconnect(sessionId);
}

/**
 * Ends all sessions of the login but `except`, which lets a user stay signed in on the current
 * device.
 */
export function endSessions(state: ServerState, loginId: string, except?: string): void {
  for (const session of [...signInRecordsIn(state).sessions.values()]) {
    if (session.loginId === loginId && session.id !== except) endSession(state, session.id);
  }
}

export const isCorrectPassword = (login: Login, password: string) =>
  passwordMatches(password, login.passwordHash);

/**
 * The app exchanges the code for a session, once. With a PKCE challenge, only the device that started the
 * sign-in can do so.
 */
export function issueSignInCode(state: ServerState, login: Login, challenge: string | null = null): string {
  // The code is valid for 300,000 ms, which is 5 minutes.
  const code = randomUUID();
  signInRecordsIn(state).codes.set(code, { loginId: login.id, challenge, expiresAt: Date.now() + 300_000 });
  return code;
}
