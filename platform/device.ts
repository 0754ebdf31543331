import { manufacturer, modelName, osVersion } from 'expo-device';
import { Platform } from 'react-native';

/** On phones: the manufacturer, model and operating system. Unknown parts are null. */
export const deviceInfo: (string | null)[] = [
  manufacturer,
  modelName,
  [Platform.OS, osVersion].filter(Boolean).join(' '),
];
