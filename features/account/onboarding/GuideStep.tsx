/*
 * Shows what the user's role can do and finishes onboarding. The finish button checks that the
 * terms are accepted, saves the contact details passed in as a prop, with buying preferences for
 * buyers and sellers, and then marks onboarding as complete in the auth store. One action covers
 * this whole sequence, so its busy state and error apply to all three parts.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import type { AccountRole } from '@/core/session/accountMapping';
import { useAuthStore } from '@/core/session/authStore';
import { normalisePostcode } from '@/data/location/userLocation';
import { saveUserDetails } from '@/features/account/form/saveUserDetails';
import { hasAcceptedTerms } from '@/features/account/shared/accountTerms';
import { TermsAccountAcceptance } from '@/features/account/shared/TermsAccountAcceptance';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FormLockContext } from '@/ui/formLock';
import { Ionicons } from '@/ui/icons';
import { PageHeading } from '@/ui/PageHeading';
import { PrimaryCTA } from '@/ui/PrimaryCTA';
import { BuyingPreferences } from './BuyingPreferences';
import type { ContactDetails } from './contactRules';
import { noPreferences } from './preferenceChoices';
import { getRoleGuide } from './roleGuides';

interface GuideStepProps {
  role: AccountRole;
  contact: ContactDetails;
}

export function GuideStep({ role, contact }: GuideStepProps) {
  const { eyebrow, title, subtitle, items } = getRoleGuide(role);
  // Other roles don't see the preference form, and `complete` then passes undefined, so no empty
  // preferences are handed over for them.
  const isPersonal = role === 'buyer' || role === 'seller';
  const [preferences, setPreferences] = useState(noPreferences);
  const finish = useAction({ fallbackMessage: 'Could not save your account details. Please try again.' });

  const complete = () =>
    finish.run(async () => {
      // Checked before anything is saved: the throw leaves the stored details and the onboarding
      // state as they were, and the user can accept the terms and press again.
      if (!(await hasAcceptedTerms())) {
        throw new Error('Please review and accept the Terms below before completing your account.');
      }
      // The contact rules test the text without changing it, so " Ely " passes with its spaces.
      // They are removed here.
      const details = {
        phone: contact.phone.trim(),
        location: contact.location.trim(),
        postcode: normalisePostcode(contact.postcode),
      };
      await saveUserDetails(details, isPersonal ? preferences : undefined);
      // Has to follow the save: if that fails, onboarding stays incomplete and the step can be
      // tried again. `getState()` reads the store at this moment without subscribing the component
      // to it.
      await useAuthStore.getState().completeOnboarding();
    });

  return (
    <>
      <PageHeading eyebrow={eyebrow} title={title} subtitle={subtitle} />
      <Card padded style={styles.guide}>
        {items.map((item) => (
          <View key={item} style={styles.item}>
            <Ionicons name="checkmark" size={18} color={Colors.success} />
            <AppText style={styles.text}>{item}</AppText>
          </View>
        ))}
      </Card>
      <FormLockContext value={finish.busy}>
        {isPersonal ? <BuyingPreferences value={preferences} onChange={setPreferences} /> : null}
      </FormLockContext>
      <TermsAccountAcceptance />
      {finish.error ? <ErrorBanner message={finish.error} /> : null}
      <PrimaryCTA
        hasChamfer
        label="FINISH & GO"
        icon={<Ionicons name="checkmark-done" size={18} color={Colors.onAccent} />}
        isLoading={finish.busy}
        onPress={complete}
      />
    </>
  );
}

const styles = StyleSheet.create({
  guide: { gap: 12 },
  item: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  text: { flex: 1 },
});
