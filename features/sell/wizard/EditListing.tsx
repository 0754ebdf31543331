/*
 * Loads an existing listing and decides how it opens: as a notice that it is blocked, as a new
 * retail listing, or in the editor. Until the data arrives, the screen shows a spinner, or an
 * error with a retry. The form is created only after loading, because the wizard takes its
 * starting answers once.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { loadListingForEdit } from './editing/loadListingForEdit';
import { applyDependentAnswers } from './form/formValues';
import { WizardHeader } from './layout/WizardHeader';
import { WizardScreen } from './layout/WizardScreen';
import { NewListing } from './NewListing';
import { createSellWizard, type EditedListing } from './sellWizard';

interface EditListingProps {
  userId: string;
  listingId: string;
  /** Whether an auction listing opens as a new retail listing for the same vehicle. */
  isForRetail: boolean;
}

export function EditListing({ userId, listingId, isForRetail }: EditListingProps) {
  const navigation = useNavigation();
  // Loads on mount only. The wizard below keeps its first answers, so data loaded later would not
  // reach the form.
  const { data, error, refresh } = useLoad(() => loadListingForEdit(listingId), {
    on: 'mount',
    fallbackMessage: 'Failed to load this listing for editing. Please try again.',
  });
  // Comes before the other cases, so a blocked listing can't be opened as a retail listing either.
  if (data?.blockedReason) {
    return (
      <View style={styles.page}>
        <WizardHeader title="Edit listing" onBack={() => navigation.goBack()} />
        <EmptyState
          icon="lock-closed-outline"
          title="This listing can’t be edited"
          subtitle={data.blockedReason}
          ctaLabel="Go back"
          onCtaPress={() => navigation.goBack()}
        />
      </View>
    );
  }
  // Copies the answers into a new form with the type CLASSIFIED and doesn't pass on the loaded
  // listing, so the wizard isn't tied to the auction listing. A listing of another type opens in
  // the normal editor even if `isForRetail` is set.
  if (data && isForRetail && data.form.listingType === 'AUCTION') {
    return (
      <NewListing userId={userId} form={applyDependentAnswers({ ...data.form, listingType: 'CLASSIFIED' })} />
    );
  }
  if (data) return <ListingEditor edited={data} />;
  return (
    <View style={styles.page}>
      <WizardHeader title="Edit listing" onBack={() => navigation.goBack()} />
      {error ? (
        <View style={styles.failure}>
          <ErrorBanner message={error} onRetry={refresh} />
        </View>
      ) : (
        <View style={styles.loading}>
          <ActivityIndicator size="large" color={Colors.accent} />
          <AppText>Loading your listing…</AppText>
        </View>
      )}
    </View>
  );
}

/**
 * A separate component, because its state must be initialized from loaded data and hooks can't
 * follow the early returns above. The initializer function runs on the first render only, so the
 * seller's answers survive later renders.
 */
function ListingEditor({ edited }: { edited: EditedListing }) {
  const [wizard] = useState(() => createSellWizard(edited.form, { edited }));
  return <WizardScreen wizard={wizard} />;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  failure: { padding: 16 },
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
});
