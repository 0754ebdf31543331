/*
 * Renders `ComingScreen` with the title "Stock" and holds no logic of its own.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const DealerInventoryScreen = () => <ComingScreen title="Stock" />;
