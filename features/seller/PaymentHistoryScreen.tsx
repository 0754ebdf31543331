/*
 * Renders `ComingScreen` titled Payment history, without loading any data.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const PaymentHistoryScreen = () => <ComingScreen title="Payment history" />;
