import type * as phone from './device';

export const deviceInfo: typeof phone.deviceInfo = [`web on ${navigator.platform || 'an unknown system'}`];
