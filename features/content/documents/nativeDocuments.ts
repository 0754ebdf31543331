/*
 * Gathers the bundled documents in one object, from which each document screen takes its own by
 * key.
 */
import { partner } from './partner';
import { privacy } from './privacy';
import { warrantyTerms } from './warrantyTerms';

export const nativeDocuments = { privacy, partner, warrantyTerms };
