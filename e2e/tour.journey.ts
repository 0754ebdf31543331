import type { Journey } from './journey';

export default async ({ open }: Journey) => {
  const buyer = await open({ as: 'buyer', withTour: true });
  await buyer.sees('Let’s explore Velostra');
  const hearsFirst = await buyer.watchFor('Playing voice guidance.');
  await buyer.control('Voice guidance', 'switch').click();
  await hearsFirst();
  // It has read the step to its end.
  await buyer.sees('Natural British-English AI narration.');
  const hearsNext = await buyer.watchFor('Playing voice guidance.');
  await buyer.press('Start tour');
  await hearsNext();
  await buyer.sees('Website tour · 2 of 24');

  await buyer.press('Jump to a topic');
  await buyer.press('23. Account Type');
  await buyer.page.getByRole('heading', { name: 'Account Settings' }).waitFor();
  await buyer.press('Next');
  await buyer.press('Finish tour');
  await buyer.missesText('You’re ready to explore');
  await buyer.page.getByRole('heading', { name: 'Account Settings' }).waitFor();

  await buyer.press('Replay App Tour');
  await buyer.page.getByRole('dialog', { name: 'Guided tour' }).waitFor();
  await buyer.page.keyboard.press('Escape');
  await buyer.sees('Tour skipped');
  await buyer.press('OK');
  await buyer.press('Back to dashboard');
  await buyer.page.reload();
  await buyer.control('Account menu').waitFor();
  await buyer.missesText('Let’s explore Velostra');
};
