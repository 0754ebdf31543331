import { isRelease } from './build';
import type * as phone from './developerConsole';
import { tapNotification } from './push.web';

export const offerInConsole: typeof phone.offerInConsole = (functions) => {
  if (!isRelease) Object.assign(window, { velostra: { tapNotification, ...functions } });
};
