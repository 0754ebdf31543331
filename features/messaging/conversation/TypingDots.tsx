import { WavingDots } from '@/ui/WavingDots';

/** Somebody is writing. */
export const TypingDots = () => <WavingDots loop={920} step={140} rise={320} restOpacity={0.35} />;
