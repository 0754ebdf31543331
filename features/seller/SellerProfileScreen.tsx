import { ComingScreen } from '@/navigation/ComingScreen';

export const SellerProfileScreen = () => <ComingScreen title="Seller" />;
