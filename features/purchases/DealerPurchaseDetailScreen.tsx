import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const DealerPurchaseDetailScreen = () => <ComingScreen title="Purchase" />;
