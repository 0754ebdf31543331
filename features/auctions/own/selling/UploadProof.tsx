import { useAction } from '@/core/loading/useAction';
import { type Auction, submitHandoverProof } from '@/data/auctions/auctionsApi';
import { getSellerAuctionStage } from '@/data/auctions/sellerAuctionStage';
import { convertAndCompress } from '@/data/uploads';
import { alert } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { pickPhotos } from '@/platform/photoPicker';
import { Button } from '@/ui/Button';
import { ErrorBanner } from '@/ui/ErrorBanner';

interface UploadProofProps {
  auction: Auction;
  /** Runs after every attempt: a photo may have arrived though its answer got lost. */
  after: () => unknown;
}

/** Takes the photo that shows the vehicle handed over. */
export function UploadProof({ auction, after }: UploadProofProps) {
  const { run, busy, error, setError } = useAction({ failure: 'Upload failed', after });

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
      fullWidth
      label={isCorrection ? 'Upload Corrected Handover Proof' : 'Upload Handover Proof'}
      loading={busy}
      onPress={upload}
    />
  );
}
