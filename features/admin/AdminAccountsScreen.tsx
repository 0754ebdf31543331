import { ComingScreen } from '@/navigation/ComingScreen';

export const AdminAccountsScreen = () => <ComingScreen title="Accounts" />;
