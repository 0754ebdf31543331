import { Colors } from '@/ui/colors';

/** The fields with which an account is opened have a quieter border than others. */
export const authFieldStyle = { borderColor: Colors.borderSubtle };
