/*
 * Passes the title “Warranty order” to the shared `ComingScreen`, with no data of its own.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const WarrantyOrderScreen = () => <ComingScreen title="Warranty order" />;
