import { Dimensions, type DimensionsPayload } from 'react-native';
import { isRelease } from './build';
import type * as phone from './developerConsole';
import { tapNotification } from './push.web';

/** Simulates a phone's text size setting, because React Native for Web always reports a `fontScale` of 1. */
function setFontScale(fontScale: number) {
  Dimensions.addEventListener(
    'change',
    ({ window }: DimensionsPayload) => void Object.assign(window ?? {}, { fontScale }),
  );
  (window.visualViewport ?? window).dispatchEvent(new Event('resize'));
}

export const exposeInConsole: typeof phone.exposeInConsole = (functions) => {
  if (!isRelease) Object.assign(window, { velostra: { tapNotification, setFontScale, ...functions } });
};
