/*
 * Puts the informational sections of the home page in a fixed order, from the link to the whole
 * marketplace down to the footer. Sections such as `SellingOptions` and `LatestPosts` get no
 * props, so nothing has to be passed through here.
 */
import { StyleSheet, View } from 'react-native';
import { openSearch } from '@/navigation/openSearch';
import { LinkButton } from '@/ui/LinkButton';
import { BuyingSteps } from './BuyingSteps';
import { FeaturedBusinesses } from './FeaturedBusinesses';
import { HomeFooter } from './HomeFooter';
import { HomeHeading } from './HomeHeading';
import { LatestPosts } from './LatestPosts';
import { navigateToPath } from './navigateToPath';
import { PartnerCard } from './PartnerCard';
import { SellingOptions } from './SellingOptions';

/**
 * The fragment adds no spacing, so the gaps between sections are up to the parent.
 */
export const WebsiteHomeInformation = () => (
  <>
    <LinkButton label="Explore the Full Car Marketplace" onPress={() => openSearch()} />
    <SellingOptions />
    <BuyingSteps />
    <PartnerCard />
    <View style={styles.posts}>
      <HomeHeading title="Automotive Insights & Market Updates" />
      <LatestPosts />
      <LinkButton label="View all automotive guides" onPress={() => navigateToPath('/blog')} />
    </View>
    <FeaturedBusinesses />
    <HomeFooter />
  </>
);

const styles = StyleSheet.create({ posts: { gap: 20 } });
