import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const DealerPurchasesScreen = () => <ComingScreen title="Purchases" />;
