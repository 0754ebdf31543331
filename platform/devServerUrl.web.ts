import { devServerPort, isRelease } from './build';
import type * as phone from './devServerUrl';

export const getDevServerUrl: typeof phone.getDevServerUrl = () =>
  isRelease
    ? null
    : (localStorage.getItem('velostra.marketplace') ?? `http://${location.hostname}:${devServerPort}`);
