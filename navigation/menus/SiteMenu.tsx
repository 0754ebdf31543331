/*
 * Renders the scrollable site menu: a theme button, the link groups, the sign-in or sign-out
 * buttons and the footer links. The groups come from `buildSiteGroups` and are either direct links
 * or headings that unfold a list of entries. The menu keeps just one piece of state, the unfolded
 * group, and reports every choice upwards through callbacks. It doesn't close itself or navigate,
 * so the parent has to do both. The theme button is the exception: it calls the theme prompt
 * directly and leaves the menu open.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { promptThemeChange } from '@/core/themePreference';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { FontFamily, FontSize, Radius, Type } from '@/ui/tokens';
import { getOtherTheme } from './menuActions';
import {
  buildSiteGroups,
  SITE_FOOTER_LINKS,
  type SiteMenuEntry,
  type SiteMenuGroup,
  type SiteMenuTarget,
} from './siteGroups';

interface SiteMenuProps {
  /** The distance from the top of the window. */
  top: number;
  /** The name of the selected tab, or an empty string. */
  activeTab: string;
  /**
   * Passed to `buildSiteGroups`, so it selects the set of groups rather than hiding single rows.
   */
  dealerMode: boolean;
  /**
   * Chooses between the two sign-in buttons and Sign Out, so the two sets don't appear together.
   */
  isGuest: boolean;
  /**
   * Receives the targets of direct groups, entries and footer links alike, so the parent handles
   * them in one place.
   */
  onNavigate: (target: SiteMenuTarget) => void;
  onSignIn: (screen: 'Login' | 'Signup') => void;
  /**
   * Called straight from the button without a question, so asking for confirmation is up to the
   * parent.
   */
  onSignOut: () => void;
}

/** Has the same structure as the website's menu. */
export function SiteMenu({
  top,
  activeTab,
  dealerMode,
  isGuest,
  onNavigate,
  onSignIn,
  onSignOut,
}: SiteMenuProps) {
  // Added to the bottom padding of the content, not of the panel, so the background reaches the
  // window's edge while the last links can scroll clear of the inset. An inset of 34 gives 62.
  const { bottom } = useSafeAreaInsets();
  // Holds one id rather than a flag for each group, so opening a group folds the previous one.
  // Pressing the open group sets it back to undefined, which folds them all. Group ids must
  // therefore be unique, also because they serve as React keys.
  const [openGroup, setOpenGroup] = useState<string>();
  const theme = getOtherTheme();
  // `top` joins the panel's absolute position, where `bottom` is 0, so the height is whatever
  // remains below `top` and longer content scrolls.
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={[styles.panel, { top }]}
      contentContainerStyle={[styles.content, { paddingBottom: bottom + 28 }]}
    >
      <View style={styles.appearance}>
        <Text style={styles.appearanceLabel}>Appearance</Text>
        <Pressable
          role="button"
          aria-label="Appearance, change light or dark theme"
          onPress={() => promptThemeChange(theme.mode)}
          style={styles.theme}
        >
          <Ionicons name={theme.icon} size={22} color={Colors.textPrimary} />
        </Pressable>
      </View>

      {buildSiteGroups(dealerMode).map((group) => (
        <Group
          key={group.id}
          group={group}
          activeTab={activeTab}
          isOpen={group.id === openGroup}
          onToggle={() => setOpenGroup(group.id === openGroup ? undefined : group.id)}
          onNavigate={onNavigate}
        />
      ))}

      <View style={styles.account}>
        {isGuest ? (
          <>
            <Button label="Sign In" fullWidth onPress={() => onSignIn('Login')} />
            <Button
              label="Create Free Account"
              variant="outline"
              fullWidth
              onPress={() => onSignIn('Signup')}
            />
          </>
        ) : (
          <Button
            label="Sign Out"
            variant="outline"
            fullWidth
            textStyle={styles.signOut}
            onPress={onSignOut}
          />
        )}
      </View>

      <View style={styles.footer}>
        {SITE_FOOTER_LINKS.map(({ label, target }) => (
          <Pressable key={label} role="link" onPress={() => onNavigate(target)} style={styles.footerLink}>
            <Text style={styles.footerLabel}>{label}</Text>
          </Pressable>
        ))}
      </View>
    </ScrollView>
  );
}

/**
 * `isOpen` and `onToggle` matter only for a group without a target; a direct link ignores both.
 */
interface GroupProps {
  group: SiteMenuGroup;
  activeTab: string;
  isOpen: boolean;
  onToggle: () => void;
  onNavigate: (target: SiteMenuTarget) => void;
}

/**
 * Has no state of its own: the parent decides which group is open, which is what keeps it to one
 * at a time.
 */
