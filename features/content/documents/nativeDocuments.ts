import { partner } from './partner';
import { privacy } from './privacy';
import { warrantyTerms } from './warrantyTerms';

/** The documents that come with the app, as the website has them. */
export const nativeDocuments = { privacy, partner, warrantyTerms };
