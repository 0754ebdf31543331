import { ComingScreen } from '@/navigation/ComingScreen';

export const ProviderLeadDetailScreen = () => <ComingScreen title="Lead" />;
