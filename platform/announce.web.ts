import type * as phone from './announce';

/** Browsers read out what comes into an element with the role "alert" or "status". */
export const announce: typeof phone.announce = () => {};
