import { View } from 'react-native';

// Sheets bring a root of their own, so the first screen needn't wait for the code of gestures.
export const GestureRoot = View;
