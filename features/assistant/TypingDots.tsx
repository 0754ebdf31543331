import { WavingDots } from '@/ui/WavingDots';

/** The assistant is thinking. */
export const TypingDots = () => <WavingDots loop={1200} step={150} rise={300} restOpacity={0} />;
