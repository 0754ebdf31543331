/*
 * Shows `ComingScreen` with the title "Purchase" and reads no route params.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const DealerPurchaseDetailScreen = () => <ComingScreen title="Purchase" />;
