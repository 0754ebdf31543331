/*
 * Turns a picture's file name into its full address on the website.
 */
import { settings } from '@/core/settings';

export const websiteImageUrl = (file: string): string => `${settings.WEBSITE_BASE_URL}/assets/images/${file}`;
