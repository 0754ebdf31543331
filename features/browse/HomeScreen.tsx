import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const HomeScreen = () => <ComingScreen title="Home" />;
