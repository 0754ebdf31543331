/*
 * Describes the slides of the intro and lists them in order. `IntroSlideView` draws a slide's
 * image and texts, but not its `id` or `buttonLabel`.
 */
import type { ImageSourcePropType } from 'react-native';

export interface IntroSlide {
  id: string;
  eyebrow: string;
  /**
   * The first line of the headline. The view puts the line break between the two parts, so neither
   * needs one of its own.
   */
  headlineLight: string;
  /** The second line of the headline, in the accent colour. */
  headlineRed: string;
  description: string;
  buttonLabel: string;
  image: ImageSourcePropType;
}

/**
 * A slide's place in this array, not its `id`, is what has to match the `index` used for the
 * scroll animations. Each `require` needs a literal path, because the bundler resolves images at
 * build time and cannot follow a computed one.
 */
export const INTRO_SLIDES: IntroSlide[] = [
  {
    id: '1',
    eyebrow: 'WELCOME TO VELOSTRA',
    headlineLight: 'Sell your car',
    headlineRed: 'your way.',
    description:
      'Choose a FREE dealer auction or list your car for £1 retail. Successful auction sale with an approved handover? Get a £100 seller reward.',
    buttonLabel: 'GET STARTED',
    image: require('@/assets/images/onboarding_car1.webp'),
  },
  {
    id: '2',
    eyebrow: 'QUILLO AI',
    headlineLight: 'Find your next car',
    headlineRed: 'with Quillo.',
    description:
      'Browse used cars by make, model and budget. Ask Quillo AI to help find listings that match what you are looking for.',
    buttonLabel: 'NEXT',
    image: require('@/assets/images/onboarding_car2.webp'),
  },
  {
    id: '3',
    eyebrow: 'VERIFIED TRADE AUCTIONS',
    headlineLight: 'Browse cars.',
    headlineRed: 'Dealers can bid.',
    description:
      'Everyone can browse. Only verified motor traders can bid in auctions. Winning dealer fee: £125. Retail buyers pay no platform fee.',
    buttonLabel: 'START BROWSING',
    image: require('@/assets/images/onboarding_car3.webp'),
  },
];
