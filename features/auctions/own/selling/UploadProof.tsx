/*
 * Lets the seller pick a photo, compresses it, submits it as handover proof and then marks the
 * auction as submitted. The work runs through `actions.uploading` under the auction's id, which
 * also drives the button's loading state.
 */
import { type Auction, submitHandoverProof } from '@/data/auctions/auctionsApi';
import { getSellerAuctionStage } from '@/data/auctions/sellerAuctionStage';
import { convertAndCompress } from '@/data/uploads';
import { alert } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { pickPhotos } from '@/platform/photoPicker';
import { Button } from '@/ui/Button';
import type { AuctionActions } from './useAuctionActions';

/** Uploads a photo that proves the handover of the vehicle. */
export function UploadProof({ auction, actions }: { auction: Auction; actions: AuctionActions }) {
  const { id } = auction;

  // The order matters: the auction is changed locally only after the request has succeeded, so a
  // failed upload doesn't look submitted. Closing the picker without a photo ends the upload
  // silently.
  async function upload() {
    const [photo] = await pickPhotos();
    if (!photo) return;
    // The time in milliseconds gives a corrected proof a different name from the earlier one.
    const name = `${id}-${Date.now()}.jpg`;
    await submitHandoverProof(id, { uri: await convertAndCompress(photo), name, type: 'image/jpeg' });
    actions.change(id, { handoverSubmittedAt: new Date().toISOString() });
    haptics.success();
    void alert({
      title: 'Handover proof uploaded',
      message:
        'Your proof is now awaiting admin approval — the £100 seller bonus will be released once verified.',
    });
  }

  const isCorrection = getSellerAuctionStage(auction) === 'CORRECT_PROOF';
  return (
    <Button
      size="sm"
      fullWidth
      label={isCorrection ? 'Upload Corrected Handover Proof' : 'Upload Handover Proof'}
      loading={actions.uploading.isBusy(id)}
      onPress={() => actions.uploading.run(upload, id)}
    />
  );
}
