import type * as phone from './appearance';

export const getDeviceColorScheme: typeof phone.getDeviceColorScheme = () =>
  matchMedia('(prefers-color-scheme: dark)').matches ? 'dark' : 'light';

export const overrideColorScheme: typeof phone.overrideColorScheme = (scheme) => {
  document.documentElement.style.colorScheme = scheme ?? 'light dark';
};

export const setPageColours: typeof phone.setPageColours = (colours) => {
  const { style } = document.documentElement;
  style.setProperty('--velostra-surface', colours.surface);
  style.setProperty('--velostra-border', colours.border);
  style.setProperty('--velostra-text', colours.text);
  style.setProperty('--velostra-text-secondary', colours.textSecondary);
  style.setProperty('--velostra-accent', colours.accent);
  document.body.style.backgroundColor = colours.background;
};
