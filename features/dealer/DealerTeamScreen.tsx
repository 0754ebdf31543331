import { ComingScreen } from '@/navigation/ComingScreen';

export const DealerTeamScreen = () => <ComingScreen title="Team" />;
