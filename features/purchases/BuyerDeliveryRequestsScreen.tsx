import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const BuyerDeliveryRequestsScreen = () => <ComingScreen title="Delivery requests" />;
