/*
 * Shows what a seller tells about themselves: a description, the month they joined, a business
 * address and a link to their website. Each row depends on its own value, so gaps in the data
 * leave no empty rows. The plain rows share one small component, while the website row is a link
 * that opens outside the page.
 */
import { StyleSheet, View } from 'react-native';
import { addHttps } from '@/core/contactUrls';
import type { ListingSeller } from '@/data/listings/carListing';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { displayDate } from '@/features/vehicle/shared/facts/displayDate';
import { openUrl } from '@/platform/openUrl';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { limitLines } from '@/ui/limitLines';
import { Pressable } from '@/ui/Pressable';

export function SellerDetails({ seller }: { seller: ListingSeller }) {
  const { description, website, memberSince, businessAddress } = seller;
  // An address doesn't bring up the block by itself. It is shown only next to a description,
  // website or joining date.
  if (!description && !website && !memberSince) return null;
  // The joining date is cut to its first seven characters, so 2021-03-15 becomes 2021-03 and the
  // day is not shown. The website is displayed without its http or https prefix, but the link is
  // built from the full value. A failure to open it is ignored, and the user stays on this page.
  return (
    <View style={styles.details}>
      {description ? (
        <ListingText kind="note" numberOfLines={limitLines(5)} style={styles.description}>
          {description}
        </ListingText>
      ) : null}
      {memberSince ? (
        <Fact icon="calendar-outline" text={`Member since ${displayDate(memberSince.slice(0, 7))}`} />
      ) : null}
      {businessAddress ? <Fact icon="business-outline" text={businessAddress} /> : null}
      {website ? (
        <Pressable
          role="link"
          aria-label={`Website: ${website}`}
          onPress={() => openUrl(addHttps(website)).catch(() => {})}
          style={styles.website}
        >
          <Ionicons name="globe-outline" size={16} color={Colors.textMuted} />
          <AppText kind="rowTitle" numberOfLines={limitLines(1)} style={styles.address}>
            {website.replace(/^https?:\/\//i, '')}
          </AppText>
          <Ionicons name="open-outline" size={16} color={Colors.textMuted} />
        </Pressable>
      ) : null}
    </View>
  );
}

/**
 * The text may shrink, so a long address wraps beside its icon and doesn't push past the edge of
 * the card.
 */
const Fact = ({ icon, text }: { icon: IconName; text: string }) => (
  <View style={styles.fact}>
    <Ionicons name={icon} size={16} color={Colors.textMuted} />
    <ListingText kind="fact" style={styles.address}>
      {text}
    </ListingText>
  </View>
);

const styles = StyleSheet.create({
  details: { gap: 8, paddingVertical: 12 },
  description: { color: Colors.textSecondary },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  website: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  address: { flexShrink: 1 },
});
