/*
 * Shows `ComingScreen` with the title "Finance" and loads nothing itself.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const DealerFinanceScreen = () => <ComingScreen title="Finance" />;
