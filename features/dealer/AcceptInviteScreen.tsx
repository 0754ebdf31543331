import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const AcceptInviteScreen = () => <ComingScreen title="Join the team" />;
