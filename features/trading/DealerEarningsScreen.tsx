/*
 * Shows `ComingScreen` with the title "Earnings" and loads nothing itself.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const DealerEarningsScreen = () => <ComingScreen title="Earnings" />;
