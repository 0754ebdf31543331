import { StyleSheet, View } from 'react-native';
import { COMPANY_CONTACT } from '@/core/companyContact';
import { mailAddress, phoneAddress } from '@/core/contactAddresses';
import { openOrTell } from '@/core/openOrTell';
import { settings } from '@/core/settings';
import { Colors } from '@/ui/colors';
import { IconTile } from '@/ui/IconTile';
import { type IconName, Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { RowsCard } from '@/ui/RowsCard';
import { Words } from '@/ui/Words';

const { addressLines, email, mapQuery, phoneDial, phoneDisplay } = COMPANY_CONTACT;

interface ContactCard {
  icon: IconName;
  title: string;
  lines: readonly string[];
  address: string;
}

const CONTACT_CARDS: readonly ContactCard[] = [
  {
    icon: 'location-outline',
    title: 'Visit Us',
    lines: addressLines,
    address: `${settings.MAP_BASE_URL}/maps/search/?api=1&query=${encodeURIComponent(mapQuery)}`,
  },
  {
    icon: 'call-outline',
    title: 'Call Us',
    lines: [phoneDisplay, 'Mon – Fri: 9am – 6pm (UK time)'],
    address: phoneAddress(phoneDial),
  },
  { icon: 'mail', title: 'Email Us', lines: [email], address: mailAddress(email) },
];

/** The ways to the company that need no form. */
export const ContactCards = () => (
  <RowsCard>
    {CONTACT_CARDS.map(({ icon, title, lines, address }) => (
      <Pressable
        key={title}
        role="button"
        aria-label={`${title}: ${lines.join(', ')}`}
        onPress={() => openOrTell(address, { title, message: lines.join('\n') })}
        style={styles.way}
      >
        <IconTile icon={icon} />
        <View style={styles.texts}>
          <Words kind="cardTitle" role="none">
            {title}
          </Words>
          {lines.map((line) => (
            <Words key={line}>{line}</Words>
          ))}
        </View>
        <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} />
      </Pressable>
    ))}
  </RowsCard>
);

const styles = StyleSheet.create({
  way: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingVertical: 16 },
  texts: { flex: 1 },
});
