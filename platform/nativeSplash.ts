import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';

/** The picture that the system shows until the app's first screen stands. */
export const keepNativeSplash = () => void preventAutoHideAsync().catch(() => {});
export const hideNativeSplash = () => void hideAsync().catch(() => {});

/** Whether that picture does for the whole start, so that the app needs to draw none of its own. */
export const isNativeSplashEnough: boolean = false;
