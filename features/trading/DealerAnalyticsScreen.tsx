/*
 * Shows `ComingScreen` with the title "Analytics" and has no logic of its own.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const DealerAnalyticsScreen = () => <ComingScreen title="Analytics" />;
