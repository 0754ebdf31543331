import type * as phone from './announce';

/** In browsers, screen readers announce elements with the role "alert" or "status" themselves. */
export const announce: typeof phone.announce = () => {};
