import type { Journey } from './journey';

/**
 * A link from outside leads to the car with its 3D model, a sign-in on the way leads back to it, and "back" leads to the
 * tabs.
 */
export default async ({ marketplace, open }: Journey) => {
  const reply = await fetch(`${marketplace.origin}/listings?listingType=CLASSIFIED&search=L200`);
  const [{ id, slug }] = (await reply.json()).data;
  const guest = await open({ path: `/buy-cars/${slug}` });
  const isAt = (path: string) => guest.page.waitForURL(({ pathname }) => pathname === path);
  await isAt(`/buy-cars/${id}`);
  await guest.press('Show photo 3');
  await guest.sees('3 / 10');
  await guest.text('CONDITION & DAMAGE').scrollIntoViewIfNeeded();
  await guest.control(/^Damage 1,/).waitFor();

  await guest.page.reload();
  await guest.sees('1 / 10');
  await guest.press('Message seller');
  await guest.fill('EMAIL', 'buyer@velostra.test');
  await guest.fill('PASSWORD', 'velostra');
  await guest.press('SIGN IN');
  await isAt(`/buy-cars/${id}`);
  await guest.press('Go back');
  await isAt('/');
};
