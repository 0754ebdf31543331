import { secureStorage } from './secureStorage';

/** Small facts about this device that outlast a sign-out: that the intro was seen, the postcode distances start from. */
export const deviceStorage = secureStorage;
