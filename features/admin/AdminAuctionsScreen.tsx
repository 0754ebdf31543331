/*
 * Lets an admin page through the auctions, 20 at a time, and narrow them with a search text. What
 * is typed stays in a local draft and becomes the filter only on submit, so typing alone requests
 * nothing. The useNumberedPages hook holds the applied filter, and LedgerPage draws its pages as
 * one card per auction.
 */
import { useState } from 'react';
import { useNumberedPages } from '@/core/loading/useNumberedPages';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { TextField } from '@/ui/TextField';
import { TextLink } from '@/ui/TextLink';
import { AdminAuctionCard } from './ledgers/AdminAuctionCard';
import { LedgerPage } from './ledgers/LedgerPage';
import { getNativeAdminAuctions } from './ledgers/ledgerApi';

const PAGE = 20;

export function AdminAuctionsScreen() {
  const pages = useNumberedPages((page, search) => getNativeAdminAuctions(page, PAGE, search), '', {
    fallbackMessage: 'Unable to load auction history.',
  });
  const [draft, setDraft] = useState('');
  // Trimmed, so a draft of spaces alone applies the empty filter, and the "Clear search" link,
  // which needs a filter, is not shown.
  const search = () => pages.applyFilter(draft.trim());

  // Passes '' itself instead of calling search(), because setDraft takes effect only in the next
  // render and search() would still apply the old text.
  function clear() {
    setDraft('');
    pages.applyFilter('');
  }

  return (
    <LedgerPage
      title="AUCTION MANAGEMENT"
      loadingText="Loading auction totals…"
      formatTotal={(total) => `${total} total auctions across the platform`}
      pages={pages}
      renderRow={(auction) => <AdminAuctionCard auction={auction} />}
      emptyTitle="No auctions match this search."
    >
      <AppText kind="caption">SEARCH AUCTIONS</AppText>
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
      <Button size="sm" label="Search" loading={pages.isChangingPage} onPress={search} />
      {pages.filter ? <TextLink role="button" label="Clear search" onPress={clear} /> : null}
      <AppText kind="note">
        Search the complete auction history by seller name or registration number.
      </AppText>
      <AppText kind="note">
        Auction price corrections, winner assignments and listing edits are not submitted from this read-only
        screen.
      </AppText>
    </LedgerPage>
  );
}
