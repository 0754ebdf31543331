/*
 * Passes the title “My offers” to the shared `ComingScreen`, with no data of its own.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const BuyerOffersScreen = () => <ComingScreen title="My offers" />;
