import type { Browser } from '@playwright/test';
import { type SampleEmail, samplePassword } from '@/dev-server/accounts/sample';
import type { DevServer } from '@/dev-server/devServer';
import { notificationsOf } from '@/dev-server/notifications/records';
import { Visitor } from './visitor';

type SampleName = SampleEmail extends `${infer Name}@${string}` ? Name : never;

export type OpenAppOptions = {
  /** Signs in as a sample account; without it, the user is a guest. */
  as?: SampleName;
  /** Shows the introduction, as on the first visit. */
  firstTime?: boolean;
  /** Lets the guided tour and notifications about unsold vehicles open by themselves. */
  withTour?: boolean;
  path?: string;
  theme?: 'light' | 'dark' | 'system';
  size?: { width: number; height: number };
  /** Device pixels for each CSS pixel. */
  pixelRatio?: number;
};

/** Signs in, and returns the session in the two parts that the app stores separately. */
async function signIn(devServer: DevServer, name: SampleName) {
  const response = await fetch(`${devServer.origin}/hosted/auth/v1/token?grant_type=password`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', apikey: 'local-public-key' },
    body: JSON.stringify({ email: `${name}@velostra.test`, password: samplePassword }),
  });
  if (!response.ok) throw new Error(`${name} could not sign in: ${response.status} ${await response.text()}`);
  const { access_token, refresh_token, ...rest } = await response.json();
  return {
    userId: rest.user.id,
    tokens: JSON.stringify({ access_token, refresh_token }),
    rest: JSON.stringify(rest),
  };
}

/** Marks notifications about unsold vehicles as read. The app would show them in a dialog over the dealer dashboard. */
function markUnsoldNotificationsRead({ state }: DevServer, userId: string): void {
  for (const notification of notificationsOf(state, userId)) {
    if (notification.type === 'AUCTION_ENDED_NO_SALE') notification.isRead = true;
  }
}

/** Opens the app at `appOrigin` in a new browser context that uses the given dev server. */
export async function openApp(
  browser: Browser,
  appOrigin: string,
  devServer: DevServer,
  {
    as,
    firstTime,
    withTour,
    path = '/',
    theme,
    size = { width: 390, height: 844 },
    pixelRatio = 1,
  }: OpenAppOptions = {},
): Promise<Visitor> {
  const session = as && (await signIn(devServer, as));
  if (session && !withTour) markUnsoldNotificationsRead(devServer, session.userId);
  const context = await browser.newContext({
    viewport: size,
    deviceScaleFactor: pixelRatio,
    hasTouch: true,
    isMobile: size.width < 600,
    locale: 'en-GB',
    timezoneId: 'Europe/London',
  });
  // tsx adds calls of this helper to the functions that `page.evaluate` runs.
  await context.addInitScript('globalThis.__name = (value) => value');
  await context.addInitScript(
    ({ origin, firstTime, withTour, theme, session }) => {
      // Sandboxed frames, such as the 3D model, have no storage.
      if (window.origin === 'null') return;
      localStorage.setItem('velostra.marketplace', origin);
      // Only once in each tab, because a reload must keep what the user has changed.
      if (sessionStorage.getItem('velostra.opened')) return;
      sessionStorage.setItem('velostra.opened', 'yes');
      if (!firstTime) localStorage.setItem('vlo_intro_seen', '1');
      if (theme) localStorage.setItem('velostra.theme', theme);
      if (!session) return;
      if (!withTour) localStorage.setItem(`velostra:native-guided-tour:v3:${session.userId}`, 'skipped');
      sessionStorage.setItem('sb-localhost-auth-token', session.tokens);
      sessionStorage.setItem('sb-localhost-auth-token.details', session.rest);
    },
    {
      origin: devServer.origin,
      firstTime,
      withTour,
      theme,
      session,
    },
  );
  const visitor = new Visitor(as ?? 'guest', await context.newPage(), context);
  // Allow a minute: if the app comes from `npm start`, Metro may have to build the bundle first.
  await visitor.page.goto(new URL(path, appOrigin).href, { timeout: 60_000 });
  return visitor;
}
