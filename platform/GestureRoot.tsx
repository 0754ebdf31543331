import { GestureHandlerRootView } from 'react-native-gesture-handler';

/** Gestures are recognised within it. */
export const GestureRoot = GestureHandlerRootView;
