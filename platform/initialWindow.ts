import { initialWindowMetrics } from 'react-native-safe-area-context';

/** Without these metrics, `SafeAreaProvider` renders nothing until it has measured the window. */
export const initialWindow = initialWindowMetrics;
