/*
 * Passes the title “Warranty orders” to the shared `ComingScreen`, with no data of its own.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const WarrantyOrdersScreen = () => <ComingScreen title="Warranty orders" />;
