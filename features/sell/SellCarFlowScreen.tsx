import { type RouteProp, useRoute } from '@react-navigation/native';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { DealerGate } from '@/navigation/gates/DealerGate';
import type { MainStackParamList } from '@/navigation/routeParams';
import { EditListing } from './wizard/EditListing';
import { createSellForm } from './wizard/form/formValues';
import type { SellCarFlowParams } from './wizard/form/sellForm';
import { NewListing } from './wizard/NewListing';

/** The `key`s start a new form when the user or the listing changes. */
export function SellCarFlowScreen() {
  const params: SellCarFlowParams = useRoute<RouteProp<MainStackParamList, 'SellCarFlow'>>().params ?? {};
  const userId = useAuthStore(selectCurrentUserId);
  const isStaff = useAuthStore(({ user }) => user?.isDealerStaff === true);
  // The route's access check asks guests to sign in.
  if (!userId) return null;
  const { listingId, listingType } = params;
  const wizard = listingId ? (
    <EditListing
      key={`${userId} ${listingId}`}
      userId={userId}
      listingId={listingId}
      isForRetail={listingType === 'CLASSIFIED'}
    />
  ) : (
    <NewListing
      key={userId}
      userId={userId}
      form={createSellForm(params)}
      valuation={params.prefill?.valuation}
    />
  );
  // Dealership staff need a permission. Other users sell on their own account.
  return isStaff ? <DealerGate requiredPermission="MANAGE_INVENTORY">{wizard}</DealerGate> : wizard;
}
