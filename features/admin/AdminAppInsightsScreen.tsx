import { ComingScreen } from '@/navigation/ComingScreen';

export const AdminAppInsightsScreen = () => <ComingScreen title="App insights" />;
