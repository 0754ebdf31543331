import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const DealerMyOffersScreen = () => <ComingScreen title="My offers" />;
