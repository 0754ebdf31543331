import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const CompareScreen = () => <ComingScreen title="Compare vehicles" />;
