/*
 * Lets the buyer rate the seller of a listing, with an optional comment. The listing is loaded
 * first, because a review needs the seller's profile id. Choosing stars reveals the comment field
 * and enables the button; `submit` then validates the comment, sends the review and replaces the
 * form with a thank-you note. `useAction` supplies the busy state that locks the form meanwhile.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { getRawListingById } from '@/data/listings/listingsApi';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { FormLockContext } from '@/ui/formLock';
import { StarsField } from '@/ui/StarsField';
import { StatusNote } from '@/ui/StatusNote';
import { TextField } from '@/ui/TextField';
import { commentError } from './auctionCompleteRules';
import { reviewSeller } from './sellerReviewApi';

/** Shows nothing until the seller's profile id has loaded. */
export function SellerRatingForm({ listingId }: { listingId: string }) {
  // An empty id, as `parseWin` returns for a missing parameter, must not cause a request.
  const listing = useLoad(() => getRawListingById(listingId), { on: 'mount', enabled: listingId !== '' });
  const sellerId = listing.data?.seller?.sellerProfile?.id;
  const sending = useAction({
    title: 'Review failed',
    fallbackMessage: 'Could not submit review. You may have already reviewed this seller.',
  });
  // 0 means that no stars have been chosen yet.
  const [rating, setRating] = useState(0);
  const [comment, setComment] = useState('');
  const [error, setError] = useState<string | null>(null);
  const [isSent, setSent] = useState(false);
  // This return has to stay below the hooks, which must run in the same order at each render.
  if (!sellerId) return null;

  function submit() {
    const errorText = commentError(comment);
    setError(errorText);
    // The repeated `sellerId` check is for TypeScript, which doesn't apply the narrowing above
    // inside this function.
    if (errorText || !sellerId) return;
    void sending.run(async () => {
      // A comment of blanks alone is valid and is sent as `undefined`, not as an empty string.
      await reviewSeller({ sellerId, listingId, rating, comment: comment.trim() || undefined });
      // Not reached if the request fails, so the form keeps the rating and the comment for another
      // try.
      setSent(true);
    });
  }

  return (
    <Card padded style={styles.card}>
      <View style={styles.texts}>
        <AppText kind="cardTitle">Rate your seller</AppText>
        {isSent ? null : <AppText kind="note">How was your experience?</AppText>}
      </View>
      {isSent ? (
        <StatusNote tone="good" icon="checkmark-circle-outline" text="Review submitted — thank you!" />
      ) : (
        <FormLockContext value={sending.busy}>
          <StarsField rating={rating} onRate={setRating} />
          {rating > 0 ? (
            <TextField
              multiline
              hasHiddenLabel
              label="Comment"
              placeholder="Add a comment (optional, min 10 chars)…"
              numberOfLines={3}
              maxLength={500}
              value={comment}
              error={error}
              onChangeText={(text) => {
                setComment(text);
                // The error disappears while the user types, and is determined again on blur or
                // submit.
                setError(null);
              }}
              onBlur={() => setError(commentError(comment))}
            />
          ) : null}
          <Button
            fullWidth
            variant="outline"
            label="SUBMIT REVIEW"
            loading={sending.busy}
            disabled={rating === 0}
            onPress={submit}
          />
        </FormLockContext>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16 },
  texts: { gap: 4 },
});
