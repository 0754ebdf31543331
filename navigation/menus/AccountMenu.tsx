/*
 * Shows a round avatar button that opens a modal account menu for the signed-in user. The button
 * component owns the open state and mounts the panel only while it is open, so the panel's hooks
 * don't run when the menu is closed. The panel reads the session store to choose its rows, and
 * every row, like the theme button, goes through `closeAndRun`: close this menu and the site
 * drawer first, then act after a short delay. Leaving without an action, by the backdrop or a
 * close request, just closes this menu and leaves the drawer as it is.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { navigateToTarget } from '@/core/navigationRef';
import type { AccountRole, AuthUser } from '@/core/session/accountMapping';
import { useAuthStore } from '@/core/session/authStore';
import { promptThemeChange } from '@/core/themePreference';
import { useIsDealerWorkspace } from '@/navigation/tabs/useIsDealerWorkspace';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { Modal } from '@/ui/Modal';
import { Pressable } from '@/ui/Pressable';
import { Elevation, FontFamily, Radius, TextPresets, Type } from '@/ui/tokens';
import { useDrawer } from './DrawerProvider';
import { getOtherTheme, MENU_CLOSE_MS, signOutIfConfirmed } from './menuActions';

/**
 * Works for a null user too, so the button has a letter even before a profile is loaded.
 */
export function getAvatarLetter(
  user: Pick<AuthUser, 'firstName' | 'email'> | null,
  accountRole: AccountRole,
): string {
  // `||` rather than `??`, because a name of only spaces trims to an empty string and has to fall
  // through to the email. With a first name of two spaces and an email that starts with "z", the
  // result is "Z". With neither, a dealer gets "D" and other roles get "C", so `name` is not
  // empty.
  const name = user?.firstName?.trim() || user?.email?.trim() || (accountRole === 'dealer' ? 'D' : 'C');
  // Spreading splits the string by code point, so an emoji or another character outside the basic
  // plane stays whole, where `name[0]` would give half of a surrogate pair. Upper-casing comes
  // last and can lengthen the result: "ß" becomes "SS".
  return [...name].slice(0, 1).join('').toUpperCase();
}

/** `top` is the open menu's distance from the top of the window, unless the menu needs more height. */
export function AccountMenu({ top }: { top: number }) {
  const [isOpen, setOpen] = useState(false);
  // The selector reduces the user and role to one string, so store changes that leave the letter
  // the same give an equal result.
  const letter = useAuthStore(({ user, accountRole }) => getAvatarLetter(user, accountRole));
  // Shared by the modal's close request and the panel, so each way of leaving resets the same
  // state and the chevron and `aria-expanded` follow.
  const close = () => setOpen(false);
  return (
    <>
      <Pressable
        role="button"
        aria-label="Account menu"
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={styles.button}
      >
        <View style={styles.avatar}>
          <Text maxFontSizeMultiplier={1.6} style={styles.letter}>
            {letter}
          </Text>
        </View>
        <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={14} color={Colors.textMuted} />
      </Pressable>
      {isOpen && (
        <Modal transparent animationType="fade" onRequestClose={close} aria-label="Account menu">
          <Panel top={top} onClose={close} />
        </Modal>
      )}
    </>
  );
}

/**
 * Lays out and runs the open menu. `onClose` unmounts this component, so nothing that must happen
 * afterwards may depend on it still being mounted.
 */
