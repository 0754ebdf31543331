/*
 * Emails links that confirm an address or reset a password, and redeems them. `sendSignInLink`
 * stores a random token with its login, type and expiry in `emailTokens` and puts the token in the
 * link; `redeemSignInLink` takes it out again and hands the login and PKCE challenge to the
 * caller, which has to start the session.
 */
import { randomBytes } from 'node:crypto';
import { throwHttpError } from '../kit/httpError';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { isAllowedRedirect } from '../kit/urls';
import { type Login, signInRecordsIn } from './records';

const LIFETIME_MS = 24 * 3_600_000;

type LinkType = 'signup' | 'recovery';

const emails = {
  signup: {
    subject: 'Confirm your email address',
    text: ['Welcome to Velostra. Confirm this address to activate your account.'],
    label: 'Confirm email address',
  },
  recovery: {
    subject: 'Reset your password',
    text: [
      'We received a request to reset your Velostra password.',
      'If this wasn’t you, ignore this email. Your password won’t change.',
    ],
    label: 'Choose a new password',
  },
};

/**
 * A null, undefined or empty URL becomes the app's callback, which has to pass the same check as a
 * requested one.
 */
export function requireAllowedRedirect(requested: string | null | undefined): string {
  const url = requested || 'velostra://auth/callback';
  return isAllowedRedirect(url)
    ? url
    : throwHttpError(400, `This redirect URL is not allowed: ${url}`, 'validation_failed');
}

/** The link works once. With a PKCE challenge, it only signs in the device that has requested it. */
export function sendSignInLink(
  state: ServerState,
  login: Login,
  type: LinkType,
  returnTo: string | null | undefined,
  challenge: string | null = null,
): void {
  const token = randomBytes(24).toString('hex');
  // The redirect is checked before the token is stored, so a refused URL leaves no token behind
  // and sends no email.
  const query = new URLSearchParams({ token, type, redirect_to: requireAllowedRedirect(returnTo) });
  signInRecordsIn(state).emailTokens.set(token, {
    loginId: login.id,
    type,
    challenge,
    expiresAt: Date.now() + LIFETIME_MS,
  });
  const { label, ...email } = emails[type];
  state.outbox.send({
    ...email,
    to: login.email,
    link: { label, url: `${state.origin}/hosted/auth/v1/verify?${query}` },
  });
}

/** Confirms the login's email address. Returns null if the link is invalid, expired or used already. */
export function redeemSignInLink(state: ServerState, token: string, type: string) {
  const { emailTokens, logins } = signInRecordsIn(state);
  const existing = emailTokens.get(token);
  // Deleting comes before the checks, so even a failed attempt, such as one with the wrong type,
  // uses up the link.
  emailTokens.delete(token);
  const login = existing && logins.get(existing.loginId);
  if (!login || existing.type !== type || existing.expiresAt < Date.now()) return null;
  // Recovery links confirm the address too, as they arrive in the same mailbox. An earlier
  // confirmation date is kept.
  login.emailConfirmedAt ??= now();
  return { login, challenge: existing.challenge };
}
