import { ComingScreen } from '@/navigation/ComingScreen';

export const AboutScreen = () => <ComingScreen title="About Velostra" />;
