import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';

export const keepNativeSplash = () => void preventAutoHideAsync().catch(() => {});
export const hideNativeSplash = () => void hideAsync().catch(() => {});

/** Whether the native splash screen is enough, so that the app doesn't render its own. */
export const isNativeSplashEnough: boolean = false;
