import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const AdminTransactionsScreen = () => <ComingScreen title="Transactions" />;
