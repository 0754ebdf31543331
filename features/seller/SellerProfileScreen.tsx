import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const SellerProfileScreen = () => <ComingScreen title="Seller" />;
