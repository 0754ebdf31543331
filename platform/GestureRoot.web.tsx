import { View } from 'react-native';

// Sheets have a gesture root of their own, so the first screen doesn't need `react-native-gesture-handler`.
export const GestureRoot = View;
