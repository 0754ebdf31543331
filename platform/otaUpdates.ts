import { checkForUpdateAsync, fetchUpdateAsync, isEnabled, reloadAsync } from 'expo-updates';

interface OtaUpdates {
  /** The newer script that suits this build, if there is one. */
  find(): Promise<{ id?: string } | null>;
  /** Fetches the newer script and starts the app again with it. */
  apply(): Promise<void>;
}

/** Updates of the app's script alone. Only builds that can check a signature have them. */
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
