/*
 * Plays two ways to get a car on sale, and compares what the users enter with the records in the
 * dev server's state. In the first test, a seller fills in the guided form, leaves and resumes it,
 * and pays; an administrator then approves the listing, and a buyer searches for it. In the
 * second, a dealer moves a car from an auction to retail, starting from a record that the test
 * prepares. Both end the form with the payment and the status `PENDING_REVIEW`.
 */
import { join } from 'node:path';
import { type Auction, auctionsIn, listingOf } from '@/dev-server/auctions/records';
import { pictureSets, pictureUrl } from '@/dev-server/files/pictures';
import { type Listing, listingsIn } from '@/dev-server/listings/records';
import { accountIdOf } from '@/dev-server/testClient';
import { expect, test } from './test';
import type { Visitor } from './visitor';

/**
 * The files are numbered from 1, the array from 0. The number of photos is repeated in the checks
 * for "10 / 100" and for the length of `images`.
 */
const photos = Array.from({ length: 10 }, (_, index) =>
  join(__dirname, `../dev-server/pictures/hatchback-blue-${index + 1}.jpg`),
);

/**
 * Maps the exact name of each question's radio group to the exact label of the answer to choose.
 */
const answers = {
  'SERVICE HISTORY': 'Full Independent',
  'KNOWN MECHANICAL PROBLEMS': 'No known faults',
  'KNOWN ELECTRICAL PROBLEMS': 'No known faults',
  'NUMBER OF KEYS': '2',
  CONDITION: 'Good',
  'NUMBER OF OWNERS': '2 Owners',
  'INSURANCE WRITE-OFF STATUS': 'None',
  'HAS THIS VEHICLE EVER BEEN REPORTED STOLEN OR RECOVERED?': 'No',
  'IS THERE CURRENTLY OUTSTANDING FINANCE ON THE VEHICLE?': 'No',
  'ARE YOU THE LEGAL REGISTERED KEEPER OF THIS VEHICLE?': 'Yes',
};

async function fillVehicleDetails(seller: Visitor) {
  await seller.fill('Registration', 'ld21 kxw');
  // The looked-up data has to arrive first, because the title is later filled in from the
  // vehicle's details.
  await seller.sees(/^DVLA data loaded/);
  await seller.fill('MILEAGE', '45,000');
  for (const [question, answer] of Object.entries(answers)) {
    // Looks for the answer within its own question, because labels repeat: "No known faults"
    // answers two questions, and "No" another two.
    const choices = seller.page.getByRole('radiogroup', { name: question, exact: true });
    await choices.getByRole('radio', { name: answer, exact: true }).click();
  }
  await seller.fill('LOCATION', 'Leeds');
  await seller.press('Fill listing title from vehicle details');
  await seller.fill('DESCRIPTION', 'Garaged, and driven by one careful nurse.');
}

const acceptDeclaration = (seller: Visitor) => seller.press(/^I confirm that the vehicle-specific/);

async function addPhotosAndDamage(seller: Visitor) {
  // Starts to wait before the press that opens the chooser, and is awaited only afterwards.
  // Awaiting it here would block forever the press it waits for.
  const chooser = seller.page.waitForEvent('filechooser');
  await seller.press('Add Exterior Photos');
  await (await chooser).setFiles(photos);
  // Waits until the form counts all ten photos before going on to the damage.
  await seller.sees('10 / 100');
  await seller.press('Select a damage area manually');
  await seller.press('Front Bumper');
  await seller.fill('DESCRIPTION (optional)', 'By the fog light');
  await seller.press('MARK DAMAGE');
}

/** Approves the listing in the admin console. Its seller is notified at once. */
async function approveListing(administrator: Visitor, title: string, seller: Visitor) {
  await administrator.press('Account menu');
  await administrator.press('Admin Control Panel');
  await administrator.press('Review listings');
  const { page } = administrator;
  const button = page.getByRole('button', { name: 'Approve', exact: true });
  // The divs around the card contain the title and the button too. They come before their
  // descendants in document order, so `last` picks the innermost div that holds both.
  const card = page.locator('div').filter({ hasText: title }).filter({ has: button }).last();
  await card.getByRole('button', { name: 'Approve', exact: true }).click();
  const question = page.getByRole('dialog', { name: 'Approve listing?' });
  // The watch on the seller's page has to start before the approval is confirmed, or a
  // notification that shows only briefly could be missed.
  const isNotified = await seller.watchFor('Your listing is live');
  await question.getByRole('button', { name: 'Approve' }).click();
  await isNotified();
  await administrator.sees('Listing approved and is now live.');
}

