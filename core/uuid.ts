import { getRandomBytes } from 'expo-crypto';

/** Version 4, from secure random numbers. In development, `expo-crypto` may use `Math.random` instead. */
export function createUuid(): string {
  const bytes = Array.from(getRandomBytes(16), (byte, index) => {
    if (index === 6) return (byte & 0x0f) | 0x40;
    return index === 8 ? (byte & 0x3f) | 0x80 : byte;
  });
  const digits = bytes.map((byte) => byte.toString(16).padStart(2, '0')).join('');
  return digits.replace(/(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
}
