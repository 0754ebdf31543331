/*
 * Passes the title “Delivery requests” to the shared `ComingScreen`, with no data of its own.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const BuyerDeliveryRequestsScreen = () => <ComingScreen title="Delivery requests" />;
