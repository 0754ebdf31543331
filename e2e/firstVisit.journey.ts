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

  // A question that must be answered stays, however often Escape is pressed.
  await guest.fill('Search cars using Quillo AI', 'Small first car');
  await guest.press('Find matching cars');
  await guest.sees('AI data sharing');
  for (const key of ['Escape', 'Escape', 'Escape']) await guest.page.keyboard.press(key);
  await guest.press('Cancel');
  await guest.missesText('AI data sharing');

  const tab = await guest.context.newPage();
  await tab.goto(new URL('/', guest.page.url()).href);
  await tab.getByRole('tab', { name: 'Home' }).waitFor();
};
