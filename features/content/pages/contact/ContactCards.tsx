/*
 * Shows the ways to reach the company as a card of rows that can be pressed. The rows are built
 * once, when the module loads, from the shared contact details and the map address in the
 * settings. Pressing one passes its link to openUrlOrAlert, together with the title and lines to
 * use as a message.
 */
import { StyleSheet, View } from 'react-native';
import { COMPANY_CONTACT } from '@/core/companyContact';
import { mailtoUrl, telUrl } from '@/core/contactUrls';
import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import { settings } from '@/core/settings';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { IconTile } from '@/ui/IconTile';
import { type IconName, Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { RowsCard } from '@/ui/RowsCard';

const { addressLines, email, mapQuery, phoneDial, phoneDisplay } = COMPANY_CONTACT;

/**
 * One row: what it shows and what it opens.
 */
interface ContactCard {
  icon: IconName;
  title: string;
  /**
   * Each line is also its React key, so a card must not contain the same line twice.
   */
  lines: readonly string[];
  url: string;
}

/**
 * The map query is encoded so that spaces, commas or an ampersand in it stay within the one query
 * value. Titles must differ, because they are the keys of the rows.
 */
const CONTACT_CARDS: readonly ContactCard[] = [
  {
    icon: 'location-outline',
    title: 'Visit Us',
    lines: addressLines,
    url: `${settings.MAP_BASE_URL}/maps/search/?api=1&query=${encodeURIComponent(mapQuery)}`,
  },
  {
    icon: 'call-outline',
    title: 'Call Us',
    lines: [phoneDisplay, 'Mon – Fri: 9am – 6pm (UK time)'],
    url: telUrl(phoneDial),
  },
  { icon: 'mail', title: 'Email Us', lines: [email], url: mailtoUrl(email) },
];

/**
 * The label joins title and lines with commas, so a screen reader gets the row as one button.
 */
export const ContactCards = () => (
  <RowsCard>
    {CONTACT_CARDS.map(({ icon, title, lines, url }) => (
      <Pressable
        key={title}
        role="button"
        aria-label={`${title}: ${lines.join(', ')}`}
        onPress={() => openUrlOrAlert(url, { title, message: lines.join('\n') })}
        style={styles.row}
      >
        <IconTile icon={icon} />
        <View style={styles.texts}>
          <AppText kind="cardTitle" role="none">
            {title}
          </AppText>
          {lines.map((line) => (
            <AppText key={line}>{line}</AppText>
          ))}
        </View>
        <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} />
      </Pressable>
    ))}
  </RowsCard>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingVertical: 16 },
  texts: { flex: 1 },
});
