import { ComingScreen } from '@/navigation/ComingScreen';

export const AcceptInviteScreen = () => <ComingScreen title="Join the team" />;
