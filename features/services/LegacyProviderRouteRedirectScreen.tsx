import { ComingScreen } from '@/navigation/ComingScreen';

export const LegacyProviderRouteRedirectScreen = () => <ComingScreen title="Service setup" />;
