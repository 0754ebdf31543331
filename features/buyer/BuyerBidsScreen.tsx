/*
 * Passes the title “My bids” to the shared `ComingScreen`, with no data of its own.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const BuyerBidsScreen = () => <ComingScreen title="My bids" />;
