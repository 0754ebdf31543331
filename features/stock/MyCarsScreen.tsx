import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const MyCarsScreen = () => <ComingScreen title="My cars" />;
