/*
 * Renders `ComingScreen` titled Offers received, without loading any data.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const SellerOffersScreen = () => <ComingScreen title="Offers received" />;
