import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const DealerKYCScreen = () => <ComingScreen title="Business verification" />;
