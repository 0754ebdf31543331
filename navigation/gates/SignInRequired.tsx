/*
 * Shows a sign-in page in place of a screen that needs an account. Both account buttons pass the
 * same redirect to `openSignIn`, which stores it in the auth store before it opens the `Auth`
 * screen. The target thus survives the change of screens without being passed through the sign-in
 * routes.
 */
import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { RouteTarget } from '@/core/navigationRef';
import { useTabBarClearance } from '@/navigation/tabs/tabBarMetrics';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { RoundIcon } from '@/ui/RoundIcon';
import { Elevation, Spacing } from '@/ui/tokens';
import { openSignIn } from './openSignIn';

interface Props {
  /** The screen to open after signing in. */
  routeName: RouteTarget['name'];
  /**
   * Stored together with the name, because a screen that depends on its params couldn't be
   * restored from the name alone.
   */
  routeParams?: object;
  title?: string;
  message?: string;
  /**
   * Only a request: the button also needs a previous screen, so `true` has no effect at the root
   * of the stack.
   */
  showBack?: boolean;
}

export function SignInRequired({
  routeName,
  routeParams,
  title = 'Sign in to continue',
  message = 'Create a free Velostra account or sign in to use this part of the app. Browsing cars, valuations and guides stays open to everyone.',
  showBack = true,
}: Props) {
  const navigation = useNavigation();
  const { top } = useSafeAreaInsets();
  const paddingBottom = useTabBarClearance();
  // Built once for both buttons, so signing in and creating an account lead to the same place.
  const redirect = { name: routeName, params: routeParams };
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingTop: top + 48, paddingBottom }]}
    >
      <Card style={styles.panel}>
        <RoundIcon icon="lock-closed-outline" />
        <AppText kind="pageTitle" style={styles.text}>
          {title}
        </AppText>
        <AppText style={[styles.text, styles.message]}>{message}</AppText>
        <Button
          label="Sign In"
          size="lg"
          fullWidth
          onPress={() => openSignIn(navigation, 'Login', redirect)}
        />
        <Button
          label="Create Free Account"
          variant="outline"
          size="lg"
          fullWidth
          onPress={() => openSignIn(navigation, 'Signup', redirect)}
        />
      </Card>
      {showBack && navigation.canGoBack() && (
        <Button label="Go back" variant="ghost" onPress={() => navigation.goBack()} />
      )}
    </ScrollView>
  );
}

/**
 * In `panel`, `shadowOpacity` must stay after the `Elevation.card` spread, or a value in the
 * preset would replace it. The panel takes the full width on phones and stops growing at 480.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  content: { flexGrow: 1, alignItems: 'center', gap: 12, paddingHorizontal: Spacing.screenH },
  panel: {
    width: '100%',
    maxWidth: 480,
    alignItems: 'center',
    gap: 12,
    padding: 24,
    ...Elevation.card,
    shadowOpacity: 0.12,
  },
  text: { textAlign: 'center' },
  message: { marginBottom: 8 },
});
