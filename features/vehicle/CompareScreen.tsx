import { ComingScreen } from '@/navigation/ComingScreen';

export const CompareScreen = () => <ComingScreen title="Compare vehicles" />;
