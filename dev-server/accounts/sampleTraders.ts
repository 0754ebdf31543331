/*
 * Creates the sellers behind the sample listings: private people and verified dealerships, all
 * drawn from one seeded random generator. Each becomes an account, dealers also get a dealership
 * record, and a short Trader for each is kept in a store where other seeding code can pick owners
 * for its data. The last function presents two of the sign-in accounts in the same Trader form,
 * and it needs those accounts to exist already.
 */
import { dealershipsIn, newDealership } from '../dealerships/records';
import { pictureUrl } from '../files/pictures';
import { createSeededRandom } from '../kit/random';
import { defineStore, type ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { findTownByName, type Town } from '../postcodes/towns';
import { accountByEmail, accountsIn, newAccount } from './records';

/**
 * What other sample data need to know of a seller. The id is the account id and, for a dealer,
 * also the key of the dealership record.
 */
export type Trader = {
  id: string;
  town: Town;
  /** The random descriptions of a dealership's listings end with this text. */
  closingText?: string;
  /**
   * Left out for dealers with a general stock; private sellers have none either.
   */
  speciality?: 'VANS' | 'ELECTRIC';
};

/**
 * The town is only a name here. It is looked up in the town table during seeding, so it must be
 * spelled as it is there.
 */
type DealerRow = Pick<Trader, 'speciality'> & {
  name: string;
  company: string;
  town: string;
  address: string;
  description: string;
  closingText: string;
};

const dealers: DealerRow[] = [
  {
    name: 'Gareth Hughes',
    company: 'Severnside Cars',
    town: 'Bristol',
    address: '214 Feeder Road, Bristol BS2 0UU',
    description:
      'Independent family business since 1994. Forty cars on display, a workshop next door, and nobody on commission.',
    closingText:
      'Viewing seven days a week, no appointment needed. All our cars come with twelve months MOT and a year of breakdown cover.',
  },
  {
    name: 'Shazia Hussain',
    company: 'Pennine Prestige',
    town: 'Manchester',
    address: 'Unit 3, Ashton Old Road, Manchester M11 2NA',
    description: 'Premium cars under eight years old, all with full histories and two keys.',
    closingText:
      'Part exchange welcome. History checked and clear, with a 100 point inspection report that we are happy to send before you travel.',
  },
  {
    name: 'Alistair Menzies',
    company: 'Forth Valley Motors',
    town: 'Edinburgh',
    address: '61 Seafield Road, Edinburgh EH6 7LB',
    description: 'Used cars and 4x4s for the east of Scotland, with delivery to the islands.',
    closingText: 'Serviced and valeted before collection. We can meet you at Waverley if you come by train.',
  },
  {
    name: 'Megan Carter',
    company: 'Carter & Daughters',
    town: 'Norwich',
    address: 'Mile Cross Lane, Norwich NR6 6RB',
    description: 'Small, honest stock of family cars that we would put our own children in.',
    closingText: 'Every car is driven by us for a week before it goes on sale, so ask us anything.',
  },
  {
    name: 'Darren Whitlock',
    company: 'Trent Vans & Pickups',
    speciality: 'VANS',
    town: 'Nottingham',
    address: '18 Lenton Lane, Nottingham NG7 2NR',
    description: 'Commercials only: vans, pickups and 4x4s, lined and fitted out in our own workshop.',
    closingText:
      'Roof racks, tow bars and ply lining can be fitted while you wait. Prices shown include VAT.',
  },
  {
    name: 'Sophie Lambert',
    company: 'Watt & Lambert Electric',
    speciality: 'ELECTRIC',
    town: 'Reading',
    address: '9 Richfield Avenue, Reading RG1 8EQ',
    description: 'Electric and hybrid specialists. Each car is sold with a battery health certificate.',
    closingText:
      'Battery health certificate included. Bring your questions about home charging, we like those best.',
  },
  {
    name: 'Ian Prosser',
    company: 'Gower Garage',
    town: 'Swansea',
    address: '140 Gower Road, Swansea SA2 9HJ',
    description: 'Village garage with sixty years of customers, and a handful of good used cars.',
    closingText: 'Test drives along the coast road come free. Three months warranty on everything we sell.',
  },
];

/**
 * Keyed by full name, so a key must match the name in the seller list exactly, or the picture is
 * silently not used.
 */
const profilePictures: Record<string, string> = { 'Peter Lowe': 'peter', 'Beth Coleman': 'beth' };

/**
 * Entries are separated by a semicolon and white space, so a line may break only after a
 * semicolon. The last entry must not end with one, because it would stay attached to the town
 * name.
 */
const privateSellers = `
Ellie Marsden, Sheffield; Rob Tanner, Exeter; Nadia Karim, Birmingham; Peter Lowe, Lincoln; Isla McNeil, Inverness;
Chris Doyle, Liverpool; Hayley Pike, Portsmouth; Tomasz Nowak, Peterborough; Janet Ashby, Cheltenham;
Kwame Boateng, Croydon; Sian Evans, Cardiff; Mark Ridley, Newcastle upon Tyne; Beth Coleman, Brighton;
Gurpreet Sandhu, Coventry; Alan Foster, York; Lucy Prentice, Cambridge; Dominic Shaw, Preston; Fay Whittaker, Kendal;
Stuart Bain, Aberdeen; Olivia Hart, Guildford; Martin Keogh, Warrington; Ruth Pemberton, Shrewsbury;
Josh Fielding, Southampton; Denise Okoro, Enfield`;

/** Sellers that aren't in `sampleAccounts`. The sample data of other subjects refer to them. */
export const tradersIn = defineStore((): { dealers: Trader[]; people: Trader[] } => ({
  dealers: [],
  people: [],
}));

/** These sellers have no `Login`, so they can't sign in. */
export function seedTraders(state: ServerState): void {
  // The fixed seed repeats the same ids, phone numbers and ages on each start. The draws form one
  // sequence, so adding a private seller shifts the values of everyone after them, dealers
  // included.
  const random = createSeededRandom(7);
  const addTrader = (name: string, town: string, role: 'SELLER' | 'DEALER'): Trader => {
    // Only the first two words are used, so a third word in a name would be lost.
    const [firstName = '', lastName = ''] = name.split(' ');
    const id = random.id();
    // The address derives from the name alone, so two traders with the same name would share one.
    const email = `${firstName}.${lastName}@velostra.test`.toLowerCase();
    // Starting at 100 keeps the ending at three digits without padding.
    const phone = `07700 900${random.integer(100, 999)}`;
    const { postcode } = findTownByName(town);
    // Between about two months and four years ago. The address counts as verified from this same
    // moment.
    const createdAt = daysAgo(random.integer(60, 1500));
    const details = { id, email, role, firstName, lastName, phone, location: town, postcode, createdAt };
    const picture = profilePictures[name];
    const profileImage = picture ? pictureUrl(state, `person-${picture}.jpg`) : '';
    accountsIn(state).set(id, newAccount({ ...details, profileImage, addressVerifiedAt: createdAt }));
    return { id, town: findTownByName(town) };
  };

  // Trimming removes the line break at the start of the text, which would otherwise become part of
  // the first name.
  const people = privateSellers
    .trim()
    .split(/;\s+/)
    .map((row) => {
      // Splitting at the comma, not at spaces, keeps towns such as Newcastle upon Tyne whole.
      const [name = '', town = ''] = row.split(', ');
      return addTrader(name, town, 'SELLER');
    });
  // Dealers come after the private sellers, and that order decides which random values they draw.
  const companies = dealers.map(
    ({ name, company, town, address, description, closingText, speciality }): Trader => {
      const trader = addTrader(name, town, 'DEALER');
      // The dealership has its own phone number, apart from the owner's. In the website name, each
      // run of characters other than letters, digits and underscores becomes one hyphen, so "A & B
      // Cars" gives a-b-cars.
      const profile = {
        companyName: company,
        businessAddress: address,
        phone: `+44 1632 960${random.integer(100, 999)}`,
        website: `https://${company.toLowerCase().replace(/\W+/g, '-')}.example`,
        description,
        isVerified: true,
      };
      dealershipsIn(state).set(trader.id, newDealership(trader.id, profile));
      // The closing text and speciality stay on the Trader, since they steer the sample listings
      // and are not part of the dealership profile.
      return { ...trader, closingText, speciality };
    },
  );
  // Appends to the lists in the store, so a second run on the same state would list everyone
  // twice.
  tradersIn(state).dealers.push(...companies);
  tradersIn(state).people.push(...people);
}

/**
 * A function, because the ids are random and differ for each state: call it after seedAccounts.
 * The towns repeat the locations in sampleAccounts and have to be changed together with them.
 */
export const getSampleAccountTraders = (state: ServerState) => ({
  dealer: {
    id: accountByEmail(state, 'dealer@velostra.test').id,
    town: findTownByName('Leeds'),
    closingText:
      'Ready to drive away the same day, with a fresh MOT and six months warranty from our own workshop.',
  } satisfies Trader,
  seller: {
    id: accountByEmail(state, 'seller@velostra.test').id,
    town: findTownByName('Stirling'),
  } satisfies Trader,
});
