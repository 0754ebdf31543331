import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTabBarClearance } from '@/navigation/tabs/tabBarMetrics';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Elevation, FontFamily, FontSize, Radius, Spacing, Type } from '@/ui/tokens';
import { openSignIn } from './openSignIn';

interface Props {
  /** Where the person wanted to go, and goes after signing in. */
  routeName: string;
  routeParams?: object;
  title?: string;
  message?: string;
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
  const wanted = { name: routeName, params: routeParams };
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingTop: top + 48, paddingBottom }]}
    >
      <Card style={styles.panel}>
        <View style={styles.badge}>
          <Ionicons name="lock-closed-outline" size={30} color={Colors.accent} />
        </View>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <Text style={styles.message}>{message}</Text>
        <Button label="Sign In" size="lg" fullWidth onPress={() => openSignIn(navigation, 'Login', wanted)} />
        <Button
          label="Create Free Account"
          variant="outline"
          size="lg"
          fullWidth
          onPress={() => openSignIn(navigation, 'Signup', wanted)}
        />
      </Card>
      {showBack && navigation.canGoBack() && (
        <Pressable role="button" onPress={() => navigation.goBack()} style={styles.back}>
          <Text style={styles.backLabel}>Go back</Text>
        </Pressable>
      )}
    </ScrollView>
  );
}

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
  badge: {
    width: 72,
    height: 72,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 4,
    borderRadius: Radius.pill,
    borderWidth: 1,
    borderColor: Colors.accentAlpha30,
    backgroundColor: Colors.accentAlpha12,
  },
  title: {
    color: Colors.textPrimary,
    fontFamily: FontFamily.bold,
    fontSize: FontSize['2xl'],
    textAlign: 'center',
  },
  message: {
    marginBottom: 8,
    color: Colors.textSecondary,
    fontFamily: FontFamily.regular,
    fontSize: Type.body,
    lineHeight: 21,
    textAlign: 'center',
  },
  back: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 20 },
  backLabel: { color: Colors.textSecondary, fontFamily: FontFamily.semiBold, fontSize: Type.body },
});
