import type { Journey } from './journey';

export default async ({ open }: Journey) => {
  const guest = await open({ firstTime: true });
  await guest.sees('Sell your car');
  await guest.press('GET STARTED');
  await guest.sees('Find your next car');
  await guest.press('Skip the introduction');
  await guest.press('Buy Cars', 'tab');

  await guest.page.reload();
  await guest.control('Home', 'tab').waitFor();
  await guest.missesText('Sell your car');

  const tab = await guest.context.newPage();
  await tab.goto(new URL('/', guest.page.url()).href);
  await tab.getByRole('tab', { name: 'Home' }).waitFor();
};
