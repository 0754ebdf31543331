/*
 * Collects the contact details from the settings; an address of "A | B" becomes the lines "A" and
 * "B".
 */
import { settings } from './settings';

export const COMPANY_CONTACT = {
  email: settings.CONTACT_EMAIL,
  phoneDisplay: settings.COMPANY_PHONE,
  phoneDial: settings.COMPANY_PHONE_DIAL,
  addressLines: settings.COMPANY_ADDRESS.split('|').map((line) => line.trim()),
  mapQuery: settings.COMPANY_MAP_QUERY,
};
