/*
 * Lets a signed-in visitor rate a seller and add an optional comment; others get a prompt to sign
 * in. Saving goes through `useAction`, which provides the busy flag that locks the inputs and the
 * error shown below the button. After a successful save the comment is emptied, a confirmation
 * appears and the parent is told through `onSaved`.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { useAuthStore } from '@/core/session/authStore';
import { sendProfileReview } from '@/features/seller/sellerApi';
import { openSignIn } from '@/navigation/gates/openSignIn';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { FormLockContext } from '@/ui/formLock';
import { StarsField } from '@/ui/StarsField';
import { TextField } from '@/ui/TextField';

interface ProfileReviewFormProps {
  profileUserId: string;
  /**
   * Called only after a successful save, so the parent can load the reviews again.
   */
  onSaved: () => void;
}

export function ProfileReviewForm({ profileUserId, onSaved }: ProfileReviewFormProps) {
  const navigation = useNavigation();
  const isSignedIn = useAuthStore((state) => state.isAuthenticated);
  const [isSaved, setIsSaved] = useState(false);
  // The rating starts at 5, so saving without touching the stars sends 5. Any later edit hides the
  // confirmation, which would otherwise seem to cover the unsaved changes.
  const form = useForm({ initialValues: { rating: 5, comment: '' }, onChange: () => setIsSaved(false) });
  const saving = useAction({ fallbackMessage: 'Could not save your review.' });
  const { rating, comment } = form.values;

  async function save() {
    // Hides the confirmation of an earlier save, so that it can't appear beside an error from this
    // one.
    setIsSaved(false);
    // If the save fails, the method ends here: the typed comment stays for another try and the
    // parent isn't told.
    if (!(await saving.run(() => sendProfileReview(profileUserId, rating, comment)))) return;
    // Comes before `setIsSaved(true)`, so that a change handler run by this reset can't hide the
    // new confirmation. The chosen rating is kept.
    form.set({ comment: '' });
    setIsSaved(true);
    onSaved();
  }

  // Passes this profile along with the sign-in request as the screen to go to. All hooks have run
  // by this point, so signing in can switch to the form without changing their order.
  if (!isSignedIn) {
    return (
      <Card padded style={styles.card}>
        <AppText kind="cardTitle">Want to leave a review?</AppText>
        <AppText kind="note">
          Sign in first. Reviews are accepted only after a completed Velostra transaction or service
          interaction.
        </AppText>
        <Button
          size="sm"
          variant="outline"
          label="Sign in to review"
          onPress={() =>
            openSignIn(navigation, 'Login', { name: 'SellerProfile', params: { sellerId: profileUserId } })
          }
        />
      </Card>
    );
  }
  // While a save is running, the context locks the stars and the comment. The button is outside
  // the context and gets the busy flag through `loading`.
  return (
    <Card padded style={styles.card}>
      <AppText kind="cardTitle">Rate this seller</AppText>
      <AppText kind="note">
        Only people with a completed Velostra vehicle transaction, handover, delivery or service job can
        submit a review.
      </AppText>
      <FormLockContext value={saving.busy}>
        <View role="group" aria-label={`${rating} star rating`}>
          <StarsField rating={rating} onRate={(stars) => form.set({ rating: stars })} />
        </View>
        <TextField
          hasHiddenLabel
          multiline
          label="Your experience"
          placeholder="Share your experience (optional)"
          maxLength={1000}
          {...form.getFieldProps('comment')}
        />
      </FormLockContext>
      <Button size="sm" label="Save review" loading={saving.busy} onPress={save} />
      {isSaved ? (
        <AppText role="status" kind="note" style={styles.saved}>
          Your review has been saved.
        </AppText>
      ) : null}
      {saving.error ? <AppText kind="error">{saving.error}</AppText> : null}
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: 12 }, saved: { color: Colors.successLight } });
