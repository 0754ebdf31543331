/*
 * Renders `ComingScreen` titled Sale cancellations, without loading any data.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const SaleCancellationsScreen = () => <ComingScreen title="Sale cancellations" />;
