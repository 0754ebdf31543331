import { StyleSheet } from 'react-native';
import { Colors } from '@/ui/colors';
import { FontFamily, Type } from '@/ui/tokens';
import { DASHBOARD_MARGIN } from './dashboardItems';

/** What the parts of all dashboards have in common. */
export const dashboardStyles = StyleSheet.create({
  section: { gap: 16, paddingHorizontal: DASHBOARD_MARGIN },
  title: { color: Colors.textPrimary, fontFamily: FontFamily.extraBold, fontSize: Type.h2 },
  heading: { color: Colors.textPrimary, fontFamily: FontFamily.bold, fontSize: Type.h5 },
  capitals: { textTransform: 'uppercase' },
  hint: { color: Colors.textMuted, fontFamily: FontFamily.regular, fontSize: Type.body, lineHeight: 20 },
  text: { color: Colors.textPrimary, fontFamily: FontFamily.regular, fontSize: Type.body, lineHeight: 20 },
});
