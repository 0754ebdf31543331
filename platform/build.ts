export const isRelease = process.env.EXPO_PUBLIC_RELEASE === '1';

export const devServerPort = process.env.EXPO_PUBLIC_MARKETPLACE_PORT ?? '4100';
