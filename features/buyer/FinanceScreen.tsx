/*
 * Passes the title “Finance” to the shared `ComingScreen`, with no data of its own.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const FinanceScreen = () => <ComingScreen title="Finance" />;
