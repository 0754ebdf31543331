/*
 * Holds the border colour that the password field applies as its style.
 */
import { Colors } from '@/ui/colors';

export const authFieldStyle = { borderColor: Colors.borderSubtle };
