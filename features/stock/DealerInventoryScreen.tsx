import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const DealerInventoryScreen = () => <ComingScreen title="Stock" />;
