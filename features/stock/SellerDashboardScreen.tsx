import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const SellerDashboardScreen = () => <ComingScreen title="Seller dashboard" />;
