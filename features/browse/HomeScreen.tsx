import { ComingScreen } from '@/navigation/ComingScreen';

export const HomeScreen = () => <ComingScreen title="Home" />;
