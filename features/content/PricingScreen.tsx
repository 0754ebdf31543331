/*
 * Passes the title “Pricing” to the `ComingScreen` from the navigation frames, with no data of its
 * own.
 */
import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const PricingScreen = () => <ComingScreen title="Pricing" />;
