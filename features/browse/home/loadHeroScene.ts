import { runAfterStartup } from '@/platform/runAfterStartup';

/** Loads the scene separately, so that the hero's text doesn't wait for it. Resolves to `undefined` after an error. */
export const heroScenePromise = import('./HeroScene').catch(() => undefined);

/** Loads the pictures of all vehicles after startup. The scene itself contains the first one. */
export const loadHeroImages = () =>
  new Promise<void>((resolve) => void runAfterStartup(resolve)).then(
    () => import('@/assets/images/homeHeroImages'),
  );
