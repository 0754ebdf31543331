import { Colors, themeMode } from '@/ui/colors';

const isDark = themeMode === 'dark';

/** The home page stands on white where other pages are tinted. */
export const homeColors = {
  ground: isDark ? '#1b2538' : '#ffffff',
  ink: isDark ? '#ffffff' : '#152537',
  red: isDark ? '#ff6374' : '#c81024',
  brand: '#c81024',
  /** The lines of the hero's street; undefined leaves them as they are drawn. */
  street: isDark ? '#ff3b52' : undefined,
  panel: isDark ? Colors.bgCard : Colors.bgPrimary,
};
