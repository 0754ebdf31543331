import { useState } from 'react';
import type { ListingImportPreview } from '@/data/listings/listingsApi';
import { TaskSheet } from '@/ui/TaskSheet';
import { ListingUrlStep } from './ListingUrlStep';
import { PackageStep } from './PackageStep';
import { ReviewStep } from './ReviewStep';
import { StepDots } from './StepDots';

interface ImportListingModalProps {
  onClose: () => void;
  /** Called when the draft was saved. The sheet stays open to choose a package. */
  onImported?: (listingId: string) => void;
}

const subtitles = [
  'Paste a link from AutoTrader, CarGurus or CarWow',
  'Review and confirm listing details',
  'Choose your listing plan',
] as const;

/**
 * Imports an advert from another site. Mount this only while it is open, so that each import starts empty.
 */
export function ImportListingModal({ onClose, onImported }: ImportListingModalProps) {
  const [url, setUrl] = useState('');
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
        <PackageStep listingId={listingId} onPaying={setPaying} onClose={onClose} />
      ) : preview ? (
        <ReviewStep preview={preview} onBack={() => setPreview(null)} onSaved={finishDraft} />
      ) : (
        <ListingUrlStep url={url} onChange={setUrl} onFound={setPreview} />
      )}
    </TaskSheet>
  );
}
