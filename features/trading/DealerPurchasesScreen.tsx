/*
 * Shows `ComingScreen` with the title "Purchases" and loads nothing itself.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const DealerPurchasesScreen = () => <ComingScreen title="Purchases" />;
