/*
 * Takes two accounts that aren't ready to use the app, one with an incomplete profile and one
 * without a signed agreement, through the forms that stand before the tabs. In both tests, a
 * visible Home tab is the sign that the user got through.
 */
import { expect, test } from './test';

test('a user completes a profile with missing fields, mostly by keyboard', async ({ open }) => {
  const newcomer = await open({ as: 'incomplete' });
  await newcomer.sees('STEP 1 OF 2');
  await newcomer.fill('PHONE NUMBER', '07700 900123');
  await newcomer.fill('TOWN / CITY', 'Ripon');
  await newcomer.fill('UK POSTCODE', 'hg4 1qt');
  await newcomer.page.keyboard.press('Enter');
  await newcomer.press('Electric');
  await newcomer.control(/^I have read and agree/, 'checkbox').focus();
  await newcomer.page.keyboard.press('Space');
  // Relies on the focus order: one Tab from the checkbox must reach the button that saves the
  // acceptance. A new focusable element between them would receive the Enter instead.
  await newcomer.page.keyboard.press('Tab');
  await newcomer.page.keyboard.press('Enter');
  await newcomer.sees('Acceptance saved.');
  await newcomer.press('FINISH & GO');
  await expect(newcomer.control('Home', 'tab')).toBeVisible();
  // A completion kept only in the page's memory would be lost here, and the form would come back.
  await newcomer.page.reload();
  await expect(newcomer.control('Home', 'tab')).toBeVisible();
});

test('a service provider signs the partner agreement before anything else', async ({ open }) => {
  const provider = await open({ as: 'unsigned' });
  await provider.sees('Sign electronically for your business');
  await provider.press('Sole trader');
  await provider.fill('Full legal business name', 'Bell Recovery');
  await provider.press(/^I have read the full agreement/);
  await provider.press(/^I am authorised to bind this business/);
  await provider.press('ACCEPT & ELECTRONICALLY SIGN');
  await expect(provider.control('Home', 'tab')).toBeVisible();
});
