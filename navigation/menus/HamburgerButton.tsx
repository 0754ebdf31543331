/*
 * Draws the button for the site menu in two styles that share the drawer state. The website style
 * toggles the menu and swaps its icon, while the classic style only opens it.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { useDrawer } from './DrawerProvider';

/** Opens the site menu. `websiteStyle` is for `WebsiteTopBar`, which stays visible above the menu. */
export function HamburgerButton({ websiteStyle = false }: { websiteStyle?: boolean }) {
  const { isOpen, openDrawer, closeDrawer, setSiteMenuTop } = useDrawer();

  // This branch leaves `siteMenuTop` alone, since the height already reported decides where the
  // menu starts.
  if (websiteStyle) {
    return (
      <Pressable
        role="button"
        aria-label={isOpen ? 'Close navigation menu' : 'Open navigation menu'}
        aria-expanded={isOpen}
        accessibilityHint="Opens or closes the Velostra menu"
        onPress={isOpen ? closeDrawer : openDrawer}
        hitSlop={10}
        style={styles.button}
      >
        <Ionicons name={isOpen ? 'close' : 'menu'} size={28} color={Colors.white} />
      </Pressable>
    );
  }
  return (
    <Pressable
      role="button"
      aria-label="Open navigation menu"
      accessibilityHint="Opens the Velostra navigation drawer"
      onPress={() => {
        // Clears a height that a website top bar may have reported earlier. If it stayed above 0,
        // `GlobalDrawer` would show a transparent strip instead of its own close bar. React
        // batches both updates, so the drawer mounts with the 0.
        setSiteMenuTop(0);
        openDrawer();
      }}
      hitSlop={10}
      style={[styles.button, styles.classic]}
    >
      {[18, 13, 9].map((width) => (
        <View key={width} style={[styles.bar, { width }]} />
      ))}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  classic: {
    alignItems: 'flex-start',
    gap: 4,
    paddingHorizontal: 9,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: Colors.whiteAlpha10,
    backgroundColor: Colors.whiteAlpha06,
  },
  bar: { height: 2, borderRadius: 1, backgroundColor: Colors.white },
});
