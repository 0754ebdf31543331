/*
 * Renders `ComingScreen` titled Earnings, without loading any data.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const EarningsScreen = () => <ComingScreen title="Earnings" />;
