import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const DealerTeamScreen = () => <ComingScreen title="Team" />;
