/*
 * Searches for cars as a buyer and checks that small pieces of state survive: the focus while
 * turning pages, the position of the list, and the photo that each card shows. The steps build on
 * each other, since the photo step needs the filtered list, with at least two cards, that the step
 * before leaves open.
 */
import { expect, test } from './test';

test('a buyer narrows a search down, and the list keeps its place and its photos', async ({ open }) => {
  const buyer = await open({ as: 'buyer' });
  await buyer.press('Buy Cars');

  await test.step('The button that turns the pages keeps the focus', async () => {
    await buyer.control('Next').press('Enter');
    await buyer.sees(/^Page 2 of/);
    await expect(buyer.control('Next')).toBeFocused();
    await buyer.control('Previous').press('Enter');
    await buyer.sees(/^Page 1 of/);
  });

  await test.step('Filters narrow the search down', async () => {
    await buyer.press('Filters');
    await buyer.press('Choose make');
    await buyer.fill('Search makes', 'volks');
    await buyer.press(/^Volkswagen/);
    await buyer.press('Done');
    await buyer.press('Choose model');
    await buyer.press('Golf');
    await buyer.press('VIEW RESULTS');
    await expect(buyer.control('VIEW RESULTS')).toBeHidden();
    // `\1` repeats the captured number, so the results must fit on one page: "Showing 1–7 of 7
    // vehicles" matches, "Showing 1–20 of 45 vehicles" doesn't.
    await buyer.sees(/^Showing 1–(\d+) of \1 vehicles$/);
  });

  await test.step('The card shows the photo that was last open in full, also after a visit to the vehicle', async () => {
    const carousels = buyer.page.getByRole('group', { name: 'Vehicle photos' }).filter({ visible: true });
    // Gives the index of the photo in view for the first two cards: a carousel 350 pixels wide
    // that is scrolled by 350 gives 1.
    const getShownPhotos = () =>
      carousels.evaluateAll((all) => all.slice(0, 2).map((one) => one.scrollLeft / one.clientWidth));
    // `nth` counts from zero, so this opens the first photo of the second card. The first card
    // stays untouched as a comparison, hence the expected `[0, 1]`.
    await buyer
      .control(/^Vehicle photo 1 /)
      .nth(1)
      .click();
    const place = await carousels.nth(1).boundingBox();
    await buyer.press('Next vehicle photo');
    await buyer.press('Close photo');
    await expect(buyer.control('Close photo')).toBeHidden();
    await expect.poll(getShownPhotos).toEqual([0, 1]);
    // Closing the photo must not scroll the list to the element that had the focus before the photo opened.
    expect(await carousels.nth(1).boundingBox()).toEqual(place);
    await buyer.control('View Details').first().click();
    await buyer.press('Go back');
    // The returned list must still have both filters, make and model, before its photos are
    // compared.
    await expect(buyer.control('Filters, 2 active')).toBeVisible();
    await expect.poll(getShownPhotos).toEqual([0, 1]);
  });
});
