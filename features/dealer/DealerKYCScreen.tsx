import { ComingScreen } from '@/navigation/ComingScreen';

export const DealerKYCScreen = () => <ComingScreen title="Business verification" />;
