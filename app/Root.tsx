import { useEffect, useState } from 'react';
import { initThemeFromPreference } from '@/core/themePreference';

let isThemeReady = false;
const themeReady = initThemeFromPreference().finally(() => {
  isThemeReady = true;
});

/** Imports the app after the theme has been applied, because style sheets copy their colours at import. */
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
