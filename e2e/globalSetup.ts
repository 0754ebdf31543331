import { findOrInstallBrowser } from '@/scripts/lib/browser';
import { buildForWeb } from '@/scripts/lib/buildForWeb';
import { serveFolder } from '@/scripts/lib/staticServer';

/** Builds and serves the app, and installs a browser if there is none, once for all workers. */
export default async () => {
  process.env.BROWSER_LAUNCH_OPTIONS = JSON.stringify(await findOrInstallBrowser());
  const app = await serveFolder(await buildForWeb());
  process.env.APP_ORIGIN = app.origin;
  return () => app.close();
};
