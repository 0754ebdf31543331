import { ComingScreen } from '@/navigation/ComingScreen';

export const DealerLeadsScreen = () => <ComingScreen title="Customers" />;
