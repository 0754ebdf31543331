import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const DealerLeadsScreen = () => <ComingScreen title="Customers" />;
