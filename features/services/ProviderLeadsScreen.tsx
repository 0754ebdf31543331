import { ComingScreen } from '@/navigation/ComingScreen';

export const ProviderLeadsScreen = () => <ComingScreen title="Leads" />;