function Panel({ top, onClose }: { top: number; onClose: () => void }) {
  const navigation = useNavigation();
  // The width limits the panel to 360, or to the window minus 24 if that is less. In a window 320
  // wide the panel is 296, and the layer's right padding of 12 leaves another 12 on the left.
  const { width } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const { closeDrawer } = useDrawer();
  const email = useAuthStore((state) => state.user?.email);
  // The kind of account decides which rows exist: the view switch for 'dealer' and the control
  // panel for 'admin'. It is separate from `role` below, the view in use, which a dealer can flip
  // between 'dealer' and 'buyer'. Testing `role` instead would remove the switch as soon as a
  // dealer chose the personal view.
  const accountRole = useAuthStore((state) => state.accountRole);
  const role = useAuthStore((state) => state.role);
  const setRole = useAuthStore((state) => state.setRole);
  // Decides where Dashboard leads: the `DealerHome` tab in the dealer workspace, otherwise the
  // `Profile` tab.
  const isDealerWorkspace = useIsDealerWorkspace();
  // The theme to change to, not the current one, so the icon and label describe what a press does.
  const theme = getOtherTheme();

  // Takes the work as a function so that it can be postponed. The action keeps the values of the
  // render in which the row was pressed, such as `role` and `navigation`, and therefore still
  // works after the panel is gone.
  function closeAndRun(action: () => void) {
    onClose();
    // Sets the drawer's state to false, which changes nothing if it was already closed.
    closeDrawer();
    // The wait gives the modal time to go before the action navigates or opens a dialog. The timer
    // is deliberately left running on unmount: `onClose` has just unmounted the panel, so
    // cancelling it there would drop every action.
    setTimeout(action, MENU_CLOSE_MS);
  }

  // The layer's top padding and the spacer add up to `top`: with `top` 100 and an inset of 40, the
  // padding is 44 and the spacer 56. The layer fills the window but uses "box-none", so touches
  // beside the panel reach the backdrop button behind it.
  return (
    <>
      <View
        pointerEvents="box-none"
        style={[styles.layer, { paddingTop: insets.top + 4, paddingBottom: insets.bottom + 4 }]}
      >
        {/* Shrinks if the menu needs more height: the menu covers the top bar before it has to scroll. */}
        <View pointerEvents="none" style={[styles.spacer, { height: top - insets.top - 4 }]} />
        <View onAccessibilityEscape={onClose} style={[styles.panel, { width: Math.min(360, width - 24) }]}>
          <ScrollView persistentScrollbar style={styles.scroller}>
            <View style={styles.user}>
              <Text style={styles.eyebrow}>SIGNED IN AS</Text>
              <Text numberOfLines={1} style={styles.email}>
                {email || 'Your account'}
              </Text>
            </View>
            <Row
              icon="car-outline"
              label="Dashboard"
              onPress={() =>
                closeAndRun(() =>
                  navigateToTarget({
                    name: 'Tabs',
                    params: { screen: isDealerWorkspace ? 'DealerHome' : 'Profile' },
                  }),
                )
              }
            />
            {accountRole === 'dealer' && (
              <Row
                icon="swap-horizontal-outline"
                label={role === 'dealer' ? 'Switch to personal view' : 'Switch to dealer view'}
                onPress={() => closeAndRun(() => setRole(role === 'dealer' ? 'buyer' : 'dealer'))}
              />
            )}
            <Row
              icon="person-outline"
              label="Account Settings"
              accessibilityLabel="Open all account settings"
              accessibilityHint="Personal details, dealership, verification, notifications, payouts and security in one place"
              onPress={() => closeAndRun(() => navigation.navigate('Settings'))}
            />
            {accountRole === 'admin' && (
              <Row
                icon="shield-checkmark-outline"
                label="Admin Control Panel"
                onPress={() => closeAndRun(() => navigateToTarget({ name: 'AdminDashboard' }))}
              />
            )}
            <View style={styles.row}>
              <Ionicons name="color-palette-outline" size={20} color={Colors.textPrimary} />
              <Text style={styles.label}>Theme</Text>
              <Pressable
                role="button"
                aria-label={`Switch to ${theme.mode} theme`}
                onPress={() => closeAndRun(() => promptThemeChange(theme.mode))}
                style={styles.theme}
              >
                <Ionicons name={theme.icon} size={20} color={Colors.textPrimary} />
              </Pressable>
            </View>
          </ScrollView>
          {/* Outside of the `ScrollView`, so that Sign Out is always visible. */}
          <View style={styles.divider} />
          <Row
            icon="log-out-outline"
            label="Sign Out"
            color={Colors.errorLight}
            onPress={() => closeAndRun(() => signOutIfConfirmed(closeDrawer))}
          />
        </View>
      </View>
      {/* After the menu, so that keyboard users reach its items first. */}
      <Pressable
        role="button"
        aria-label="Close account menu"
        onPress={onClose}
        style={StyleSheet.absoluteFill}
      />
    </>
  );
}

/**
 * `label` is both the visible text and, unless overridden, what a screen reader announces.
 */
interface RowProps {
  icon: IconName;
  label: string;
  /**
   * Replaces the spoken label where the visible one is too brief, as for Account Settings.
   */
  accessibilityLabel?: string;
  accessibilityHint?: string;
  /**
   * Tints the icon and the text together; Sign Out uses it to stand out.
   */
  color?: string;
  onPress: () => void;
}

/**
 * Holds no state and knows nothing about closing, so the caller must wrap `onPress` in
 * `closeAndRun` itself.
 */
function Row({
  icon,
  label,
  accessibilityLabel = label,
  accessibilityHint,
  color = Colors.textPrimary,
  onPress,
}: RowProps) {
  return (
    <Pressable
      role="button"
      aria-label={accessibilityLabel}
      accessibilityHint={accessibilityHint}
      onPress={onPress}
      style={styles.row}
    >
      <Ionicons name={icon} size={20} color={color} />
      <Text style={[styles.label, { color }]}>{label}</Text>
    </Pressable>
  );
}

/**
 * Some values here work as a set. `layer` needs its `zIndex` because the backdrop button comes
 * later in the tree and would otherwise cover the panel. `spacer` shrinks with a factor of 1000
 * against the panel's 1, so nearly all missing height is taken from the gap above first. Only then
 * does the panel shrink, and `scroller`, which may shrink but not grow, starts to scroll while the
 * divider and Sign Out keep their place.
 */
const styles = StyleSheet.create({
  button: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 3, paddingHorizontal: 4 },
  avatar: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 17,
    backgroundColor: Colors.accent,
  },
  letter: { color: Colors.onAccent, fontFamily: FontFamily.bodyBold, fontSize: Type.body },
  layer: { ...StyleSheet.absoluteFill, zIndex: 1, alignItems: 'flex-end', paddingRight: 12 },
  spacer: { flexShrink: 1000 },
  panel: {
    flexShrink: 1,
    padding: 8,
    borderRadius: Radius.card,
    borderWidth: 1,
    borderColor: Colors.border,
    backgroundColor: Colors.bgDropdown,
    ...Elevation.cardHi,
    shadowOpacity: 0.2,
  },
  scroller: { flexGrow: 0, flexShrink: 1 },
  user: {
    gap: 4,
    marginBottom: 8,
    paddingHorizontal: 12,
    paddingTop: 8,
    paddingBottom: 12,
    borderBottomWidth: 1,
    borderBottomColor: Colors.borderSubtle,
  },
  eyebrow: { ...TextPresets.eyebrow, color: Colors.textMuted },
  email: { color: Colors.textPrimary, fontFamily: FontFamily.semiBold, fontSize: Type.body },
  row: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: Radius.inline,
  },
  label: { flex: 1, color: Colors.textPrimary, fontFamily: FontFamily.medium, fontSize: Type.bodyLg },
  theme: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.inline,
    borderWidth: 1,
    borderColor: Colors.border,
  },
  divider: { height: 1, marginVertical: 8, backgroundColor: Colors.borderSubtle },
});
