import type * as phone from './device';

export const deviceParts: typeof phone.deviceParts = [`web on ${navigator.platform || 'an unknown system'}`];
