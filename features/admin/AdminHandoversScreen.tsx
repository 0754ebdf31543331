import { ComingScreen } from '@/navigation/ComingScreen';

export const AdminHandoversScreen = () => <ComingScreen title="Handovers and payouts" />;
