import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { homeHeroImages } from '@/assets/images/homeHeroImages';
import { AnimatedView } from '@/platform/AnimatedView';
import { homeColors } from './homeColors';

const vehicles = [
  'hatchback',
  'suv',
  'flying-car-concept',
  'campervan',
  'touring-caravan',
  'panel-van',
  'box-truck',
  'motorbike',
  'pickup',
  'flying-car-concept-2',
] as const;

/** How long a vehicle takes to leave or to arrive, in milliseconds. */
const PHASE_DURATION = 2000;

interface HeroSceneProps {
  /** At least a street and the first vehicle. Only move the vehicles when all pictures are there. */
  images: Partial<typeof homeHeroImages>;
  isWide: boolean;
  isMoving: boolean;
}

export function HeroScene({ images, isWide, isMoving }: HeroSceneProps) {
  // An even number while a vehicle stands or leaves, and an odd one while the next vehicle arrives.
  const [phase, setPhase] = useState(0);
  useEffect(() => {
    if (!isMoving) return;
    const timer = setInterval(() => setPhase((now) => now + 1), PHASE_DURATION);
    return () => {
      clearInterval(timer);
      setPhase((now) => now + (now % 2));
    };
  }, [isMoving]);

  const isLeaving = phase % 2 === 0;
  const currentIndex = Math.ceil(phase / 2);
  const getVehicle = (index: number) => vehicles[index % vehicles.length] as (typeof vehicles)[number];
  // Render the next vehicle before it becomes visible.
  const visibleIndexes = isMoving && isLeaving ? [currentIndex, currentIndex + 1] : [currentIndex];
  return (
    <>
      <Image
        loading="eager"
        source={{ uri: images[isWide ? 'scene-desktop' : 'scene-mobile'] }}
        tintColor={homeColors.street}
        contentFit="fill"
        style={StyleSheet.absoluteFill}
      />
      <View style={isWide ? styles.wideLane : styles.lane}>
        {visibleIndexes.map((index) => (
          <AnimatedView
            key={getVehicle(index)}
            style={[
              StyleSheet.absoluteFill,
              index !== currentIndex ? styles.waiting : isMoving ? (isLeaving ? leaving : arriving) : null,
            ]}
          >
            <Image
              loading="eager"
              source={{ uri: images[getVehicle(index)] }}
              contentFit="contain"
              contentPosition="bottom"
              style={styles.vehicle}
            />
          </AnimatedView>
        ))}
      </View>
    </>
  );
}

// CSS animations don't need the JavaScript thread.
const phaseAnimation = {
  animationDuration: PHASE_DURATION,
  animationTimingFunction: 'linear',
  animationFillMode: 'forwards',
} as const;
// The fades are short because the street is visible through a half-transparent vehicle.
const leaving = {
  ...phaseAnimation,
  animationName: {
    from: { opacity: 1, transform: [{ translateX: '0%' }] },
    '80%': { opacity: 1, transform: [{ translateX: '-3.2%' }] },
    to: { opacity: 0, transform: [{ translateX: '-4%' }] },
  },
} as const;
const arriving = {
  ...phaseAnimation,
  animationName: {
    from: { opacity: 0, transform: [{ translateX: '4%' }] },
    '25%': { opacity: 1, transform: [{ translateX: '3%' }] },
    to: { opacity: 1, transform: [{ translateX: '0%' }] },
  },
} as const;

const styles = StyleSheet.create({
  lane: { position: 'absolute', left: '6.1%', top: '31.9%', width: '87%', height: '59.44%' },
  wideLane: { position: 'absolute', left: '44.5%', top: '33.48%', width: '50%', height: '61.07%' },
  waiting: { opacity: 0 },
  vehicle: { flex: 1 },
});
