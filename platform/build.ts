/** Whether this build is for the stores rather than for a developer. */
export const isRelease = process.env.EXPO_PUBLIC_RELEASE === '1';

/** Where the marketplace on the developer's machine listens. */
export const devServerPort = process.env.EXPO_PUBLIC_MARKETPLACE_PORT ?? '4100';
