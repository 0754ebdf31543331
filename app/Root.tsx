import { useEffect, useState } from 'react';
import { initThemeFromPreference } from '@/core/themePreference';

let isThemeReady = false;
const themeReady = initThemeFromPreference().finally(() => {
  isThemeReady = true;
});

/**
 * Renders nothing until the palette is applied. Only then is the app's own module read, and with it every screen:
 * their style tables are built from the palette as they load.
 */
export function Root() {
  const [isReady, setReady] = useState(isThemeReady);
  useEffect(() => {
    let isMounted = true;
    const show = () => isMounted && setReady(true);
    themeReady.then(show, show);
    return () => {
      isMounted = false;
    };
  }, []);

  if (!isReady) return null;
  const { App } = require('./App') as typeof import('./App');
  return <App />;
}
