import assert from 'node:assert/strict';
import { join } from 'node:path';
import { type Auction, auctionsIn, listingOf } from '@/dev-server/auctions/records';
import { pictureAddress, pictureSets } from '@/dev-server/files/pictures';
import { type Listing, listingsIn } from '@/dev-server/listings/records';
import { idOf } from '@/dev-server/testCaller';
import type { Journey } from './journey';
import type { Visitor } from './visitor';

const photos = Array.from({ length: 10 }, (_, place) =>
  join(__dirname, `../dev-server/pictures/hatchback-blue-${place + 1}.jpg`),
);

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

async function describeCar(seller: Visitor) {
  await seller.fill('Registration', 'ld21 kxw');
  await seller.sees(/^DVLA data loaded/);
  await seller.fill('MILEAGE', '45,000');
  for (const [question, answer] of Object.entries(answers)) {
    const choices = seller.page.getByRole('radiogroup', { name: question, exact: true });
    await choices.getByRole('radio', { name: answer, exact: true }).click();
  }
  await seller.fill('LOCATION', 'Leeds');
  await seller.press('Fill listing title from vehicle details');
  await seller.fill('DESCRIPTION', 'Garaged, and driven by one careful nurse.');
}

const declare = (seller: Visitor) => seller.press(/^I confirm that the vehicle-specific/);

async function showCar(seller: Visitor) {
  const chooser = seller.page.waitForEvent('filechooser');
  await seller.press('Add Exterior Photos');
  await (await chooser).setFiles(photos);
  await seller.sees('10 / 100');
  await seller.press('Select a damage area manually');
  await seller.press('Front Bumper');
  await seller.fill('DESCRIPTION (optional)', 'By the fog light');
  await seller.press('MARK DAMAGE');
}

/** The administrator finds the listing among those that wait, and its seller hears of it at once. */
async function approve(administrator: Visitor, title: string, seller: Visitor) {
  await administrator.press('Account menu');
  await administrator.press('Admin Control Panel');
  await administrator.press('Review listings');
  const { page } = administrator;
  const button = page.getByRole('button', { name: 'Approve', exact: true });
  const card = page.locator('div').filter({ hasText: title }).filter({ has: button }).last();
  await card.getByRole('button', { name: 'Approve', exact: true }).click();
  const question = page.getByRole('dialog', { name: 'Approve listing?' });
  const hearsOfIt = await seller.watchFor('Your listing is live');
  await question.getByRole('button', { name: 'Approve' }).click();
  await hearsOfIt();
  await administrator.sees('Listing approved and is now live.');
}

/**
 * A seller is interrupted, lists the car all the same, and once it's approved somebody in another browser finds it.
 */
async function listCar({ marketplace, open }: Journey) {
  // The 3D model of the car is drawn without a graphics card here.
  const seller = await open({ as: 'seller', pixelRatio: 0.25 });
  await seller.press('List my car for £1');
  await describeCar(seller);
  await declare(seller);
  await seller.press('NEXT · MEDIA');
  await showCar(seller);
  await seller.press('NEXT · PRICING');
  await seller.fill('ASKING PRICE', '12,500');

  for (const step of ['Step 2 of 4', 'Step 1 of 4']) {
    await seller.page.goBack();
    await seller.sees(new RegExp(step));
  }
  await seller.page.goBack();
  await seller.missesText(/^Guided listing/);
  await seller.page.reload();
  await seller.press('List my car for £1');
  await seller.press('Resume');
  // What is declared is what stands in the form now.
  await declare(seller);
  await seller.press('NEXT · MEDIA');
  await seller.press('NEXT · PRICING');
  await seller.press('REVIEW LISTING');
  await seller.press('PUBLISH LISTING');
  await seller.press('Pay');
  await seller.sees('Submitted for review');

  const listing = [...listingsIn(marketplace.world).values()].at(-1) as Listing;
  const { title, status, price, mileage, condition, owners, mechanicalIssues, images, damage } = listing;
  assert.deepEqual(
    [status, price, mileage, condition, owners, mechanicalIssues, images.length, damage[0]?.type],
    ['PENDING_REVIEW', 12_500, 45_000, 'GOOD', 2, 'No known faults', 10, 'SCRATCH - By the fog light'],
  );

  const administrator = await open({ as: 'admin', pixelRatio: 0.25 });
  await approve(administrator, title, seller);

  const buyer = await open({ as: 'buyer', pixelRatio: 0.25 });
  await buyer.press('Buy Cars');
  await buyer.fill('Search make, model, or keywords...', title);
  await buyer.sees('Showing 1–1 of 1 vehicles');
  await buyer.text(title).click();
  await buyer.sees('Garaged, and driven by one careful nurse.');
}

/** What the dealers have offered too little for goes to everybody else. */
async function moveToRetail({ marketplace, open }: Journey) {
  const { world } = marketplace;
  const owner = idOf(marketplace, 'dealer@velostra.test');
  const auction = [...auctionsIn(world).values()].find(
    (one) => one.provisionalOfferBidId && listingOf(world, one).sellerId === owner,
  ) as Auction;
  const listing = Object.assign(listingOf(world, auction), {
    mechanicalIssues: 'None',
    electricalIssues: 'None',
    isDepartedSale: false,
    images: pictureSets.flatMap(({ files }) => files.slice(0, 1).map((file) => pictureAddress(world, file))),
  });
  const dealer = await open({ as: 'dealer', path: `/auctions/live/${auction.id}`, pixelRatio: 0.25 });
  await dealer.press('List on Retail (£1)');
  await declare(dealer);
  for (const step of ['NEXT · MEDIA', 'NEXT · PRICING', 'REVIEW LISTING', 'PUBLISH LISTING']) {
    await dealer.press(step);
  }
  await dealer.press('Switch to Retail');
  await dealer.press('Pay');
  await dealer.sees('Submitted for review');
  assert.deepEqual([listing.type, listing.status], ['CLASSIFIED', 'PENDING_REVIEW']);
}

export default (stage: Journey) => Promise.all([listCar(stage), moveToRetail(stage)]);
