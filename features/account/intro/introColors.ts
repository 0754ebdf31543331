import { palettes } from '@/ui/colors';

/** The intro's pictures are night scenes: what stands on them has the dark theme's colours in both themes. */
export const introColors = palettes.dark;
