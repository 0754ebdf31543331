/*
 * Passes the title “Warranty” to the shared `ComingScreen`, with no data of its own.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const WarrantyScreen = () => <ComingScreen title="Warranty" />;
