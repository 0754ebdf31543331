import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const PaymentHistoryScreen = () => <ComingScreen title="Payment history" />;
