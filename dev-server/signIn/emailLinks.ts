import { randomBytes } from 'node:crypto';
import { isReturnAddress } from '../kit/addresses';
import { refuse } from '../kit/refusals';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { type Login, signInRecordsIn } from './records';

const LIFETIME_MS = 24 * 3_600_000;

type LinkType = 'signup' | 'recovery';

const letters = {
  signup: {
    subject: 'Confirm your e-mail address',
    text: ['Welcome to Velostra. Confirm this address to activate your account.'],
    label: 'Confirm e-mail address',
  },
  recovery: {
    subject: 'Reset your password',
    text: [
      'Somebody asked to reset the password of your Velostra account.',
      'If it was not you, ignore this message: nothing changes.',
    ],
    label: 'Choose a new password',
  },
};

/** The address to which a page of ours may send the person back. */
export function returnAddress(asked: string | null | undefined): string {
  const address = asked || 'velostra://auth/callback';
  return isReturnAddress(address)
    ? address
    : refuse(400, `This return address is not allowed: ${address}`, 'validation_failed');
}

/** Sends a link that signs the person in once; with a challenge, only on the device that asked. */
export function sendLink(
  world: World,
  login: Login,
  type: LinkType,
  returnTo: string | null | undefined,
  challenge: string | null = null,
): void {
  const token = randomBytes(24).toString('hex');
  const query = new URLSearchParams({ token, type, redirect_to: returnAddress(returnTo) });
  signInRecordsIn(world).emailTokens.set(token, {
    loginId: login.id,
    type,
    challenge,
    expiresAt: Date.now() + LIFETIME_MS,
  });
  const { label, ...letter } = letters[type];
  world.outbox.send({
    ...letter,
    to: login.email,
    link: { label, address: `${world.origin}/hosted/auth/v1/verify?${query}` },
  });
}

/** Uses a link up. Whoever reads the e-mail owns the address. */
export function redeemLink(world: World, token: string, type: string) {
  const { emailTokens, logins } = signInRecordsIn(world);
  const held = emailTokens.get(token);
  emailTokens.delete(token);
  const login = held && logins.get(held.loginId);
  if (!login || held.type !== type || held.expiresAt < Date.now()) return null;
  login.emailConfirmedAt ??= now();
  return { login, challenge: held.challenge };
}
