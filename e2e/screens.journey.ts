/*
 * Opens the app's tabs and main screens one after another, each as a sample account that has data
 * for it, and checks that none reports an error. The list of screens comes from the navigation's
 * own tables, so a new screen is covered without a change here, unless it needs parameters. Those
 * are looked up by `findParams` in the dev server's state. Screens are reached through the app's
 * `navigate` function instead of its buttons, and stay open until the window is widened at the
 * end.
 */
import { roomsOf } from '@/dev-server/chat/records';
import { guidesIn } from '@/dev-server/content/guides';
import type { DevServer } from '@/dev-server/devServer';
import { salesIn } from '@/dev-server/sales/records';
import { jobsIn } from '@/dev-server/services/records';
import { accountIdOf } from '@/dev-server/testClient';
import { warrantyOrdersIn } from '@/dev-server/warranties/records';
import { MAIN_ROUTES } from '@/navigation/mainRoutes';
import type { MainStackParamList } from '@/navigation/routeParams';
import { TAB_ITEMS } from '@/navigation/tabs/tabItems';
import { expect, test } from './test';

/** Returns the sample account that sees data on this screen. */
function userOf(screen: string) {
  // The prefix decides: `AdminAccountDetail` gives the admin, `ProviderJobDetail` the provider and
  // `WarrantyOrder` the buyer. A name that fits no pattern, such as `ChatScreen`, goes to the
  // dealer.
  if (screen.startsWith('Admin')) return 'admin';
  if (/^(Partner|Provider)/.test(screen)) return 'provider';
  return /^(BuyerDelivery|Customer|Warranty)/.test(screen) ? 'buyer' : 'dealer';
}

/**
 * The keys are screen names. A record has to belong to the account that `userOf` picks for that
 * screen, so the two functions must be changed together.
 */
function findParams(devServer: DevServer): Partial<MainStackParamList> {
  const { state } = devServer;
  const idOf = (name: string) => accountIdOf(devServer, `${name}@velostra.test`);
  // Returns the id of the first match in the map's order, or an empty string if nothing matches.
  const findId = <T extends { id: string }>(records: Map<string, T>, isWanted: (record: T) => boolean) =>
    [...records.values()].find(isWanted)?.id ?? '';
  return {
    AdminAccountDetail: { userId: idOf('seller') },
    BlogArticle: { slug: guidesIn(state)[0]?.slug },
    ChatScreen: { threadId: roomsOf(state, idOf('dealer'))[0]?.id ?? '' },
    CreateServiceJob: { serviceType: 'DELIVERY' },
    CustomerServiceJobDetail: { jobId: findId(jobsIn(state), (job) => job.customerId === idOf('buyer')) },
    DealerPurchaseDetail: { saleId: findId(salesIn(state), (sale) => sale.buyerId === idOf('dealer')) },
    ProviderJobDetail: { jobId: findId(jobsIn(state), (job) => job.providerId === idOf('provider')) },
    SellerAllListings: { sellerId: idOf('seller') },
    SellerProfile: { sellerId: idOf('seller') },
    WarrantyOrder: { id: findId(warrantyOrdersIn(state), (order) => order.ownerId === idOf('buyer')) },
  };
}

// These need a vehicle or an auction. Other journeys open a vehicle's page and an auction's page.
const skipped = ['VehicleDeepLink', 'VehicleDetail', 'AuctionDeepLink', 'LiveAuctionDetailed'];
const screens = [...Object.keys(TAB_ITEMS), ...Object.keys(MAIN_ROUTES)].filter(
  (name) => !skipped.includes(name),
);

// Recording a trace would make this journey much slower. The errors name the screen.
test.use({ trace: 'off' });

test('no screen causes an error, in a narrow or a wide window', async ({ open, devServer }) => {
  // The wider type allows a lookup by any screen name; a screen without an entry is opened with
  // undefined parameters.
  const params: Record<string, object | undefined> = findParams(devServer);
  for (const as of ['dealer', 'buyer', 'provider', 'admin'] as const) {
    const visitor = await open({ as });
    const { page, errors } = visitor;
    // The account menu shows that the app has started and signed in, which has to come before the
    // first call of `navigate`.
    await expect(visitor.control('Account menu')).toBeVisible();
    for (const screen of screens.filter((name) => userOf(name) === as)) {
      // A tab is nested in the `Tabs` screen and is passed as its parameter, while other screens
      // are opened directly with their own parameters.
      await page.evaluate(
        ([name, params]) => window.velostra.navigate(name, params),
        screen in TAB_ITEMS ? (['Tabs', { screen }] as const) : ([screen, params[screen]] as const),
      );
      // Screens opened earlier are still in the page, so hidden loading indicators must not count.
      await expect(page.getByLabel('Loading').filter({ visible: true })).toHaveCount(0);
      // `splice(0)` empties the visitor's own list, so an error is blamed on the screen just
      // opened and not again on the next. The soft check lets the loop go on to the remaining
      // screens.
      expect.soft(errors.splice(0), screen).toEqual([]);
    }
    // All screens are still open, so each adapts to the new size.
    await page.setViewportSize({ width: 1280, height: 844 });
    // Gives the page time to finish the work that the resize causes before the next account's turn
    // or the end of the test.
    await page.evaluate(() => new Promise((done) => requestIdleCallback(done)));
  }
});
