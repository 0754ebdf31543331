import { useState } from 'react';
import type { ListingImportPreview } from '@/data/listings/listingsApi';
import { TaskSheet } from '@/ui/TaskSheet';
import { AdvertStep } from './AdvertStep';
import { PlanStep } from './PlanStep';
import { ReviewStep } from './ReviewStep';
import { StepDots } from './StepDots';

interface ImportListingModalProps {
  onClose: () => void;
  /** The draft is saved. The sheet goes on to its package. */
  onImported?: (listingId: string) => void;
}

const subtitles = [
  'Paste a link from AutoTrader, CarGurus or CarWow',
  'Review and confirm listing details',
  'Choose your listing plan',
] as const;

/** Makes a listing of an advert on another site. Draw it while it's open: each opening starts afresh. */
export function ImportListingModal({ onClose, onImported }: ImportListingModalProps) {
  const [address, setAddress] = useState('');
  const [preview, setPreview] = useState<ListingImportPreview | null>(null);
  const [listingId, setListingId] = useState<string | null>(null);
  const [isPaying, setPaying] = useState(false);
  const step = listingId ? 2 : preview ? 1 : 0;

  function finishDraft(id: string) {
    onImported?.(id);
    setListingId(id);
  }

  return (
    <TaskSheet
      title="Import a Listing"
      subtitle={subtitles[step]}
      progress={<StepDots steps={subtitles} index={step} />}
      busy={isPaying}
      onClose={onClose}
    >
      {listingId ? (
        <PlanStep listingId={listingId} onPaying={setPaying} onClose={onClose} />
      ) : preview ? (
        <ReviewStep preview={preview} onBack={() => setPreview(null)} onSaved={finishDraft} />
      ) : (
        <AdvertStep address={address} onChange={setAddress} onFound={setPreview} />
      )}
    </TaskSheet>
  );
}
