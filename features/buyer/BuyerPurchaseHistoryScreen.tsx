/*
 * Passes the title “Purchases” to the shared `ComingScreen`, with no data of its own.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const BuyerPurchaseHistoryScreen = () => <ComingScreen title="Purchases" />;
