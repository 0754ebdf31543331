/*
 * Renders `ComingScreen` titled Seller dashboard, without loading any data.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const SellerDashboardScreen = () => <ComingScreen title="Seller dashboard" />;
