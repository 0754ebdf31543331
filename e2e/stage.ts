import type { Browser } from 'playwright-core';
import { type SampleEmail, samplePassword } from '@/dev-server/accounts/sample';
import type { Marketplace } from '@/dev-server/marketplace';
import { notificationsOf } from '@/dev-server/notifications/records';
import { Visitor } from './visitor';

type SampleName = SampleEmail extends `${infer Name}@${string}` ? Name : never;

export type Opening = {
  /** Signs in as a sample account; without it the visitor is a guest. */
  as?: SampleName;
  /** Opens the app for the first time ever, with its introduction. */
  firstTime?: boolean;
  /** Lets the guided tour and a dealer's news open by themselves, as they do for a newcomer. */
  withTour?: boolean;
  path?: string;
  theme?: 'light' | 'dark' | 'system';
  size?: { width: number; height: number };
  /** Sharper pictures, for people to look at. */
  pixelRatio?: number;
};

/** The session that a sign-in gives, divided as the app keeps it: tokens until the tab closes, the rest for longer. */
async function signIn(marketplace: Marketplace, name: SampleName) {
  const answer = await fetch(`${marketplace.origin}/hosted/auth/v1/token?grant_type=password`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', apikey: 'local-public-key' },
    body: JSON.stringify({ email: `${name}@velostra.test`, password: samplePassword }),
  });
  if (!answer.ok) throw new Error(`${name} could not sign in: ${answer.status} ${await answer.text()}`);
  const { access_token, refresh_token, ...rest } = await answer.json();
  return {
    userId: rest.user.id,
    tokens: JSON.stringify({ access_token, refresh_token }),
    rest: JSON.stringify(rest),
  };
}

/** A vehicle that found no buyer is told of in a window over the first page. */
function readUnsoldNews({ world }: Marketplace, userId: string): void {
  for (const notification of notificationsOf(world, userId)) {
    if (notification.type === 'AUCTION_ENDED_NO_SALE') notification.isRead = true;
  }
}

/** Opens the app at `appOrigin` in a fresh browser context that talks to the given marketplace. */
export async function openApp(
  browser: Browser,
  appOrigin: string,
  marketplace: Marketplace,
  {
    as,
    firstTime,
    withTour,
    path = '/',
    theme,
    size = { width: 390, height: 844 },
    pixelRatio = 1,
  }: Opening = {},
): Promise<Visitor> {
  const session = as && (await signIn(marketplace, as));
  if (session && !withTour) readUnsoldNews(marketplace, session.userId);
  const context = await browser.newContext({
    viewport: size,
    deviceScaleFactor: pixelRatio,
    hasTouch: true,
    isMobile: size.width < 600,
    locale: 'en-GB',
    timezoneId: 'Europe/London',
  });
  context.setDefaultTimeout(40_000);
  await context.addInitScript(
    ({ origin, firstTime, withTour, theme, session }) => {
      // The app's own pages inside it, such as the 3D model, may keep nothing.
      if (window.origin === 'null') return;
      localStorage.setItem('velostra.marketplace', origin);
      // Only at the first page: what the person changes later must last through a reload.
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
      origin: marketplace.origin,
      firstTime,
      withTour,
      theme,
      session,
    },
  );
  const visitor = new Visitor(as ?? 'guest', await context.newPage(), context);
  // A bundler that runs for development makes the script only now.
  await visitor.page.goto(new URL(path, appOrigin).href, { timeout: 60_000 });
  return visitor;
}
