import { type ReactNode, useEffect, useRef } from 'react';
import { type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from '@/ui/colors';
import { FormScrollView } from '@/ui/FormScrollView';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Logo } from '@/ui/Logo';
import { Radius, Spacing } from '@/ui/tokens';

interface AuthLayoutProps {
  /** If set, a back button is shown. */
  onBack?: () => void;
  hasLogo?: boolean;
  /** When this is set, the page scrolls to its top, where forms show the message. */
  error?: string | null;
  children: ReactNode;
}

export function AuthLayout({ onBack, hasLogo = true, error, children }: AuthLayoutProps) {
  const { top, bottom } = useSafeAreaInsets();
  const scrollView = useRef<ScrollViewInstance>(null);

  useEffect(() => {
    if (error) scrollView.current?.scrollTo({ y: 0 });
  }, [error]);

  return (
    <View style={styles.page}>
      <FormScrollView
        ref={scrollView}
        contentContainerStyle={{ paddingTop: top + 24, paddingBottom: bottom + 32 }}
      >
        {/* In browsers, this renders a `<form>`, so that password managers know which fields belong together. */}
        <View role="form" style={styles.content}>
          {onBack ? (
            <IconButton
              accessibilityLabel="Go back"
              icon={<Ionicons name="chevron-back" size={20} color={Colors.textPrimary} />}
              onPress={onBack}
              style={styles.back}
            />
          ) : null}
          {hasLogo ? <Logo size="sm" style={styles.logo} /> : null}
          {children}
        </View>
      </FormScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  content: { width: '100%', maxWidth: 520, alignSelf: 'center', paddingHorizontal: Spacing.screenH, gap: 20 },
  back: {
    alignSelf: 'flex-start',
    borderRadius: Radius.inline,
    borderWidth: 1,
    borderColor: Colors.border,
    backgroundColor: Colors.bgCard,
  },
  // The image has a small margin. Align its letters with the title below.
  logo: { alignSelf: 'flex-start', marginLeft: -3 },
});
