/*
 * Runs the actions of the stock cards and holds the state they share: the open vehicle, the sale
 * and cancellation sheets, the boost and the toast. `runAction` looks up the handler for an
 * action, which navigates, opens a sheet or starts a request. Requests that change the stock get
 * `stock.reload`, so the list can be loaded again.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import type { UseLoadResult } from '@/core/loading/useLoad';
import { deleteListing } from '@/data/listings/ownListingActions';
import { confirmDeleteListing } from '@/features/stock/ownListing/confirmDeleteListing';
import { useFeaturedBoost } from '@/features/stock/ownListing/FeaturedBoost';
import { openAcceptedOffer } from '@/features/stock/ownListing/openAcceptedOffer';
import { haptics } from '@/platform/haptics';
import { useToast } from '@/ui/Toast';
import { useRecordSheet } from '@/ui/useSheet';
import type { InventoryItem } from './inventoryItem';
import type { StockCardAction } from './inventoryRules';

/** Pass the result to `StockSheets`, which shows the forms and messages. */
export function useStockActions(stock: UseLoadResult<InventoryItem[]>) {
  const navigation = useNavigation();
  // Only the id is kept. `openItem` looks it up in `stock.data` on each render, so it shows the
  // current data and becomes `undefined` once the vehicle has left the stock.
  const [openId, setOpenId] = useState<string | null>(null);
  const deleting = useAction({
    title: 'Could not delete listing',
    fallbackMessage: 'Please try again.',
    reload: stock.reload,
  });
  const boost = useFeaturedBoost(stock.reload);
  const sale = useRecordSheet<InventoryItem>();
  const cancellation = useRecordSheet<InventoryItem>();
  const notice = useToast();

  const close = () => setOpenId(null);

  function edit(listingId: string) {
    close();
    navigation.navigate('SellCarFlow', { listingId });
  }

  async function remove({ id, title }: InventoryItem) {
    if (!(await confirmDeleteListing(title))) return;
    // A falsy result means that the deletion did not succeed, so the vehicle stays open and in the
    // list.
    if (!(await deleting.run(() => deleteListing(id), id))) return;
    haptics.success();
    // Another vehicle may have been opened in the meantime.
    setOpenId((open) => (open === id ? null : open));
    notice.show('Listing deleted', 'success');
    // The request has already finished, so this only takes the item out of the loaded list.
    void stock.updateOptimistically((items) => items.filter((item) => item.id !== id));
  }

  const actions: Record<StockCardAction, (item: InventoryItem) => unknown> = {
    publish: ({ id }) => edit(id),
    edit: ({ id }) => edit(id),
    // Without a slug there is no page to link to, so nothing happens.
    view: ({ slug }) => slug && navigation.navigate('VehicleDeepLink', { slug }),
    sold(item) {
      // The accepted offer contains the buyer and the price, so record the sale on the offers screen.
      if (item.status === 'SALE_PENDING') return openAcceptedOffer(item.id);
      // Opens the vehicle's details as well as the form. `finishSale` closes them again.
      setOpenId(item.id);
      sale.open(item);
    },
    manageAuction: ({ id }) => navigation.navigate('SellerAuctions', { focusListingId: id }),
    boost({ id }) {
      setOpenId(id);
      return boost.start(id);
    },
    cancelSale: cancellation.open,
    putOnAuction: ({ id }) => navigation.navigate('SellerAuctions', { preselectListingId: id }),
    alsoRetail: ({ id }) => navigation.navigate('SellerAuctions', { alsoRetailListingId: id }),
    // Edits the linked listing, not the vehicle on the card.
    linkedRetail: ({ linkedListing }) => linkedListing && edit(linkedListing.id),
    delete: remove,
  };

  return {
    /** The vehicle whose details are shown instead of the list. `undefined` while the list is shown. */
    openItem: stock.data?.find(({ id }) => id === openId),
    open: ({ id }: InventoryItem) => setOpenId(id),
    close,
    // `void` drops the handler's result, so callers cannot wait for an action to finish.
    runAction: (action: StockCardAction, item: InventoryItem) => void actions[action](item),
    openLinkedAuction: ({ linkedListingId }: InventoryItem) =>
      linkedListingId && navigation.navigate('SellerAuctions', { focusListingId: linkedListingId }),
    isBoosting: boost.isBusy,
    isDeleting: deleting.isBusy,
    finishSale() {
      close();
      notice.show('Marked as sold', 'success');
    },
    reload: stock.reload,
    boost,
    sale,
    cancellation,
    notice,
  };
}

export type StockActions = ReturnType<typeof useStockActions>;
