import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const AdminDealerKycScreen = () => <ComingScreen title="Dealer verification" />;
