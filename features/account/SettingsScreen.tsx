import { type RouteProp, useRoute } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { Activity, useRef, useState } from 'react';
import { Keyboard, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { useAuthStore } from '@/core/session/authStore';
import { AndroidUpdateSettings } from '@/features/appUpdate/shared/AndroidUpdateSettings';
import { Page } from '@/navigation/layouts/Page';
import type { MainStackParamList } from '@/navigation/routeParams';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FormScrollView } from '@/ui/FormScrollView';
import { AccountTools } from './settings/AccountTools';
import { AdjustImageSheet } from './settings/AdjustImageSheet';
import { CategoryContent } from './settings/CategoryContent';
import { CategoryGrid } from './settings/CategoryGrid';
import { ProfileSummary } from './settings/ProfileSummary';
import { SettingsHeader } from './settings/SettingsHeader';
import { getVisibleCategories, type SettingsCategory } from './settings/settingsCategories';
import { useAccountImages } from './settings/useAccountImages';
import { useSettingsAccount } from './settings/useSettingsAccount';
import { useSettingsCategory } from './settings/useSettingsCategory';
import { useSettingsRoles } from './settings/useSettingsRoles';

/** How much of a selected category must be visible: its heading and a field. */
const MIN_VISIBLE_HEIGHT = 200;

/** The key resets the page for another user. */
export function SettingsScreen() {
  const userId = useAuthStore((state) => state.user?.id);
  return <SettingsPage key={userId} />;
}

function SettingsPage() {
  const { params } = useRoute<RouteProp<MainStackParamList, 'Settings'>>();
  const paddingBottom = usePageBottomPadding();
  const { isDealerOwner } = useSettingsRoles();
  const account = useSettingsAccount();
  const images = useAccountImages(account);
  const scrollView = useRef<ScrollViewInstance>(null);
  const pageHeight = useRef(0);
  const categoryTop = useRef(0);

  const [selected, setSelected] = useSettingsCategory(params, isDealerOwner);
  const [visited, setVisited] = useState([selected]);
  if (!visited.includes(selected)) setVisited([...visited, selected]);

  function selectCategory(category: SettingsCategory) {
    setSelected(category);
    // Scroll to the top of the page or, if the category starts too far down, just far enough to show its start.
    const y = Math.max(0, categoryTop.current + MIN_VISIBLE_HEIGHT - pageHeight.current);
    scrollView.current?.scrollTo({ y, animated: true });
  }

  return (
    <Page>
      <LinearGradient
        colors={[cardTint(Colors.accentAlpha05), Colors.groundClear]}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 1 }}
        locations={[0, 0.5]}
        style={styles.glow}
      />
      <FormScrollView
        ref={scrollView}
        onLayout={({ nativeEvent }) => {
          pageHeight.current = nativeEvent.layout.height;
        }}
        showsVerticalScrollIndicator={false}
        // In browsers, `keyboardDismissMode` would blur a focused field as soon as it scrolls into view.
        onScrollBeginDrag={Keyboard.dismiss}
        contentContainerStyle={[styles.content, { paddingBottom }]}
      >
        <SettingsHeader userId={account.userId} />
        {account.hasFailed ? (
          <ErrorBanner
            message="Could not load account details. Retry before editing your profile."
            onRetry={account.retry}
          />
        ) : null}
        <ProfileSummary account={account} images={images} />
        <CategoryGrid selected={selected} onSelect={selectCategory} />
        <View
          onLayout={({ nativeEvent }) => {
            categoryTop.current = nativeEvent.layout.y;
          }}
        >
          {getVisibleCategories(isDealerOwner)
            .filter(({ id }) => visited.includes(id))
            .map(({ id }) => (
              // `Activity` keeps what was typed in hidden categories.
              <Activity key={id} mode={id === selected ? 'visible' : 'hidden'}>
                <CategoryContent category={id} account={account} images={images} onOpen={selectCategory} />
              </Activity>
            ))}
        </View>
        <AccountTools />
        <AndroidUpdateSettings />
      </FormScrollView>
      <AdjustImageSheet images={images} />
    </Page>
  );
}

const styles = StyleSheet.create({
  // In wide windows, the gradient fades out before the edges of this box, which would otherwise be visible.
  glow: { position: 'absolute', top: 0, left: 0, width: '100%', maxWidth: 480, height: 480 },
  content: {
    width: '100%',
    maxWidth: 720,
    alignSelf: 'center',
    gap: 12,
    paddingHorizontal: 20,
  },
});
