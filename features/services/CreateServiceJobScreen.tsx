import { ComingScreen } from '@/navigation/ComingScreen';

export const CreateServiceJobScreen = () => <ComingScreen title="Request a service" />;
