import { secureStorage } from '@/platform/secureStorage';

/** Enough to know a text again, too little to read anything out of it. */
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
 * Remembers what was acted on last. The system reports the link or notification that launched the app again
 * whenever the script is reloaded, and some reach the app by two ways at once.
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

    /** Lets the same thing count again while the app runs. */
    allowAgain(): void {
      last = Promise.resolve(null);
    },

    /** Lets the same thing count again after a restart, too: it has led to nothing. */
    async forget(): Promise<void> {
      last = Promise.resolve(null);
      await secureStorage.removeItem(key).catch(() => {});
    },
  };
}
