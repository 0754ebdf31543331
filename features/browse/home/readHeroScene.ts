import { afterStart } from '@/platform/afterStart';

/** Read on its own: the hero's words needn't wait for its pictures, and do without them where they don't come. */
export const heroScene = import('./HeroScene').catch(() => undefined);

/** Loads the vehicles that drive past. The first one, which is part of the scene, needn't wait for them. */
export const readPictures = () =>
  new Promise<void>((resolve) => void afterStart(resolve)).then(
    () => import('@/assets/images/homeHeroImages'),
  );
