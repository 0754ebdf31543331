/*
 * Renders the fixed part of the guides page: grouped links to seller guides, a card for Google's
 * source preferences, and shortcuts to other screens. The links come from `sellerGuideGroups`, and
 * their slugs go to `BlogArticle`, the same route that `GuideCard` uses. `PreferredSource` is the
 * one part with state, which it needs to report a link that failed to open.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { settings } from '@/core/settings';
import { openUrl } from '@/platform/openUrl';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Pressable } from '@/ui/Pressable';
import { Section } from '@/ui/Section';
import { TextLink } from '@/ui/TextLink';
import { sellerGuideGroups } from './sellerGuideGroups';

/** Only shown on the first page of the guides. */
export function SellerGuides() {
  const navigation = useNavigation();
  // Group titles and, within a group, slugs serve as React keys, so they have to stay distinct.
  // `Search` is a screen inside the `Tabs` navigator, which is why it is reached through `Tabs`
  // with a nested `screen`, while the two guides are named directly.
  return (
    <>
      <Section
        title="Practical guides for UK car sellers"
        text="Compare selling options, prepare your documents and understand how your car’s condition affects the sale."
      >
        {sellerGuideGroups.map(({ title, guides }) => (
          <Card key={title} padded style={styles.group}>
            <AppText kind="cardTitle">{title}</AppText>
            {guides.map(([slug, name]) => (
              <TextLink
                key={slug}
                label={name}
                onPress={() => navigation.navigate('BlogArticle', { slug })}
              />
            ))}
          </Card>
        ))}
      </Section>
      <PreferredSource />
      <Section eyebrow="Explore by goal" title="Find the right Velostra guide">
        <Goal
          title="Find used cars for sale"
          text="Search available retail cars from Velostra sellers."
          onPress={() => navigation.navigate('Tabs', { screen: 'Search' })}
        />
        <Goal
          title="Understand dealer car auctions"
          text="Learn how sellers list for free and verified traders bid."
          onPress={() => navigation.navigate('AuctionGuide')}
        />
        <Goal
          title="Compare used-car body types"
          text="Choose between hatchbacks, SUVs, estates and more."
          onPress={() => navigation.navigate('CarBodyGuide')}
        />
      </Section>
    </>
  );
}

/**
 * The whole card is the button. Its label is the bare title, so the arrow that is added to the
 * visible text is not part of the accessible name.
 */
const Goal = ({ title, text, onPress }: { title: string; text: string; onPress: () => void }) => (
  <Pressable role="button" aria-label={title} onPress={onPress}>
    <Card padded style={styles.group}>
      <AppText kind="cardTitle" role="none">{`${title} →`}</AppText>
      <AppText kind="note">{text}</AppText>
    </Card>
  </Pressable>
);

/**
 * A component of its own, so that a change of its message does not render the lists of links
 * again.
 */
function PreferredSource() {
  // The message under the button. It is set when opening fails and cleared on the next press.
  const [failure, setFailure] = useState('');

  function open() {
    // Clears the message of an earlier try first, so that it does not stay on screen when this one
    // succeeds.
    setFailure('');
    // The `catch` turns a rejected promise into the message and keeps it from becoming an
    // unhandled rejection. The button stays enabled, so the user can press it again.
    openUrl(settings.PREFERRED_SOURCES_URL).catch(() =>
      setFailure('Could not open Google source preferences. Please try again.'),
    );
  }

  return (
    <Card padded>
      <Section
        eyebrow="Follow our automotive insights"
        title="Add Velostra to your Google Preferred Sources"
        text="Choose Velostra to see more of our relevant articles in Google's Top Stories, when eligible."
      >
        <Button variant="outline" label="Open Google source preferences" onPress={open} />
        {failure ? <AppText kind="error">{failure}</AppText> : null}
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({ group: { gap: 4 } });
