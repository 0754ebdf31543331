/*
 * Shows the request form once the user's stored draft has been looked up. The user id and the
 * route's params determine the storage key, under which the draft is loaded here and which is
 * handed on to the form.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import type { MainStackParamList } from '@/navigation/routeParams';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { Colors } from '@/ui/colors';
import { FormScrollView } from '@/ui/FormScrollView';
import { PageHeading } from '@/ui/PageHeading';
import { ScreenBackBar } from '@/ui/ScreenBackBar';
import { RequestForm } from './customer/request/RequestForm';
import { loadRequestDraft } from './customer/request/requestDraft';
import { draftKey } from './customer/request/requestFormRules';

/** The form for requesting transport or an inspection. Restores the user's unfinished draft. */
export function CreateServiceJobScreen() {
  const { params } = useRoute<RouteProp<MainStackParamList, 'CreateServiceJob'>>();
  // Without a user id the load below is disabled, so no draft is looked up under a key that
  // belongs to nobody.
  const userId = useAuthStore(selectCurrentUserId) ?? '';
  const storageKey = draftKey(userId, params);
  // Also used as the form's React key. If the user, the draft's storage key or the kind of request
  // changes, the form is mounted afresh and can't carry one request's input into another.
  const key = `${storageKey} ${params.kind}`;
  const { data: draft } = useLoad(() => loadRequestDraft(storageKey), {
    key,
    on: 'mount',
    enabled: userId !== '',
  });
  const paddingBottom = usePageBottomPadding();
  // The form waits while `draft` is `undefined`, because it receives the draft when it mounts. The
  // heading shows meanwhile, and any other result, `null` included, lets the form appear.
  return (
    <View style={styles.page}>
      <ScreenBackBar forceSafeArea title="Brevanta" />
      <FormScrollView contentContainerStyle={[styles.content, { paddingBottom }]}>
        <PageHeading
          title={`Request vehicle ${params.serviceType === 'DELIVERY' ? 'transport' : 'inspection'}`}
          subtitle="Approved providers can quote for your request. Posting does not book a provider or take payment."
        />
        {draft === undefined ? null : (
          <RequestForm key={key} params={params} storageKey={storageKey} draft={draft} />
        )}
      </FormScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  content: { width: '100%', maxWidth: 560, alignSelf: 'center', gap: 20, padding: 16 },
});
