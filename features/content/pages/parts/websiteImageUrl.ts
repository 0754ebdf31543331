import { settings } from '@/core/settings';

/** A picture that the website keeps for its own pages. */
export const websiteImageUrl = (file: string): string => `${settings.WEBSITE_BASE_URL}/assets/images/${file}`;
