import { secureStorage } from './secureStorage';

/** For data that stays after a sign-out, such as whether the intro was seen. */
export const deviceStorage = secureStorage;
