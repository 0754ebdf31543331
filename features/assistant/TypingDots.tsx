/*
 * Gives the shared waving dots their timing and rest opacity.
 */
import { WavingDots } from '@/ui/WavingDots';

export const TypingDots = () => <WavingDots loop={1200} step={150} rise={300} restOpacity={0} />;
