import { checkForUpdateAsync, fetchUpdateAsync, isEnabled, reloadAsync } from 'expo-updates';

interface OtaUpdates {
  /** Returns the latest JavaScript update for this build, or null. */
  find(): Promise<{ id?: string } | null>;
  /** Downloads the update, and restarts the app with it. */
  apply(): Promise<void>;
}

/** Updates of the JavaScript code without a new build. Null if the build wasn't configured for them. */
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
