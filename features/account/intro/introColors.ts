import { palettes } from '@/ui/colors';

/** The intro's pictures are dark, so it uses the dark theme's colours in both themes. */
export const introColors = palettes.dark;
