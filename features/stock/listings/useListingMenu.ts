/*
 * Runs the menu actions for the user's own listings and holds the state of the menu, its forms and
 * its messages. `open` selects a listing and shows the menu; `runAction` selects it again and
 * calls the handler from the `actions` table. Status changes and deletions go through `acting`,
 * and the loaded list is updated optimistically along with them.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import type { UseLoadResult } from '@/core/loading/useLoad';
import { rethrowInvalidResponseAs } from '@/core/requests/errorMessages';
import type { ApiListing } from '@/data/listings/apiListing';
import type { ListingActionKey } from '@/data/listings/listingStatus';
import { deleteListing, setListingStatus } from '@/data/listings/ownListingActions';
import { confirmDeleteListing } from '@/features/stock/ownListing/confirmDeleteListing';
import { useFeaturedBoost } from '@/features/stock/ownListing/FeaturedBoost';
import { openAcceptedOffer } from '@/features/stock/ownListing/openAcceptedOffer';
import { useSubmitListing } from '@/features/stock/ownListing/useSubmitListing';
import { haptics } from '@/platform/haptics';
import { useToast } from '@/ui/Toast';
import { useSheet } from '@/ui/useSheet';

/** Pass the result to `ListingMenu`, which shows the menu, forms and messages. */
export function useListingMenu(list: UseLoadResult<ApiListing[]>) {
  const navigation = useNavigation();
  const acting = useAction({ title: 'Error', reload: list.reload });
  const publish = useSubmitListing();
  const boost = useFeaturedBoost(list.reload);
  const notice = useToast();
  // Serves as a fallback. While the list still contains this id, `listing` is the list's copy,
  // which includes later changes.
  const [selected, setSelected] = useState<ApiListing>();
  const menu = useSheet();
  const auction = useSheet();
  const sale = useSheet();

  // Changes one listing in the loaded list by its id. With `action`, the request is handed over
  // together with the change; without it, only the list is changed.
  const change = (id: string, changes: Partial<ApiListing>, action?: () => Promise<unknown>) =>
    list.updateOptimistically(
      (all) => all.map((one) => (one.id === id ? { ...one, ...changes } : one)),
      action,
    );

  async function changeStatus(
    { id }: ApiListing,
    status: 'WITHDRAWN' | 'ACTIVE',
    successMessage: string,
    errorMessage: string,
  ) {
    // The id passed as the second argument lets `isBusy` answer for this listing alone. `run`
    // wraps both the list change and the request, so a failure of either skips the messages below.
    const isDone = await acting.run(
      () =>
        change(id, { status }, () =>
          setListingStatus(id, status).catch(rethrowInvalidResponseAs(errorMessage)),
        ),
      id,
    );
    if (!isDone) return;
    if (status === 'WITHDRAWN') haptics.medium();
    notice.show(successMessage, 'success');
  }

  async function remove({ id }: ApiListing) {
    if (!(await confirmDeleteListing())) return;
    // The removal and the request go to `updateOptimistically` together, unlike in
    // `useStockActions`, where the item is removed after the request.
    const isDone = await acting.run(
      () =>
        list.updateOptimistically(
          (all) => all.filter((one) => one.id !== id),
          () => deleteListing(id).catch(rethrowInvalidResponseAs('Could not delete listing.')),
        ),
      id,
    );
    if (!isDone) return;
    haptics.medium();
    notice.show('Listing deleted', 'success');
  }

  const actions: Record<ListingActionKey, (listing: ApiListing) => unknown> = {
    boost: ({ id }) => boost.start(id),
    edit: ({ id }) => navigation.navigate('SellCarFlow', { listingId: id }),
    also_auction: auction.open,
    withdraw: (one) => changeStatus(one, 'WITHDRAWN', 'Listing withdrawn', 'Could not withdraw listing.'),
    relist: (one) => changeStatus(one, 'ACTIVE', 'Back on sale', 'Could not relist. Please try again.'),
    // An accepted offer is handled on its own screen. For other statuses the sale form opens,
    // using the listing that `runAction` has just selected.
    mark_sold: ({ id, status }) => (status === 'OFFER_ACCEPTED' ? openAcceptedOffer(id) : sale.open()),
    delete: remove,
    publish: (one) =>
      acting.run(async () => {
        // The new status is known only from the result of `publish`, so the list is changed
        // afterwards. A falsy result leaves it as it is.
        const status = await publish(one);
        if (status) void change(one.id, { status });
      }, one.id),
  };

  return {
    /** The listing of the last menu or action, even if it is no longer in `list`. */
    listing: list.data?.find(({ id }) => id === selected?.id) ?? selected,
    open(one: ApiListing) {
      setSelected(one);
      menu.open();
    },
    runAction(key: ListingActionKey, one: ApiListing) {
      // Must be set along with the action, because the auction and sale forms are rendered for the
      // selected listing.
      setSelected(one);
      void actions[key](one);
    },
    // Boosting has its own busy state, so both must be asked.
    isBusy: (id: string) => acting.isBusy(id) || boost.isBusy(id),
    finishSale: () => notice.show('Marked as sold', 'success'),
    reload: list.reload,
    menu,
    auction,
    sale,
    boost,
    notice,
  };
}
