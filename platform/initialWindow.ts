import { initialWindowMetrics } from 'react-native-safe-area-context';

/** The window as it is at the start. Without it, the first screen waits until the window has been measured. */
export const initialWindow = initialWindowMetrics;
