/*
 * Builds a provider with blank details, which the given values then overwrite.
 */
import type { Provider } from './providers';

export const newProvider = (ownerId: string, given: Partial<Provider> = {}): Provider => ({
  ownerId,
  businessName: '',
  phone: '',
  serviceArea: '',
  reviews: [],
  capabilities: [],
  team: [],
  ...given,
});
