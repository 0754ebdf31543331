import { manufacturer, modelName, osVersion } from 'expo-device';
import { Platform } from 'react-native';

/** What this device is called, from its maker to its system. A missing part is null. */
export const deviceInfo: (string | null)[] = [
  manufacturer,
  modelName,
  [Platform.OS, osVersion].filter(Boolean).join(' '),
];
