/*
 * Renders `ComingScreen` titled Performance, without loading any data.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const SellerPerformanceScreen = () => <ComingScreen title="Performance" />;
