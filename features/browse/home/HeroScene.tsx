import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { firstHeroImages } from '@/assets/images/firstHeroImages';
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

/** A vehicle takes so long to drive off, and as long to arrive. */
const LEG = 2000;

interface HeroSceneProps {
  /** The pictures of all vehicles. While this is undefined, the first vehicle stands still. */
  all: typeof homeHeroImages | undefined;
  isWide: boolean;
  isMoving: boolean;
}

/** A street on which one vehicle after the other passes. */
export function HeroScene({ all, isWide, isMoving: mayMove }: HeroSceneProps) {
  const pictures: Partial<typeof homeHeroImages> = all ?? firstHeroImages;
  const isMoving = mayMove && all !== undefined;
  // Even while a vehicle leaves, odd while the next one arrives.
  const [leg, setLeg] = useState(0);
  useEffect(() => {
    if (!isMoving) return;
    const timer = setInterval(() => setLeg((now) => now + 1), LEG);
    return () => {
      clearInterval(timer);
      setLeg((now) => now + (now % 2));
    };
  }, [isMoving]);

  const isLeaving = leg % 2 === 0;
  const shown = Math.ceil(leg / 2);
  const vehicleAt = (index: number) => vehicles[index % vehicles.length] as (typeof vehicles)[number];
  // The next one is there before it is seen.
  const drawn = isMoving && isLeaving ? [shown, shown + 1] : [shown];
  return (
    <>
      <Image
        source={{ uri: pictures[isWide ? 'scene-desktop' : 'scene-mobile'] }}
        tintColor={homeColors.street}
        contentFit="fill"
        style={StyleSheet.absoluteFill}
      />
      <View style={isWide ? styles.wideLane : styles.lane}>
        {drawn.map((index) => (
          <AnimatedView
            key={vehicleAt(index)}
            style={[
              StyleSheet.absoluteFill,
              index !== shown ? styles.waiting : isMoving ? (isLeaving ? leaving : arriving) : null,
            ]}
          >
            <Image
              source={{ uri: pictures[vehicleAt(index)] }}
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

// By rule instead of by a shared value: the movement costs the app's script nothing.
const drive = {
  animationDuration: LEG,
  animationTimingFunction: 'linear',
  animationFillMode: 'forwards',
} as const;
// Fades are short: the street shows through the vehicle meanwhile.
const leaving = {
  ...drive,
  animationName: {
    from: { opacity: 1, transform: [{ translateX: '0%' }] },
    '80%': { opacity: 1, transform: [{ translateX: '-3.2%' }] },
    to: { opacity: 0, transform: [{ translateX: '-4%' }] },
  },
} as const;
const arriving = {
  ...drive,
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
