/** Read on its own: the hero's words needn't wait for its pictures, and do without them where they don't come. */
export const heroScene = import('./HeroScene').catch(() => undefined);
