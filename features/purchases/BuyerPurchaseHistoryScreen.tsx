import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const BuyerPurchaseHistoryScreen = () => <ComingScreen title="Purchases" />;
