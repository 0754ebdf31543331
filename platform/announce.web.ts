import type * as phone from './announce';

/** Browsers announce elements with the role "alert" or "status" themselves. */
export const announce: typeof phone.announce = () => {};
