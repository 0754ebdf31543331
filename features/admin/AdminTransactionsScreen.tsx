import { ComingScreen } from '@/navigation/ComingScreen';

export const AdminTransactionsScreen = () => <ComingScreen title="Transactions" />;
