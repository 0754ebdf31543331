import { secureStorage } from '@/platform/secureStorage';

/** Only the hash of a sign-in link is stored, because the link may contain tokens. */
function hashText(text: string): string {
  let high = 0xdeadbeef;
  let low = 0x41c6ce57;
  for (let index = 0; index < text.length; index += 1) {
    const code = text.charCodeAt(index);
    high = Math.imul(high ^ code, 2654435761);
    low = Math.imul(low ^ code, 1597334677);
  }
  return `${(high >>> 0).toString(36)}-${(low >>> 0).toString(36)}`;
}

/**
 * Remembers the last sign-in link or notification tap, so that it's only handled once: phones may report it again, for
 * example after a JavaScript reload.
 */
export function createRepeatGuard(key: string) {
  let last: Promise<string | null> | undefined;
  return {
    async isRepeat(text: string): Promise<boolean> {
      const hash = hashText(text);
      const previous = last ?? secureStorage.getItem(key).catch(() => null);
      last = Promise.resolve(hash);
      if ((await previous) === hash) return true;
      await secureStorage.setItem(key, hash).catch(() => {});
      return false;
    },

    /** Accepts the last text again until the app restarts. */
    allowAgain(): void {
      last = Promise.resolve(null);
    },

    /** Accepts the last text again, even after a restart. */
    async forget(): Promise<void> {
      last = Promise.resolve(null);
      await secureStorage.removeItem(key).catch(() => {});
    },
  };
}
