import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const WarrantyOrdersScreen = () => <ComingScreen title="Warranty orders" />;
