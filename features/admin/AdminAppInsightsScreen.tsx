import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const AdminAppInsightsScreen = () => <ComingScreen title="App insights" />;
