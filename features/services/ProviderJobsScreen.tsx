import { ComingScreen } from '@/navigation/ComingScreen';

export const ProviderJobsScreen = () => <ComingScreen title="Jobs" />;
