/*
 * Shows the transaction ledger in numbered pages of 20, narrowed by a set of filters.
 * TransactionFilters hands over complete filters when they are applied, useNumberedPages passes
 * them with the page number to loadPage, and LedgerPage draws the result.
 */
import { useState } from 'react';
import { useNumberedPages } from '@/core/loading/useNumberedPages';
import { LedgerPage } from './ledgers/LedgerPage';
import { getNativeAdminTransactions } from './ledgers/ledgerApi';
import { type LedgerFilters, noFilters } from './ledgers/ledgerRules';
import { TransactionCard } from './ledgers/TransactionCard';
import { TransactionFilters } from './ledgers/TransactionFilters';

const PAGE = 20;

/**
 * Defined outside the component, so it stays the same function in every render.
 */
const loadPage = (page: number, filters: LedgerFilters) =>
  getNativeAdminTransactions(page, PAGE, { ...filters });

export function AdminTransactionsScreen() {
  const pages = useNumberedPages(loadPage, noFilters, {
    fallbackMessage: 'Could not load transaction ledger.',
  });
  // One id for the whole ledger, so opening a card closes the one before: with A open, pressing B
  // leaves only B open, and pressing B again closes it. An id that isn't on the current page opens
  // nothing.
  const [openId, setOpenId] = useState<string>();
  return (
    <LedgerPage
      title="Transaction Ledger"
      loadingText="Loading records…"
      formatTotal={(total) =>
        `${total} transaction records, including unpaid checkout attempts · only Completed payments are received`
      }
      pages={pages}
      renderRow={(payment) => (
        <TransactionCard
          payment={payment}
          isOpen={payment.id === openId}
          onToggle={() => setOpenId(payment.id === openId ? undefined : payment.id)}
        />
      )}
      emptyTitle="No transactions match these filters."
    >
      <TransactionFilters
        busy={pages.isChangingPage}
        onApply={(filters) => pages.applyFilter(filters, true)}
        onClear={() => pages.applyFilter(noFilters)}
      />
    </LedgerPage>
  );
}
