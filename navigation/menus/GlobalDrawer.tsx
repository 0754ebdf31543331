/*
 * Shows the site menu in a modal while the shared drawer state is open, and turns the menu's
 * choices into navigation, sign-in or sign-out. It covers the window below either the page's own
 * top bar or a close bar that it draws itself. For navigation and sign-in the drawer closes first
 * and the move follows on a timer, whereas sign-out asks first and closes the drawer only once
 * confirmed.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { navigateToTarget, navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { openSignIn } from '@/navigation/gates/openSignIn';
import { getActiveTab } from '@/navigation/tabs/activeTab';
import { useIsDealerWorkspace } from '@/navigation/tabs/useIsDealerWorkspace';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Modal } from '@/ui/Modal';
import { Pressable } from '@/ui/Pressable';
import { useDrawer } from './DrawerProvider';
import { MENU_CLOSE_MS, signOutIfConfirmed } from './menuActions';
import { SiteMenu } from './SiteMenu';
import type { SiteMenuTarget } from './siteGroups';

/**
 * Excludes the top inset, which is added on use: an inset of 47 gives a bar of 111.
 */
const CLOSE_BAR_HEIGHT = 64;

export function GlobalDrawer() {
  const { isOpen, closeDrawer } = useDrawer();
  // Unmounts `OpenDrawer`, so its once-only layout choice is made afresh at each opening.
  if (!isOpen) return null;
  return (
    <Modal transparent animationType="none" onRequestClose={closeDrawer} aria-label="Site menu">
      <OpenDrawer />
    </Modal>
  );
}

function OpenDrawer() {
  const { siteMenuTop, closeDrawer } = useDrawer();
  const { top } = useSafeAreaInsets();
  const isGuest = useAuthStore((state) => !state.isAuthenticated);
  const dealerMode = useIsDealerWorkspace();
  const closeBarHeight = top + CLOSE_BAR_HEIGHT;
  // Set only once: if a top bar reported its position later, the focused Close button would be replaced.
  const [isBelowTopBar] = useState(siteMenuTop > 0);

  // Closes at once and navigates from a timer, which goes through the global navigation helper and
  // so doesn't need this component to stay mounted.
  function navigateSite(target: SiteMenuTarget) {
    closeDrawer();
    setTimeout(() => {
      // The `tab` key tells the two kinds of target apart. A tab is nested inside the `Tabs`
      // route, so its name and params go one level down.
      if ('tab' in target) {
        navigateToTarget({ name: 'Tabs', params: { screen: target.tab, params: target.tabParams } });
      } else {
        navigateToTarget({ name: target.screen, params: target.params });
      }
    }, MENU_CLOSE_MS);
  }

  function signIn(screen: 'Login' | 'Signup') {
    closeDrawer();
    // Waits 40 ms longer than `MENU_CLOSE_MS`.
    setTimeout(() => openSignIn(navigationRef, screen), 160);
  }

  // The close area and `SiteMenu` use the same height, so the menu starts exactly where that area
  // ends.
  return (
    <View onAccessibilityEscape={closeDrawer} style={StyleSheet.absoluteFill}>
      {isBelowTopBar ? (
        // Transparent, so that the page's top bar stays visible.
        <Pressable
          role="button"
          aria-label="Close menu"
          onPress={closeDrawer}
          style={[styles.outside, { height: siteMenuTop }]}
        />
      ) : (
        <View style={[styles.closeBar, { height: closeBarHeight, paddingTop: top + 8 }]}>
          <IconButton
            accessibilityLabel="Close menu"
            icon={<Ionicons name="close" size={24} color={Colors.textPrimary} />}
            onPress={closeDrawer}
          />
        </View>
      )}
      <SiteMenu
        top={isBelowTopBar ? siteMenuTop : closeBarHeight}
        activeTab={getActiveTab(navigationRef.getRootState())}
        dealerMode={dealerMode}
        isGuest={isGuest}
        onNavigate={navigateSite}
        onSignIn={signIn}
        onSignOut={() => signOutIfConfirmed(closeDrawer)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  closeBar: { alignItems: 'flex-end', paddingHorizontal: 14, backgroundColor: Colors.bgElevated },
  outside: { position: 'absolute', top: 0, right: 0, left: 0 },
});
