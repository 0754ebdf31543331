import { Colors } from '@/ui/colors';

/** A less prominent border than that of other fields. */
export const authFieldStyle = { borderColor: Colors.borderSubtle };
