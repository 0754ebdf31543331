import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const SaleCancellationsScreen = () => <ComingScreen title="Sale cancellations" />;
