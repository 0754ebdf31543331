import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const AdminAccountsScreen = () => <ComingScreen title="Accounts" />;
