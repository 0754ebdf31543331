/*
 * Picks the page for one purchase from the route's params: `reconciled` decides between two
 * screens, and `saleId` is handed to the chosen one, as `id` or as `saleId`. Nothing is loaded
 * here.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import type { MainStackParamList } from '@/navigation/routeParams';
import { ReconciledPurchaseScreen } from './detail/ReconciledPurchaseScreen';
import { RecordedPurchaseDetailScreen } from './detail/RecordedPurchaseDetailScreen';

/** Reconciled purchases have fewer details, and a page of their own. */
export function DealerPurchaseDetailScreen() {
  const { saleId, reconciled } = useRoute<RouteProp<MainStackParamList, 'DealerPurchaseDetail'>>().params;
  return reconciled ? (
    <ReconciledPurchaseScreen id={saleId} />
  ) : (
    <RecordedPurchaseDetailScreen saleId={saleId} />
  );
}
