/*
 * Hashes passwords with scrypt and stores them as `salt:hash`, both in hex.
 */
import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';

const digest = (password: string, salt: string) => scryptSync(password, salt, 32, { N: 1024 });

export function hashPassword(password: string): string {
  const salt = randomBytes(12).toString('hex');
  return `${salt}:${digest(password, salt).toString('hex')}`;
}

/**
 * A null `stored` matches no password. `timingSafeEqual` throws unless both hashes have the same
 * length, here 32 bytes.
 */
export function passwordMatches(password: string, stored: string | null): boolean {
  const [salt, hash] = stored?.split(':') ?? [];
  return !!salt && !!hash && timingSafeEqual(digest(password, salt), Buffer.from(hash, 'hex'));
}
