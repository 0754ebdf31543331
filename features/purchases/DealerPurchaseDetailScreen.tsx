import { type RouteProp, useRoute } from '@react-navigation/native';
import type { MainStackParamList } from '@/navigation/routeParams';
import { ReconciledPurchaseScreen } from './detail/ReconciledPurchaseScreen';
import { RecordedPurchaseDetailScreen } from './detail/RecordedPurchaseDetailScreen';

/** One of the dealership's purchases. Those from before the marketplace kept records have less to show. */
export function DealerPurchaseDetailScreen() {
  const { saleId, reconciled } = useRoute<RouteProp<MainStackParamList, 'DealerPurchaseDetail'>>().params;
  return reconciled ? (
    <ReconciledPurchaseScreen id={saleId} />
  ) : (
    <RecordedPurchaseDetailScreen saleId={saleId} />
  );
}
