/*
 * Fixes the timing and resting opacity of `WavingDots` for typing.
 */
import { WavingDots } from '@/ui/WavingDots';

export const TypingDots = () => <WavingDots loop={920} step={140} rise={320} restOpacity={0.35} />;
