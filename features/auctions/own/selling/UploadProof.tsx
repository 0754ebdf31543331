import { useAction } from '@/core/loading/useAction';
import { type Auction, submitHandoverProof } from '@/data/auctions/auctionsApi';
import { getSellerAuctionStage } from '@/data/auctions/sellerAuctionStage';
import { convertAndCompress } from '@/data/uploads';
import { alert } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { pickPhotos } from '@/platform/photoPicker';
import { Button } from '@/ui/Button';
import { ErrorBanner } from '@/ui/ErrorBanner';
import type { AuctionDesk } from './useAuctionDesk';

/** Takes the photo that shows the vehicle handed over. */
export function UploadProof({ auction, desk }: { auction: Auction; desk: AuctionDesk }) {
  // A photo may have arrived though its answer got lost.
  const { run, busy, error, setError } = useAction({ failure: 'Upload failed', after: desk.reload });

  const upload = () =>
    run(async () => {
      const [photo] = await pickPhotos();
      if (!photo) return setError(error);
      const name = `${auction.id}-${Date.now()}.jpg`;
      await submitHandoverProof(auction.id, {
        uri: await convertAndCompress(photo),
        name,
        type: 'image/jpeg',
      });
      desk.change(auction.id, { handoverSubmittedAt: new Date().toISOString() });
      haptics.success();
      void alert({
        title: 'Handover proof uploaded',
        message:
          'Your proof is now awaiting admin approval — the £100 seller bonus will be released once verified.',
      });
    });

  if (error) return <ErrorBanner message={error} onRetry={upload} />;
  const isCorrection = getSellerAuctionStage(auction) === 'CORRECT_PROOF';
  return (
    <Button
      size="sm"
      fullWidth
      label={isCorrection ? 'Upload Corrected Handover Proof' : 'Upload Handover Proof'}
      loading={busy}
      onPress={upload}
    />
  );
}
