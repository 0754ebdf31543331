/*
 * Edits the tags and self rating that a seller attaches to an auction. Both are copied into local
 * state when the sheet mounts, and nothing reaches the server or the shared list until Save is
 * pressed. After a successful save, the server's answer is merged into the auction held by
 * `actions` and the sheet closes. After a failure it stays open with the error and the edits.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { type Auction, saveAuctionDigest } from '@/data/auctions/auctionsApi';
import { auctionTitle } from '@/data/auctions/auctionTexts';
import { haptics } from '@/platform/haptics';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { ChipButton } from '@/ui/ChipButton';
import { FieldLabel } from '@/ui/FieldLabel';
import { FieldWithButton } from '@/ui/FieldWithButton';
import { StarsField } from '@/ui/StarsField';
import { addTag, MAX_TAG_LENGTH, MAX_TAGS } from './digestTags';
import type { AuctionActions } from './useAuctionActions';

/** Edits the seller's tags and rating of the vehicle. Use a new `key` each time the sheet opens. */
export function DigestSheet({ auction, actions }: { auction: Auction; actions: AuctionActions }) {
  const { visible, close } = actions.digest;
  const [tags, setTags] = useState(auction.customTags ?? []);
  const [input, setInput] = useState('');
  // Null means no rating, which is also what gets saved if the seller clears the stars.
  const [rating, setRating] = useState(auction.sellerSelfRating ?? null);
  const saving = useAction({
    fallbackMessage: 'Could not save digest. Please try again.',
    reload: actions.reload,
  });
  // Locks the field and its button at the limit. Removing a tag unlocks them.
  const isFull = tags.length >= MAX_TAGS;

  // The field is emptied after each attempt, whatever `addTag` returned.
  function add() {
    setTags(addTag(tags, input));
    setInput('');
  }

  // Builds the tags to send without changing the state, so after a failed save the typed text is
  // still in the field. With the tag "One Owner" and "Track Day Ready" typed but not added, both
  // are passed to `addTag` and its result is sent.
  async function save() {
    // Also save a tag that was typed but not added.
    const digest = { customTags: addTag(tags, input), sellerSelfRating: rating };
    // The change to the shared list is inside the action and waits for the request, so a failed
    // save leaves the list as it was.
    const isSaved = await saving.run(async () =>
      actions.change(auction.id, await saveAuctionDigest(auction.id, digest)),
    );
    if (!isSaved) return;
    haptics.success();
    close();
  }

  // Tags serve as React keys and are removed by value, so they have to be unique. Pressing the
  // current number of stars clears the rating: with 4 set, pressing 4 gives null, while pressing 3
  // gives 3.
  return (
    <BottomSheet
      avoidKeyboard
      scroll
      title="Auction Digest"
      visible={visible}
      busy={saving.busy}
      onClose={close}
      footer={
        <>
          {saving.error ? <AppText kind="error">{saving.error}</AppText> : null}
          <Button fullWidth label="Save Digest" loading={saving.busy} onPress={save} />
        </>
      }
    >
      <AppText kind="note">{auctionTitle(auction)}</AppText>
      <View style={styles.part}>
        <FieldLabel text={`CUSTOM TAGS (${tags.length}/${MAX_TAGS})`} />
        <AppText kind="note">
          Batch labels buyers see on your listing, e.g. "Track Day Ready", "One Owner".
        </AppText>
        <FieldWithButton
          label="New tag"
          placeholder="Add a tag..."
          maxLength={MAX_TAG_LENGTH}
          buttonLabel="Add"
          canSubmit={!isFull}
          editable={!isFull}
          value={input}
          onChangeText={setInput}
          onSubmit={add}
        />
        {tags.length > 0 ? (
          <View style={styles.tags}>
            {tags.map((tag) => (
              <ChipButton
                key={tag}
                role="button"
                aria-label={`Remove ${tag}`}
                icon="close"
                label={tag}
                onPress={() => setTags(tags.filter((other) => other !== tag))}
              />
            ))}
          </View>
        ) : null}
      </View>
      <View style={styles.part}>
        <FieldLabel text="SELF RATING" />
        <StarsField rating={rating ?? 0} onRate={(stars) => setRating(stars === rating ? null : stars)} />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  part: { gap: 8 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
