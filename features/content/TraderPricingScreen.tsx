/*
 * Passes the title “Trader pricing” to the `ComingScreen` from the navigation frames, with no data
 * of its own.
 */
import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const TraderPricingScreen = () => <ComingScreen title="Trader pricing" />;
