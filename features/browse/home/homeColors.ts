import { Colors, themeMode } from '@/ui/colors';

const isDark = themeMode === 'dark';

/** In the light theme, Home has a white background instead of `Colors.bgPrimary`. */
export const homeColors = {
  ground: isDark ? '#1b2538' : '#ffffff',
  ink: isDark ? '#ffffff' : '#152537',
  red: isDark ? '#ff6374' : '#c81024',
  brand: '#c81024',
  /** Tints the picture of the street. `undefined` keeps its own colours. */
  street: isDark ? '#ff3b52' : undefined,
  panel: isDark ? Colors.bgCard : Colors.bgPrimary,
};
