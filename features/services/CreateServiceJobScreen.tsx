import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const CreateServiceJobScreen = () => <ComingScreen title="Request a service" />;
