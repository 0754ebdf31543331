import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { type Auction, saveAuctionDigest } from '@/data/auctions/auctionsApi';
import { auctionTitle } from '@/data/auctions/auctionTexts';
import { haptics } from '@/platform/haptics';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { ChipButton } from '@/ui/ChipButton';
import { EntryLine } from '@/ui/EntryLine';
import { FieldLabel } from '@/ui/FieldLabel';
import { StarsField } from '@/ui/StarsField';
import { Words } from '@/ui/Words';
import { addTag, MOST_TAGS, TAG_LENGTH } from './digestTags';
import type { AuctionDesk } from './useAuctionDesk';

/** What bidders read of the vehicle in a few words and stars. Each opening needs a `key` of its own. */
export function DigestSheet({ auction, desk }: { auction: Auction; desk: AuctionDesk }) {
  const { visible, close } = desk.digest;
  const [tags, setTags] = useState(auction.customTags ?? []);
  const [typed, setTyped] = useState('');
  const [rating, setRating] = useState(auction.sellerSelfRating ?? null);
  const saving = useAction({ failure: 'Could not save digest. Please try again.' });
  const isFull = tags.length >= MOST_TAGS;

  function add() {
    setTags(addTag(tags, typed));
    setTyped('');
  }

  async function save() {
    // What stands in the field is meant, too.
    const digest = { customTags: addTag(tags, typed), sellerSelfRating: rating };
    const isSaved = await saving.run(async () =>
      desk.change(auction.id, await saveAuctionDigest(auction.id, digest)),
    );
    if (!isSaved) return;
    haptics.success();
    close();
  }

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
          {saving.error ? <Words kind="fault">{saving.error}</Words> : null}
          <Button fullWidth label="Save Digest" loading={saving.busy} onPress={save} />
        </>
      }
    >
      <Words kind="note">{auctionTitle(auction)}</Words>
      <View style={styles.part}>
        <FieldLabel text={`CUSTOM TAGS (${tags.length}/${MOST_TAGS})`} />
        <Words kind="note">
          Batch labels buyers see on your listing, e.g. "Track Day Ready", "One Owner".
        </Words>
        <EntryLine
          label="New tag"
          placeholder="Add a tag..."
          maxLength={TAG_LENGTH}
          action="Add"
          canEnter={!isFull}
          editable={!isFull}
          value={typed}
          onChangeText={setTyped}
          onEnter={add}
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
