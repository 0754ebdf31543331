/*
 * Collects a category, a description and an optional address, and sends them as a problem report.
 * The form holds what is typed, while `report` holds the running request and its error. A
 * successful request swaps the form for a thank-you panel, and a failed one leaves the form filled
 * in with a banner above the button. The address starts as that of the signed-in user, and the
 * screen the user came from is added from the route.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { useAuthStore } from '@/core/session/authStore';
import { appVersion, type ProblemReportCategory, submitProblemReport } from '@/core/telemetry';
import type { MainStackParamList } from '@/navigation/routeParams';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { ChoiceRow } from '@/ui/ChoiceRow';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FieldLabel } from '@/ui/FieldLabel';
import { FormScrollView } from '@/ui/FormScrollView';
import { FormLockContext } from '@/ui/formLock';
import type { IconName } from '@/ui/icons';
import { ScreenBackBar } from '@/ui/ScreenBackBar';
import { SuccessPanel } from '@/ui/SuccessPanel';
import { TextField } from '@/ui/TextField';

/**
 * The rows appear in this order. `value` goes into the report, `label` is only displayed.
 */
const categories: { value: ProblemReportCategory; label: string; icon: IconName }[] = [
  { value: 'not_working', label: 'Something isn’t working', icon: 'bug-outline' },
  { value: 'sign_in', label: 'Signing in / account', icon: 'person-circle-outline' },
  { value: 'payments', label: 'Payments', icon: 'card-outline' },
  { value: 'listings', label: 'Listings / selling', icon: 'car-outline' },
  { value: 'auctions', label: 'Auctions / bids', icon: 'hammer-outline' },
  { value: 'messages', label: 'Messages / notifications', icon: 'chatbubbles-outline' },
  { value: 'other', label: 'Something else', icon: 'help-circle-outline' },
];

/**
 * Applies to the text without outer spaces, whereas the maximum limits what can be typed into the
 * field, spaces included.
 */
const MIN_LENGTH = 10;
const MAX_LENGTH = 2000;

export function ReportProblemScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<MainStackParamList, 'ReportProblem'>>();
  // Read once, so a later change of the user does not overwrite an address being edited. A guest
  // starts with an empty field.
  const [accountEmail] = useState(() => useAuthStore.getState().user?.email ?? '');
  const [isSent, setSent] = useState(false);
  const paddingBottom = usePageBottomPadding();
  // Supplies both the lock for the fields and the loading state of the button, so they start and
  // end together.
  const report = useAction({
    fallbackMessage: 'Could not send your report. Please check your connection and try again.',
  });
  const { values, set, getFieldProps } = useForm({
    initialValues: { category: null as ProblemReportCategory | null, description: '', email: accountEmail },
    // Typing or choosing anything removes the error of the last try.
    onChange: () => report.setError(null),
  });
  const { category, email } = values;
  // Counter, minimum length and the sent report all use this trimmed text. Three spaces and
  // "short" count as 5, so the button stays disabled.
  const message = values.description.trim();

  function submit() {
    // The button is disabled without a category. The check also tells the compiler that `category`
    // is not null below.
    if (!category) return;
    void report.run(async () => {
      // The address goes out as typed. `fromScreen` is undefined when the screen was opened
      // without parameters.
      await submitProblemReport({ category, message, contactEmail: email, screen: params?.fromScreen });
      // Reached only if the report was accepted. A rejection skips it, so the form stays and keeps
      // its values.
      setSent(true);
    });
  }

  // This return must stay below the hooks, since React needs the same hooks on each render.
  if (isSent) {
    // The form's values outlive the form, so the note can still depend on the address. Spaces
    // alone promise no reply.
    const replyNote = email.trim() ? ' We’ll reply by email if we need more details.' : '';
    return (
      <View style={styles.page}>
        <ScreenBackBar forceSafeArea title="Report a problem" />
        <View style={styles.content}>
          <SuccessPanel title="Thank you — report sent">
            <Text>{`Our team has received your report and will look into it.${replyNote}`}</Text>
          </SuccessPanel>
          <Button fullWidth size="lg" label="Done" onPress={navigation.goBack} />
        </View>
      </View>
    );
  }

  // The lock covers the choices and fields while a report is being sent, so the text on display
  // stays the text that was sent. The button is outside it and shows its own loading state.
  return (
    <View style={styles.page}>
      <ScreenBackBar forceSafeArea title="Report a problem" />
      <FormScrollView contentContainerStyle={[styles.content, { paddingBottom }]}>
        <AppText>
          Tell us what went wrong and we’ll fix it. Your report goes straight to the Velostra team.
        </AppText>
        <FormLockContext value={report.busy}>
          <View role="radiogroup" aria-label="What is it about?" style={styles.group}>
            <FieldLabel text="What is it about?" />
            {categories.map(({ value, label, icon }) => (
              <ChoiceRow
                key={value}
                label={label}
                icon={icon}
                isChosen={value === category}
                onPress={() => set({ category: value })}
              />
            ))}
          </View>
          <View style={styles.group}>
            <TextField
              multiline
              label="What happened?"
              placeholder="What were you doing, and what went wrong?"
              maxLength={MAX_LENGTH}
              {...getFieldProps('description')}
              style={styles.description}
            />
            <AppText kind="fact" style={styles.counter}>{`${message.length}/${MAX_LENGTH}`}</AppText>
          </View>
          <TextField
            label="Your email (optional)"
            placeholder="So we can reply to you"
            keyboardType="email-address"
            maxLength={254}
            autoCapitalize="none"
            autoCorrect={false}
            autoComplete="email"
            {...getFieldProps('email')}
          />
        </FormLockContext>
        <AppText kind="note">
          {`We also send the app version (${appVersion()}) and your phone model so we can find the problem faster.`}
        </AppText>
        {report.error ? <ErrorBanner message={report.error} /> : null}
        <Button
          fullWidth
          size="lg"
          label="Send report"
          accessibilityLabel={report.busy ? 'Sending…' : 'Send report'}
          loading={report.busy}
          disabled={!category || message.length < MIN_LENGTH}
          onPress={submit}
        />
      </FormScrollView>
    </View>
  );
}

/**
 * The form and the thank-you panel share `content`: full width up to 560, centred beyond that.
 * Only the form replaces the bottom padding with the tab bar's.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  content: { width: '100%', maxWidth: 560, alignSelf: 'center', gap: 24, padding: 16 },
  group: { gap: 8 },
  description: { minHeight: 140 },
  counter: { alignSelf: 'flex-end' },
});
