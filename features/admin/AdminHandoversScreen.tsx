import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const AdminHandoversScreen = () => <ComingScreen title="Handovers and payouts" />;
