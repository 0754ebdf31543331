/*
 * Renders `ComingScreen` titled My listings, without loading any data.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const SellerListingsScreen = () => <ComingScreen title="My listings" />;
