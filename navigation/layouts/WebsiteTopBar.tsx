/*
 * Draws the bar at the top of a page: an optional back button, the logo as a link home, then
 * either the account controls or a login button, and last the menu button. After layout it
 * measures its own bottom edge and passes that on, so that the account menu and the site menu can
 * be placed by it.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { navigateToTarget } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { openSignIn } from '@/navigation/gates/openSignIn';
import { AccountMenu } from '@/navigation/menus/AccountMenu';
import { useDrawer } from '@/navigation/menus/DrawerProvider';
import { HamburgerButton } from '@/navigation/menus/HamburgerButton';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Logo } from '@/ui/Logo';
import { Pressable } from '@/ui/Pressable';
import { FontFamily, Radius, Type } from '@/ui/tokens';

/**
 * The logo gets the window width minus a fixed amount for the rest of the bar, kept within limits.
 * At a width of 320 that is 115 without a back button; with one, 320 - 253 = 67 is raised to 88.
 * At 390 the results are 160, capped from 185, and 137.
 */
export const logoWidth = (windowWidth: number, hasBackButton: boolean): number =>
  hasBackButton
    ? Math.min(160, Math.max(88, windowWidth - 253))
    : Math.min(160, Math.max(104, windowWidth - 205));

export function WebsiteTopBar() {
  const navigation = useNavigation();
  const { top } = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  // Selects a single field, so other changes in the store don't render the bar again.
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  const { setSiteMenuTop } = useDrawer();
  // Stays 0 until the first layout. The account menu gets this value plus 4.
  const [bottom, setBottom] = useState(0);
  // Directly inside a tab navigator the button stays hidden even if `canGoBack` is true, which it
  // can be after switching tabs.
  const showsBack = navigation.getState()?.type !== 'tab' && navigation.canGoBack();

  // Runs again when the bar's layout changes, for example after a rotation, so both menus follow
  // its height.
  function handleLayout({ nativeEvent: { layout } }: LayoutChangeEvent) {
    // Browsers also report the layout of a screen that another one covers, with a height of 0.
    if (!layout.height) return;
    // `layout.y` is relative to the parent view, so the sum is a position in the window only while
    // that parent starts at the window's top.
    setBottom(layout.y + layout.height);
    // This value is kept outside the bar. If several pages are mounted, the last bar to report a
    // layout sets it.
    setSiteMenuTop(layout.y + layout.height);
  }

  return (
    <View
      onLayout={handleLayout}
      style={[styles.bar, { paddingTop: top + 7 }, !showsBack && styles.onMargin]}
    >
      {showsBack && (
        <IconButton
          accessibilityLabel="Go back"
          icon={<Ionicons name="chevron-back" size={24} color={Colors.textPrimary} />}
          onPress={() => navigation.goBack()}
        />
      )}
      <Pressable
        role="link"
        aria-label="Velostra home"
        onPress={() => navigateToTarget({ name: 'Tabs', params: { screen: 'Home' } })}
        style={styles.logo}
      >
        <Logo size="sm" width={logoWidth(width, showsBack)} />
      </Pressable>
      <View style={styles.spacer} />
      {isAuthenticated ? (
        <>
          <IconButton
            accessibilityLabel="Notifications"
            icon={<Ionicons name="notifications-outline" size={23} color={Colors.textPrimary} />}
            onPress={() => navigation.navigate('Notifications')}
          />
          <AccountMenu top={bottom + 4} />
        </>
      ) : (
        <Pressable
          role="button"
          aria-label="Log in or create an account"
          onPress={() => openSignIn(navigation, 'Login')}
          style={styles.login}
        >
          <Text style={styles.loginLabel}>Login</Text>
        </Pressable>
      )}
      <HamburgerButton websiteStyle />
    </View>
  );
}

/**
 * `spacer` takes up the free width, which pushes everything after it to the right edge.
 */
const styles = StyleSheet.create({
  bar: {
    minHeight: 65,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 12,
    paddingBottom: 7,
    borderBottomWidth: 1,
    borderBottomColor: Colors.borderSubtle,
    backgroundColor: Colors.bgElevated,
  },
  // The logo image has some empty space at its left. This aligns its letters with the text of the page.
  onMargin: { paddingLeft: 17 },
  logo: { minHeight: 44, justifyContent: 'center' },
  spacer: { flex: 1 },
  login: {
    minHeight: 44,
    justifyContent: 'center',
    marginRight: 4,
    paddingHorizontal: 16,
    borderRadius: Radius.inline,
    borderWidth: 1,
    borderColor: Colors.borderHi,
  },
  loginLabel: { color: Colors.textPrimary, fontFamily: FontFamily.semiBold, fontSize: Type.body },
});
