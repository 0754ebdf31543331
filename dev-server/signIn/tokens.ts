/*
 * Signs and checks HS256 tokens in the compact JWT form, three base64url parts joined by dots.
 * Both directions compute the signature over the encoded header and payload with the same
 * function, so a token verifies only with the secret it was signed with.
 */
import { createHmac, timingSafeEqual } from 'node:crypto';

type Claims = { sub: string; session_id: string; exp: number; [claim: string]: unknown };

const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');
const signatureOf = (content: string, secret: Buffer) =>
  createHmac('sha256', secret).update(content).digest('base64url');

export function signToken(claims: Claims, secret: Buffer): string {
  const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`;
  return `${content}.${signatureOf(content, secret)}`;
}

/** Returns null if the token is invalid or expired. */
export function verifyToken(token: string, secret: Buffer): Claims | null {
  const [header, payload, signature] = token.split('.');
  if (!header || !payload || !signature) return null;
  const expected = Buffer.from(signatureOf(`${header}.${payload}`, secret));
  const actual = Buffer.from(signature);
  // timingSafeEqual throws on buffers of different length, so the lengths are compared first.
  if (expected.length !== actual.length || !timingSafeEqual(expected, actual)) return null;
  const claims: Claims = JSON.parse(Buffer.from(payload, 'base64url').toString());
  // exp counts seconds and Date.now() milliseconds. A token without exp fails the comparison and
  // gives null.
  return claims.exp > Date.now() / 1000 ? claims : null;
}
