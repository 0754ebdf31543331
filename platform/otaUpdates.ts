import { checkForUpdateAsync, fetchUpdateAsync, isEnabled, reloadAsync } from 'expo-updates';

interface OtaUpdates {
  /** Looks for a newer version of the JavaScript code for this build. Returns null if there is none. */
  find(): Promise<{ id?: string } | null>;
  /** Downloads the update, and restarts the app with it. */
  apply(): Promise<void>;
}

/** Over-the-air updates of the JavaScript code. Null if they are disabled. */
export const otaUpdates: OtaUpdates | null = isEnabled
  ? {
      async find() {
        const { isAvailable, manifest } = await checkForUpdateAsync();
        return isAvailable ? { id: 'id' in manifest ? manifest.id : undefined } : null;
      },
      async apply() {
        await fetchUpdateAsync();
        await reloadAsync();
      },
    }
  : null;
