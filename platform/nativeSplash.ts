import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';

export const keepNativeSplash = () => void preventAutoHideAsync().catch(() => {});
export const hideNativeSplash = () => void hideAsync().catch(() => {});

/** Whether the app renders nothing while it loads. If false, it renders `SplashScreen`. */
export const isNativeSplashEnough: boolean = false;