// Without a graphics card, drawing the 3D model of the car takes most of the time, so use fewer pixels.
const pixelRatio = 0.25;

test('a seller lists a car, and once it is approved, a buyer finds it', async ({ devServer, open }) => {
  const seller = await open({ as: 'seller', pixelRatio });
  await test.step('The seller describes the car', async () => {
    await seller.press('List my car for £1');
    await fillVehicleDetails(seller);
    await acceptDeclaration(seller);
    await seller.press('NEXT · MEDIA');
    await addPhotosAndDamage(seller);
    await seller.press('NEXT · PRICING');
    await seller.fill('ASKING PRICE', '12,500');
  });

  await test.step('The seller leaves the form, and resumes it after a reload', async () => {
    // The form was left at its third step, so going back once shows step 2 and going back again
    // step 1. The next `goBack` leaves the form.
    for (const step of ['Step 2 of 4', 'Step 1 of 4']) {
      await seller.page.goBack();
      await seller.sees(new RegExp(step));
    }
    await seller.page.goBack();
    await seller.doesNotSee(/^Guided listing/);
    await seller.page.reload();
    await seller.press('List my car for £1');
    await seller.press('Resume');
    // The declaration isn't saved, as it must cover what the form contains now.
    await acceptDeclaration(seller);
    // Nothing is entered again: the steps can be passed only if the resumed draft brought back the
    // details, the photos and the price.
    await seller.press('NEXT · MEDIA');
    await seller.press('NEXT · PRICING');
    await seller.press('REVIEW LISTING');
    await seller.press('PUBLISH LISTING');
    await seller.press('Pay');
    await seller.sees('Submitted for review');
  });

  // A map keeps the order of insertion, so the last listing is the one just published.
  const listing = [...listingsIn(devServer.state).values()].at(-1) as Listing;
  // Also covers the conversion of what was typed or chosen: "12,500" becomes the number 12500,
  // "Good" becomes `GOOD` and "2 Owners" becomes 2.
  expect(listing).toMatchObject({
    status: 'PENDING_REVIEW',
    price: 12_500,
    mileage: 45_000,
    condition: 'GOOD',
    owners: 2,
    mechanicalIssues: 'No known faults',
  });
  expect(listing.images).toHaveLength(10);
  // The optional description is joined to the type of damage. The seller didn't choose a type, so
  // `SCRATCH` is what the form starts with.
  expect(listing.damage[0]?.type).toBe('SCRATCH - By the fog light');

  await test.step('An administrator approves the listing', async () => {
    const administrator = await open({ as: 'admin', pixelRatio });
    await approveListing(administrator, listing.title, seller);
  });

  await test.step('A buyer finds the car', async () => {
    const buyer = await open({ as: 'buyer', pixelRatio });
    await buyer.press('Buy Cars');
    await buyer.fill('Search make, model, or keywords...', listing.title);
    // The exact count shows that the search for the title leaves this one car and no others.
    await buyer.sees('Showing 1–1 of 1 vehicles');
    await buyer.text(listing.title).click();
    await buyer.sees('Garaged, and driven by one careful nurse.');
  });
});

test('a dealer lists a car for retail after an auction with too low a bid', async ({ devServer, open }) => {
  const { state } = devServer;
  const owner = accountIdOf(devServer, 'dealer@velostra.test');
  // Picks an auction of the dealer's own with a provisional offer, the state from which the page
  // offers a retail listing.
  const auction = [...auctionsIn(state).values()].find(
    (one) => one.provisionalOfferBidId && listingOf(state, one).sellerId === owner,
  ) as Auction;
  // `Object.assign` changes the server's record in place and returns the same object. The dealer
  // therefore sees these values, and the last check of the test reads what the app has made of
  // that record.
  const listing = Object.assign(listingOf(state, auction), {
    mechanicalIssues: 'None',
    electricalIssues: 'None',
    isDepartedSale: false,
    images: pictureSets.flatMap(({ files }) => files.slice(0, 1).map((file) => pictureUrl(state, file))),
  });
  const dealer = await open({ as: 'dealer', path: `/auctions/live/${auction.id}`, pixelRatio });
  await dealer.press('List on Retail (£1)');
  await acceptDeclaration(dealer);
  for (const step of ['NEXT · MEDIA', 'NEXT · PRICING', 'REVIEW LISTING', 'PUBLISH LISTING']) {
    await dealer.press(step);
  }
  await dealer.press('Switch to Retail');
  await dealer.press('Pay');
  await dealer.sees('Submitted for review');
  expect(listing).toMatchObject({ type: 'CLASSIFIED', status: 'PENDING_REVIEW' });
});
