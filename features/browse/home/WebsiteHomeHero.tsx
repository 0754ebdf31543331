/*
 * Renders the top of the home page: title, vehicle scene, selling buttons and a button that pauses
 * the animation. `getHeroLayout` turns the window width into sizes and chooses between a single
 * column and a wide stage, where the scene fills the stage and the text takes 46% of the width.
 * The pictures arrive in two steps: `firstImages` comes from the parent, and the full set replaces
 * it after startup. Only the full set can move.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import type { firstHeroImages } from '@/assets/images/firstHeroImages';
import { useDeferredImport } from '@/core/loading/useDeferredImport';
import { useAppActive } from '@/core/useAppActive';
import { runAfterStartup } from '@/platform/runAfterStartup';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { LinkButton } from '@/ui/LinkButton';
import { FontFamily, Radius } from '@/ui/tokens';
import { useReduceMotionPreference } from '@/ui/useReduceMotionPreference';
import { HeroScene } from './HeroScene';
import { getHeroLayout } from './heroLayout';
import { homeColors } from './homeColors';

/**
 * `runAfterStartup` serves as the promise's executor, so it receives `resolve` as its callback.
 * The import starts only after that callback has been called.
 */
const loadAllImages = () =>
  new Promise<void>(runAfterStartup).then(() => import('@/assets/images/homeHeroImages'));

interface WebsiteHomeHeroProps {
  /** The vehicles only move while this is `true`. */
  visible?: boolean;
  /** `undefined` until they have loaded, or if they can't be loaded. */
  firstImages: typeof firstHeroImages | undefined;
}

/**
 * In the wide layout the scene is positioned absolutely and adds no height, so the stage needs
 * `minHeight`. At a width of 1024 points that is 1024 × 507 / 1103 ≈ 470.7, with a padding of
 * 35.84.
 */
export function WebsiteHomeHero({ visible = true, firstImages }: WebsiteHomeHeroProps) {
  const navigation = useNavigation();
  const { width } = useWindowDimensions();
  const isFocused = useIsFocused();
  const isAppActive = useAppActive();
  const isReduced = useReduceMotionPreference();
  // Holds only the user's choice. Leaving the screen stops the motion through `isMoving` and
  // doesn't change this value, so a paused scene is still paused on return while the hero stays
  // mounted.
  const [isPaused, setPaused] = useState(false);
  // Still undefined while the pictures load or if they can't be loaded. The hero then keeps its
  // first picture and shows no pause button.
  const allImages = useDeferredImport(loadAllImages, false)?.homeHeroImages;
  // If both are undefined, `HeroScene` isn't rendered, but its box is. In the narrow layout, the
  // box keeps its height, so the buttons below don't jump when the pictures arrive.
  const images = allImages ?? firstImages;
  // A single false condition stops the motion. With reduced motion the pause button is hidden too,
  // because it would have no effect.
  const isMoving = allImages !== undefined && visible && isFocused && isAppActive && !isPaused && !isReduced;
  // Line heights and letter spacing are derived from the font sizes, so they scale together. At
  // 400 points, `title` is 47.2, which gives a line height of about 46.7 and a letter spacing of
  // about -2.6. `lead` is null in the narrow layout, which leaves out that paragraph.
  const { isWide, stage, sceneHeight, title, subtitle, lead } = getHeroLayout(width);
  const column = isWide ? styles.wideColumn : styles.column;

  return (
    <View
      style={[styles.stage, { width: stage }, isWide && { minHeight: sceneHeight, padding: stage * 0.035 }]}
    >
      <View style={column}>
        <AppText
          kind="pageTitle"
          // The title's font size is at least 40 points, so it's readable without the system's font scaling.
          maxFontSizeMultiplier={1}
          style={[styles.title, { fontSize: title, lineHeight: title * 0.99, letterSpacing: title * -0.055 }]}
        >
          Your car.{'\n'}
          <Text style={styles.red}>Your choice.</Text>
        </AppText>
        <AppText
          maxFontSizeMultiplier={1.4}
          style={[
            styles.subtitle,
            {
              marginTop: subtitle * 0.4,
              fontSize: subtitle,
              lineHeight: subtitle * 1.2,
              letterSpacing: subtitle * -0.04,
            },
          ]}
        >
          Auction FREE. Retail for £1.
        </AppText>
        {lead ? (
          <AppText style={[styles.lead, { fontSize: lead, lineHeight: lead * 1.4 }]}>
            Advertise for £1 until sold, or choose a free dealer auction.
          </AppText>
        ) : null}
      </View>
      <View aria-hidden style={[styles.scene, isWide ? StyleSheet.absoluteFill : { height: sceneHeight }]}>
        {images ? <HeroScene images={images} isWide={isWide} isMoving={isMoving} /> : null}
      </View>
      <View style={[column, styles.actions, isWide && styles.wideActions]}>
        <Button
          label="List my car for £1"
          onPress={() => navigation.navigate('SellCarFlow', { listingType: 'CLASSIFIED' })}
          style={[styles.button, styles.filled]}
          textStyle={styles.buttonLabel}
        />
        <Button
          variant="outline"
          label="Sell by auction FREE"
          onPress={() => navigation.navigate('SellCarFlow', { listingType: 'AUCTION' })}
          style={[styles.button, styles.outlined]}
          textStyle={[styles.buttonLabel, { color: homeColors.ink }]}
        />
        <View style={styles.link}>
          <LinkButton label="Get a valuation" onPress={() => navigation.navigate('SellLanding')} />
        </View>
      </View>
      {isReduced || !allImages ? null : (
        <IconButton
          accessibilityLabel={isPaused ? 'Play vehicle animation' : 'Pause vehicle animation'}
          onPress={() => setPaused(!isPaused)}
          icon={<Ionicons name={isPaused ? 'play' : 'pause'} size={14} color={homeColors.ink} />}
          style={styles.motion}
        />
      )}
    </View>
  );
}

/**
 * `link` keeps 44 points free on the right, because `motion` is placed absolutely in the bottom
 * right corner and could otherwise cover the link. Both selling buttons have the same border
 * width, so the filled one isn't smaller than the outlined one.
 */
const styles = StyleSheet.create({
  stage: { alignSelf: 'center' },
  column: { paddingHorizontal: 20 },
  wideColumn: { width: '46%' },
  title: { paddingTop: 24, color: homeColors.ink },
  red: { color: homeColors.red },
  subtitle: { fontFamily: FontFamily.extraBold, color: homeColors.ink },
  lead: { marginTop: 12, color: homeColors.ink },
  scene: { pointerEvents: 'none' },
  actions: { gap: 12, paddingBottom: 20 },
  wideActions: { paddingTop: 24 },
  button: { borderWidth: 2 },
  filled: { borderColor: homeColors.brand, backgroundColor: homeColors.brand },
  outlined: { borderColor: homeColors.ink, backgroundColor: homeColors.ground },
  buttonLabel: { fontFamily: FontFamily.bold, fontSize: 18, lineHeight: 24 },
  link: { paddingRight: 44 },
  motion: {
    position: 'absolute',
    right: 10,
    bottom: 20,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    borderRadius: Radius.pill,
    backgroundColor: homeColors.ground,
  },
});
