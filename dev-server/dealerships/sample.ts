/*
 * Fills the server state with sample dealerships, and gives one of them a team and open invites.
 * The owners' accounts must exist beforehand, because each dealership is stored under the id found
 * by the owner's email. The dealerships are stored before the team is added, as the team goes into
 * a stored record. `seedKyc` later reads two of these profiles, so it has to run after this.
 */
import { randomUUID } from 'node:crypto';
import { accountByEmail, accountsIn, newAccount } from '../accounts/records';
import type { SampleEmail } from '../accounts/sample';
import { pictureUrl } from '../files/pictures';
import type { ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { type DealerProfile, dealershipsIn, newDealership } from './records';
import { addInvite } from './staff';

/**
 * Fields left out here take the defaults of `newDealership`. The last entry therefore starts
 * unverified, with no registration number and no `kyc` summary.
 */
const profiles: Partial<Record<SampleEmail, Partial<DealerProfile>>> = {
  'dealer@velostra.test': {
    companyName: 'Aireside Motor Company Ltd',
    vatNumber: 'GB 284 6071 35',
    registrationNumber: '09418263',
    businessAddress: 'Unit 6, Kirkstall Road Business Park, Leeds LS4 2AZ',
    phone: '+44 113 496 0182',
    website: 'https://aireside-motors.example',
    description:
      'A family-run dealership beside the River Aire. Every car is inspected by our own workshop, comes with a fresh MOT and is ready to drive away the same day.',
    openingHours: {
      monday: '08:30–18:00',
      tuesday: '08:30–18:00',
      wednesday: '08:30–18:00',
      thursday: '08:30–19:30',
      friday: '08:30–18:00',
      saturday: '09:00–17:00',
      sunday: 'Closed',
    },
    warrantyDetails: 'Six months on engine, gearbox and electrics, with no limit on mileage.',
    isVerified: true,
    kyc: { businessType: 'PRIVATE_LIMITED', status: 'APPROVED' },
  },
  'rival@velostra.test': {
    companyName: 'Kelham Island Cars Ltd',
    vatNumber: 'GB 317 5520 84',
    registrationNumber: '12850347',
    businessAddress: '9 Green Lane, Sheffield S3 8SE',
    phone: '+44 114 496 0351',
    website: 'https://kelham-island-cars.example',
    description:
      'Young used cars bought at auction, prepared in our own bays and sold without haggling. Coffee is on the house.',
    isVerified: true,
    kyc: { businessType: 'PRIVATE_LIMITED', status: 'APPROVED' },
  },
  'newdealer@velostra.test': {
    companyName: 'Pritchard Car Sales',
    vatNumber: 'SOLE-TRADER-NOT-VAT-REGISTERED',
    businessAddress: '88 Neath Road, Swansea SA1 2JQ',
    phone: '+44 29 2018 0441',
  },
};

/**
 * Only the middle part of the picture's name: `aireside` becomes `sign-aireside.jpg`. An owner
 * without an entry gets an empty logo.
 */
const logos: Partial<Record<SampleEmail, string>> = {
  'dealer@velostra.test': 'aireside',
  'rival@velostra.test': 'kelham',
};

export function seedDealerships(state: ServerState): void {
  const idOf = (email: SampleEmail) => accountByEmail(state, email).id;
  for (const [email, profile] of Object.entries(profiles)) {
    // `Object.entries` types its keys as plain strings, so the cast restores the key type of
    // `profiles`.
    const ownerId = idOf(email as SampleEmail);
    const logoName = logos[email as SampleEmail];
    const logo = logoName ? pictureUrl(state, `sign-${logoName}.jpg`) : '';
    // Replaces any dealership already stored for this owner, including its staff.
    dealershipsIn(state).set(ownerId, newDealership(ownerId, { ...profile, logo }));
  }
  // Must follow the loop: `seedTeam` skips the staff without an error if the dealership isn't
  // stored yet.
  seedTeam(state, idOf('dealer@velostra.test'));
}

function seedTeam(state: ServerState, ownerId: string): void {
  // This member isn't looked up among the sample accounts, so the account is made here. Its role
  // is DEALER, yet `dealerAccess` finds the staff entry first and grants the permissions of a
  // staff ADMIN, not those of an owner.
  const administrator = newAccount({
    id: randomUUID(),
    email: 'd.whitaker@aireside-motors.example',
    role: 'DEALER',
    firstName: 'Dan',
    lastName: 'Whitaker',
    location: 'Leeds',
    postcode: 'LS4 2AZ',
    createdAt: daysAgo(380),
  });
  accountsIn(state).set(administrator.id, administrator);
  const userIdOf = (email: SampleEmail) => accountByEmail(state, email).id;
  // Each entry has an id of its own besides `userId`, which is the link that `dealershipOf`
  // searches by. The random ids differ on every start.
  dealershipsIn(state)
    .get(ownerId)
    ?.staff.push(
      { id: randomUUID(), userId: userIdOf('staff@velostra.test'), role: 'SALES_AGENT' },
      { id: randomUUID(), userId: userIdOf('bookkeeper@velostra.test'), role: 'FINANCE_MANAGER' },
      { id: randomUUID(), userId: administrator.id, role: 'ADMIN' },
    );
  // Unlike the three members above, these two get no account or staff entry here, only an invite.
  addInvite(state, { ownerId, email: 'aniela.kozak@aireside-motors.example', role: 'SALES_AGENT' });
  addInvite(state, { ownerId, email: 'accounts@aireside-motors.example', role: 'FINANCE_MANAGER' });
}
