import type * as phone from './localMarketplace';

export const isRelease: typeof phone.isRelease = process.env.EXPO_PUBLIC_RELEASE === '1';

const port = process.env.EXPO_PUBLIC_MARKETPLACE_PORT ?? '4100';

export const localMarketplace: typeof phone.localMarketplace = () =>
  isRelease ? null : (localStorage.getItem('velostra.marketplace') ?? `http://${location.hostname}:${port}`);
