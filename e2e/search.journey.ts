import assert from 'node:assert/strict';
import { eventually } from './eventually';
import type { Journey } from './journey';

/** Somebody narrows a search down, and looks closely at a car. */
export default async ({ open }: Journey) => {
  const buyer = await open({ as: 'buyer' });
  await buyer.press('Buy Cars');
  // Whoever turns the pages by keyboard needn't look for the button again.
  await buyer.control('Next').press('Enter');
  await buyer.sees(/^Page 2 of/);
  const focused = () => buyer.page.evaluate(() => document.activeElement?.textContent);
  await eventually(async () => assert.equal(await focused(), 'Next'));
  await buyer.control('Previous').press('Enter');
  await buyer.sees(/^Page 1 of/);

  await buyer.press('Filters');
  await buyer.press('Choose make');
  await buyer.fill('Search makes', 'volks');
  await buyer.press(/^Volkswagen/);
  await buyer.press('Done');
  await buyer.press('Choose model');
  await buyer.press('Golf');
  await buyer.press('VIEW RESULTS');
  await buyer.control('VIEW RESULTS').waitFor({ state: 'hidden' });
  await buyer.sees(/^Showing 1–(\d+) of \1 vehicles$/);

  // The card follows to the photo seen last, and each keeps its own while another screen covers the list.
  const carousels = buyer.page.getByRole('group', { name: 'Vehicle photos' }).filter({ visible: true });
  const photosShown = () =>
    carousels.evaluateAll((all) => all.slice(0, 2).map((one) => one.scrollLeft / one.clientWidth));
  await buyer
    .control(/^Vehicle photo 1 /)
    .nth(1)
    .click();
  const place = await carousels.nth(1).boundingBox();
  await buyer.press('Next vehicle photo');
  await buyer.press('Close photo');
  await buyer.control('Close photo').waitFor({ state: 'hidden' });
  await eventually(async () => assert.deepEqual(await photosShown(), [0, 1]));
  // The list doesn't go back to the button that had the focus before.
  assert.deepEqual(await carousels.nth(1).boundingBox(), place);
  await buyer.control('View Details').first().click();
  await buyer.press('Go back');
  await buyer.control('Filters, 2 active').waitFor();
  await eventually(async () => assert.deepEqual(await photosShown(), [0, 1]));
};
