import { reloadAppAsync } from 'expo';

/** Starts the app's script again from its entry. */
export const reloadApp = (reason: string): Promise<void> => reloadAppAsync(reason);
