/*
 * Turns a dealership invite into team membership, starting from a token in the route or from text
 * pasted into a form. Both paths meet in `accept`, which extracts the token, submits it and stores
 * a welcome message. That message is the switch between the two views: while it is null the form
 * shows, and once set the welcome panel replaces it. Moving on to the dealer home is a separate
 * second step, owned by the panel.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import type { RouteTarget } from '@/core/navigationRef';
import { continueAsDealer } from '@/data/dealership/continueAsDealer';
import { acceptDealerInvite } from '@/features/dealer/team/dealerStaff';
import { NativePage } from '@/navigation/layouts/NativePage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { SuccessPanel } from '@/ui/SuccessPanel';
import { TextField } from '@/ui/TextField';
import { extractToken } from './team/inviteToken';

export function AcceptInviteScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<MainStackParamList, 'AcceptInvite'>>();
  // The initial value counts only on the first render; a token that arrives later reaches the
  // field through `acceptLink`.
  const [text, setText] = useState(params?.token ?? '');
  const [welcome, setWelcome] = useState<string | null>(null);
  const acceptance = useAction({
    fallbackMessage: 'Could not accept this invitation. Check the link and try again.',
  });

  function accept(input: string) {
    const token = extractToken(input);
    if (!token) return acceptance.setError('Paste the invite link or code from your email.');
    return void acceptance.run(async () => {
      // The fallback also matters for control flow: an empty message is falsy, so the `welcome`
      // check below would keep showing the form after a successful accept.
      setWelcome((await acceptDealerInvite(token)) || "You've joined the dealership.");
    });
  }

  // As an effect event this sees the latest render's values without being a dependency, so the
  // effect below reruns only when the token changes.
  const acceptLink = useEffectEvent((token: string) => {
    setText(token);
    // Remove the token from the browser's URL, or each reload would send it again.
    navigation.setParams({ token: undefined });
    accept(token);
  });
  const token = params?.token;
  useEffect(() => {
    // Clearing the param reruns this effect with undefined, which the check ignores. Opening the
    // same link again then counts as a change and submits it again.
    if (token) acceptLink(token);
  }, [token]);

  if (welcome) return <InviteAccepted welcome={welcome} />;
  return (
    <NativePage eyebrow="DEALER TEAM" title="Accept invitation">
      <AppText>Paste the invite link — or just the code — from the email a dealership sent you.</AppText>
      {acceptance.error ? <ErrorBanner message={acceptance.error} /> : null}
      <TextField
        multiline
        label="INVITE LINK OR CODE"
        icon="link-outline"
        placeholder="Paste here"
        autoCapitalize="none"
        autoCorrect={false}
        value={text}
        onChangeText={(input) => {
          setText(input);
          acceptance.setError(null);
        }}
      />
      <Button
        fullWidth
        size="lg"
        label="ACCEPT INVITATION"
        icon="checkmark"
        iconPosition="right"
        loading={acceptance.busy}
        onPress={() => accept(text)}
      />
    </NativePage>
  );
}

const dealerHome: RouteTarget = { name: 'Tabs', params: { screen: 'DealerHome' } };

/** Reloads the account and opens the dashboard when the user presses the button or closes this page. */
function InviteAccepted({ welcome }: { welcome: string }) {
  const opening = useAction({ title: 'Accept invitation' });
  // A ref, because the unmount cleanup closes over the first render and would read a stale state
  // value.
  const isOpening = useRef(false);

  async function openDashboard() {
    // `continueAsDealer` closes this page. The effect's cleanup must not call `continueAsDealer` again.
    isOpening.current = true;
    await continueAsDealer(dealerHome).catch((error) => {
      // After a failure the flag drops back, so leaving the page makes one more attempt.
      // Rethrowing lets `opening.run` see the error.
      isOpening.current = false;
      throw error;
    });
  }

  useEffect(
    () => () => {
      // If this fails, the app loads the new role at its next start.
      if (!isOpening.current) void continueAsDealer(dealerHome).catch(() => {});
    },
    [],
  );

  return (
    <NativePage eyebrow="DEALER TEAM" title="Accept invitation">
      <SuccessPanel title="Welcome to the team">{welcome}</SuccessPanel>
      <Button
        fullWidth
        size="lg"
        label="GO TO DASHBOARD"
        loading={opening.busy}
        onPress={() => opening.run(openDashboard)}
      />
    </NativePage>
  );
}
