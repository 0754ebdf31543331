/*
 * Opens a car from an outside link as a guest, looks at its photos and damage, and signs in on the
 * way to messaging the seller.
 */
import { expect, test } from './test';

test('a link from outside opens the car with its damage, and a sign-in on the way leads back to it', async ({
  devServer,
  open,
}) => {
  const response = await fetch(`${devServer.origin}/listings?listingType=CLASSIFIED&search=L200`);
  const [{ id, slug }] = (await response.json()).data;
  const guest = await open({ path: `/buy-cars/${slug}` });
  // The link names the car by its slug, and the app replaces that with the id.
  await expect(guest.page).toHaveURL(`/buy-cars/${id}`);
  await guest.press('Show photo 3');
  await guest.sees('3 / 10');
  await guest.text('CONDITION & DAMAGE').scrollIntoViewIfNeeded();
  await expect(guest.control(/^Damage 1,/)).toBeVisible();

  await guest.page.reload();
  // The reload puts the gallery back from photo 3 to photo 1.
  await guest.sees('1 / 10');
  await guest.press('Message seller');
  await guest.fill('EMAIL', 'buyer@velostra.test');
  await guest.fill('PASSWORD', 'velostra');
  await guest.press('SIGN IN');
  await expect(guest.page).toHaveURL(`/buy-cars/${id}`);
  await guest.press('Go back');
  await expect(guest.page).toHaveURL('/');
});
