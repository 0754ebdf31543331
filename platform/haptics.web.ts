import type * as phone from './haptics';

export const haptics: typeof phone.haptics = { light() {}, medium() {}, success() {} };
