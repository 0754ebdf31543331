/*
 * Shows a user's shortcuts as a grid and lets the user customise it. The available items go
 * through three steps on each render: a permission filter for dealership members, the saved order,
 * and the removal of hidden cards. Each change to the layout builds new preferences from the
 * current ones and passes them to `save`, so the grid isn't kept in a second state that could
 * differ. Only the switch between viewing and arranging is local.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { isDealerMember } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { SectionHeading } from '@/ui/SectionHeading';
import { useLargeText } from '@/ui/useLargeText';
import { DashboardCard } from './DashboardCard';
import { CARD_GAP, DASHBOARD_ITEMS, getDashboardCardWidth } from './dashboardItems';
import {
  type DashboardMode,
  defaultPreferences,
  moveDashboardItem,
  orderDashboardItems,
} from './dashboardPreferences';
import { isDealerItemShown } from './roleMenuRules';
import { useDashboardPreferences } from './useDashboardPreferences';

/** Shortcuts that each user can hide and reorder. */
export function DashboardCards({ mode }: { mode: DashboardMode }) {
  const userId = useAuthStore(({ user }) => user?.id);
  // The key remounts the cards when the user or the mode changes. Otherwise, state such as
  // `isArranging` would carry over from one account to the next.
  return userId ? <AccountCards key={`${userId} ${mode}`} userId={userId} mode={mode} /> : null;
}

function AccountCards({ userId, mode }: { userId: string; mode: DashboardMode }) {
  const { width, fontScale } = useWindowDimensions();
  const isLarge = useLargeText();
  const { preferences, isLoaded, error, save } = useDashboardPreferences(userId, mode);
  const isMember = useAuthStore(isDealerMember);
  // Hooks can't be called conditionally, so this one also runs for users outside a dealership and
  // gets `false` for them.
  const access = useDealerAccess(isMember);
  const [isArranging, setArranging] = useState(false);

  // The permission filter applies to members only; other users get all items of the mode.
  const availableItems = DASHBOARD_ITEMS[mode].filter((item) => !isMember || isDealerItemShown(item, access));
  const items = orderDashboardItems(availableItems, preferences);
  // Includes the hidden cards, because it is taken before they are removed. Moving a card
  // therefore works on the full order.
  const ids = items.map(({ id }) => id);
  const isHidden = (id: string) => preferences.hidden.includes(id);
  // While arranging, hidden cards must be on display too, or the user couldn't bring them back.
  const shown = isArranging ? items : items.filter(({ id }) => !isHidden(id));

  // With "a" and "b" hidden, toggling "a" leaves "b", and toggling "c" then gives "b" and "c". The
  // arrays are new each time, and the other preferences are kept.
  const toggle = (id: string) =>
    save({
      ...preferences,
      hidden: isHidden(id) ? preferences.hidden.filter((other) => other !== id) : [...preferences.hidden, id],
    });

  // Customise stays disabled until the preferences are loaded, because a change saved earlier
  // would be based on a layout that hasn't been read yet. After a failed save, the banner's button
  // saves the current preferences again.
  return (
    <View style={styles.section}>
      <SectionHeading capitals title="Your dashboard" note="Everything you need, in your order.">
        <Button
          fullWidth={isLarge}
          label={isArranging ? 'Done' : 'Customise'}
          variant="outline"
          size="sm"
          disabled={!isLoaded}
          onPress={() => setArranging(!isArranging)}
        />
      </SectionHeading>
      {error ? (
        <ErrorBanner message={error} retryLabel="Retry save" onRetry={() => save(preferences)} />
      ) : null}
      {access.error ? (
        <ErrorBanner
          message="Some tools are hidden because permissions could not be loaded."
          retryLabel="Retry permissions"
          onRetry={() => void access.refresh(true)}
        />
      ) : null}
      {!isLoaded ? (
        <ActivityIndicator aria-label="Loading dashboard layout" color={Colors.accent} />
      ) : (
        <>
          {isArranging && (
            <View style={styles.help}>
              <AppText kind="note">
                Show or hide cards, then use Earlier and Later to change their order. Your layout is saved on
                this device.
              </AppText>
              <Button
                label="Reset layout"
                variant="ghost"
                size="sm"
                onPress={() => save(defaultPreferences())}
                style={styles.reset}
              />
            </View>
          )}
          {shown.length === 0 && (
            <AppText>All cards are hidden. Choose Customise to show them again.</AppText>
          )}
          <View style={styles.grid}>
            {shown.map((item, index) => (
              <DashboardCard
                key={item.id}
                item={item}
                width={getDashboardCardWidth(width, fontScale)}
                isHidden={isHidden(item.id)}
                arrange={
                  isArranging
                    ? {
                        isFirst: index === 0,
                        isLast: index === shown.length - 1,
                        toggle: () => toggle(item.id),
                        // Moves within `ids`, the order on display, rather than the order of
                        // `DASHBOARD_ITEMS`.
                        move: (step) => save(moveDashboardItem(preferences, ids, item.id, step)),
                      }
                    : undefined
                }
              />
            ))}
          </View>
        </>
      )}
    </View>
  );
}

/**
 * The grid sets only the gap between rows. Between columns, the gap is the space that the card
 * widths leave free, which `space-between` puts between the cards.
 */
const styles = StyleSheet.create({
  section: { gap: 16 },
  help: { gap: 4 },
  // Aligns the button's label with the text above.
  reset: { alignSelf: 'flex-start', marginLeft: -16 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: CARD_GAP },
});