function Group({ group, activeTab, isOpen, onToggle, onNavigate }: GroupProps) {
  const { label, target, entries } = group;
  // A target turns the whole group into a link, and its `entries` are then not shown.
  if (target) {
    // Only a tab target can be selected. The `in` check comes first because a screen target has no
    // `tab` to compare, so such a group isn't highlighted even while its screen is showing.
    const isSelected = 'tab' in target && target.tab === activeTab;
    return (
      <Pressable
        role="button"
        accessibilityState={{ selected: isSelected }}
        aria-current={isSelected ? 'page' : undefined}
        onPress={() => onNavigate(target)}
        style={styles.group}
      >
        <Text style={[styles.groupLabel, isSelected && styles.selected]}>{label}</Text>
      </Pressable>
    );
  }
  // The entries are mounted only while the group is open, so a folded group adds nothing to the
  // layout or for screen readers.
  return (
    <>
      <Pressable role="button" aria-expanded={isOpen} onPress={onToggle} style={styles.group}>
        <View style={styles.chevronSpacer} />
        <Text style={styles.groupLabel}>{label}</Text>
        <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} color={Colors.textMuted} />
      </Pressable>
      {isOpen && (
        <View style={styles.entries}>
          {entries.map((entry, index) => (
            <Entry
              key={entry.id}
              entry={entry}
              isFirst={index === 0}
              onPress={() => onNavigate(entry.target)}
            />
          ))}
        </View>
      )}
    </>
  );
}

/**
 * `onPress` takes no argument because `Group` has already bound the entry's target to it.
 */
interface EntryProps {
  entry: SiteMenuEntry;
  /**
   * Leaves out the line above the first entry, so three entries have two dividers and none touches
   * the box's border.
   */
  isFirst: boolean;
  onPress: () => void;
}

/**
 * `badge` and `desc` are tested with a ternary that gives null. With `&&`, an empty string would
 * itself become a child of the `View`, and React Native expects text to be inside a `Text`.
 */
function Entry({ entry: { label, desc, icon, badge }, isFirst, onPress }: EntryProps) {
  return (
    <Pressable role="button" onPress={onPress} style={[styles.entry, !isFirst && styles.withDivider]}>
      <View style={styles.entryIcon}>
        <Ionicons name={icon} size={20} color={Colors.accent} />
      </View>
      <View style={styles.entryTexts}>
        <View style={styles.entryTitle}>
          <Text style={styles.entryLabel}>{label}</Text>
          {badge ? (
            <Badge
              kind="verified"
              icon={<Ionicons name="shield-checkmark-outline" size={11} color={Colors.successLight} />}
            >
              {badge}
            </Badge>
          ) : null}
        </View>
        {desc ? <Text style={styles.entryDesc}>{desc}</Text> : null}
      </View>
    </Pressable>
  );
}

/**
 * The panel spans the window's width, but `content` stops at 560 and is centred. In a window 800
 * wide that leaves 120 on each side, and the inner padding of 20 leaves 520 for the rows.
 */
const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    borderTopWidth: 1,
    borderTopColor: Colors.border,
    backgroundColor: Colors.bgDropdown,
  },
  content: { width: '100%', maxWidth: 560, alignSelf: 'center', paddingHorizontal: 20, paddingTop: 12 },
  appearance: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingBottom: 8,
  },
  appearanceLabel: {
    flexShrink: 1,
    color: Colors.textPrimary,
    fontFamily: FontFamily.semiBold,
    fontSize: Type.bodyLg,
  },
  theme: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.inline,
    borderWidth: 1,
    borderColor: Colors.border,
  },
  group: { minHeight: 64, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  // As wide as the chevron on the other side, so that the label is centred.
  chevronSpacer: { width: 18 },
  groupLabel: {
    flexShrink: 1,
    color: Colors.textPrimary,
    fontFamily: FontFamily.bold,
    fontSize: FontSize.xl,
    textAlign: 'center',
  },
  selected: { color: Colors.errorLight },
  entries: {
    marginBottom: 8,
    paddingHorizontal: 16,
    borderRadius: Radius.card,
    borderWidth: 1,
    borderColor: Colors.border,
    backgroundColor: Colors.bgCardHi,
  },
  entry: { flexDirection: 'row', gap: 8, paddingVertical: 18 },
  withDivider: { borderTopWidth: 1, borderTopColor: Colors.borderSubtle },
  entryIcon: { width: 28 },
  entryTexts: { flex: 1, gap: 4 },
  entryTitle: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  entryLabel: { color: Colors.textPrimary, fontFamily: FontFamily.bodyBold, fontSize: Type.bodyLg },
  entryDesc: {
    color: Colors.textMuted,
    fontFamily: FontFamily.regular,
    fontSize: Type.label,
    lineHeight: 19,
  },
  account: { gap: 12, marginTop: 20 },
  signOut: { color: Colors.errorLight },
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    columnGap: 8,
    marginTop: 20,
  },
  footerLink: { padding: 6 },
  footerLabel: {
    color: Colors.textMuted,
    fontFamily: FontFamily.medium,
    fontSize: Type.label,
    lineHeight: 20,
  },
});
