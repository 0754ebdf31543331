import { ComingScreen } from '@/navigation/ComingScreen';

export const AdminDealerKycScreen = () => <ComingScreen title="Dealer verification" />;
