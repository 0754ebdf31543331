import { runAfterStartup } from '@/platform/runAfterStartup';

/** Read on its own: the hero's words needn't wait for its pictures, and do without them where they don't come. */
export const heroScenePromise = import('./HeroScene').catch(() => undefined);

/** Loads the vehicles that drive past. The first one, which is part of the scene, needn't wait for them. */
export const loadHeroImages = () =>
  new Promise<void>((resolve) => void runAfterStartup(resolve)).then(
    () => import('@/assets/images/homeHeroImages'),
  );
