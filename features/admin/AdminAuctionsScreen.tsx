import { useState } from 'react';
import { useNumberedPages } from '@/core/loading/useNumberedPages';
import { Button } from '@/ui/Button';
import { TextField } from '@/ui/TextField';
import { TextLink } from '@/ui/TextLink';
import { Words } from '@/ui/Words';
import { AuctionCard } from './ledgers/AuctionCard';
import { LedgerPage } from './ledgers/LedgerPage';
import { getNativeAdminAuctions } from './ledgers/ledgerApi';

const PAGE = 20;

/** Every auction on the platform, to be read only. */
export function AdminAuctionsScreen() {
  const pages = useNumberedPages((page, search) => getNativeAdminAuctions(page, PAGE, search), '', {
    failure: 'Unable to load auction history.',
  });
  const [draft, setDraft] = useState('');
  const search = () => pages.narrow(draft.trim());

  function clear() {
    setDraft('');
    pages.narrow('');
  }

  return (
    <LedgerPage
      title="AUCTION MANAGEMENT"
      waiting="Loading auction totals…"
      totalLine={(total) => `${total} total auctions across the platform`}
      pages={pages}
      renderRow={(auction) => <AuctionCard auction={auction} />}
      empty="No auctions match this search."
    >
      <Words kind="caption">SEARCH AUCTIONS</Words>
      <TextField
        hasHiddenLabel
        label="Search auction history"
        placeholder="Seller name or vehicle registration"
        icon="search-outline"
        autoCapitalize="none"
        returnKeyType="search"
        value={draft}
        onChangeText={setDraft}
        onSubmitEditing={search}
      />
      <Button size="sm" label="Search" loading={pages.isTurning} onPress={search} />
      {pages.filter ? <TextLink role="button" label="Clear search" onPress={clear} /> : null}
      <Words kind="note">Search the complete auction history by seller name or registration number.</Words>
      <Words kind="note">
        Auction price corrections, winner assignments and listing edits are not submitted from this read-only
        screen.
      </Words>
    </LedgerPage>
  );
}
