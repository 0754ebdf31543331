import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useAuthStore } from '@/core/authStore';
import { useAction } from '@/core/useAction';
import { isSignedInAs, saveDetails } from '@/features/account/form/saveDetails';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { FontFamily, FontSize, Radius } from '@/ui/tokens';

interface PromptFormProps {
  icon: IconName;
  reason: string;
  /** What to save, or the words that say what is missing. */
  read: () => Parameters<typeof saveDetails>[0] | string;
  /** The prompt has had its answer. */
  onSettled: () => void;
  children: (saving: boolean, submit: () => void) => ReactNode;
}

/** What a prompt shows in its sheet. */
export function PromptForm({ icon, reason, read, onSettled, children }: PromptFormProps) {
  const save = useAction({ failure: 'Could not save. Please try again.' });

  function submit() {
    const details = read();
    if (typeof details === 'string') return save.setError(details);
    const userId = useAuthStore.getState().user?.id;
    void save.run(async () => {
      await saveDetails(details);
      // The next user may have the same question before them by now.
      if (isSignedInAs(userId)) onSettled();
    });
  }

  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.scroll} contentContainerStyle={styles.form}>
      <View style={styles.badge}>
        <Ionicons name={icon} size={26} color={Colors.accent} />
      </View>
      <Text style={styles.reason}>{reason}</Text>
      {children(save.busy, submit)}
      {save.error ? (
        <Text role="alert" style={styles.error}>
          {save.error}
        </Text>
      ) : null}
      <Button fullWidth label="SAVE" loading={save.busy} onPress={submit} />
      <Button fullWidth variant="ghost" label="Not now" disabled={save.busy} onPress={onSettled} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0, flexShrink: 1 },
  form: { gap: 16 },
  badge: {
    width: 52,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
    backgroundColor: Colors.accentAlpha12,
  },
  reason: {
    fontFamily: FontFamily.regular,
    fontSize: FontSize.base,
    lineHeight: 22,
    color: Colors.textSecondary,
  },
  error: { fontFamily: FontFamily.medium, fontSize: FontSize.sm, lineHeight: 19, color: Colors.errorLight },
});
