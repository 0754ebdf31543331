/*
 * Reports the page's full URL during the call itself, then after each change of its hash.
 */
import type * as phone from './incomingLinks';

export const watchLinks: typeof phone.watchLinks = (listener) => {
  const report = () => listener(location.href);
  report();
  window.addEventListener('hashchange', report);
  return () => window.removeEventListener('hashchange', report);
};

/**
 * `replaceState` fires no `hashchange`, so no listener is called.
 */
export const removeLinkFromHistory: typeof phone.removeLinkFromHistory = () =>
  history.replaceState(history.state, '', '/');
