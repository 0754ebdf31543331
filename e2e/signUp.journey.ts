import type { Journey } from './journey';

export default async ({ marketplace, open }: Journey) => {
  const nora = await open();
  await nora.press('Dashboard', 'tab');
  await nora.press('Create Free Account');
  await nora.fill('FULL NAME', 'Nora Field');
  await nora.fill('EMAIL ADDRESS', 'nora@example.co.uk');
  await nora.fill('PASSWORD', 'four-wheels');
  await nora.fill('CONFIRM PASSWORD', 'four-wheels');
  await nora.press('I agree to the Terms and Privacy Policy.');
  await nora.press('CONTINUE');
  await nora.sees('Check your inbox');
  await nora.press("I've verified — continue");
  await nora.sees('Email not verified yet');

  await nora.page.goto(marketplace.outbox.latest('nora@example.co.uk')?.link?.address ?? '');
  await nora.sees('Complete your account.');
};
