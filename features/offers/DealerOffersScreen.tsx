import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const DealerOffersScreen = () => <ComingScreen title="Offers received" />;
