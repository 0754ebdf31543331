/*
 * Fills the page while the onboarding state is being loaded, or explains why loading failed and
 * offers a retry.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Page } from '@/navigation/layouts/Page';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';

interface OnboardingLoadingProps {
  text: string;
  /**
   * Null while loading. A message replaces the spinner and `text`, brings up the retry button, and
   * changes the text's role from "status" to "alert" for screen readers.
   */
  error: string | null;
  onRetry: () => void;
}

export const OnboardingLoading = ({ text, error, onRetry }: OnboardingLoadingProps) => (
  <Page>
    <View style={styles.content}>
      {error ? null : <ActivityIndicator size="large" color={Colors.accent} />}
      <AppText role={error ? 'alert' : 'status'} style={styles.text}>
        {error ?? text}
      </AppText>
      {error ? <Button label="Retry account check" variant="outline" onPress={onRetry} /> : null}
    </View>
  </Page>
);

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20, padding: 32 },
  text: { textAlign: 'center' },
});
