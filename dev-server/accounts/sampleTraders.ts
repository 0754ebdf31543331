import { dealershipsIn, newDealership } from '../dealerships/records';
import { pictureUrl } from '../files/pictures';
import { createSeededRandom } from '../kit/random';
import { defineStore, type ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { findTownByName, type Town } from '../postcodes/towns';
import { accountByEmail, accountsIn, newAccount } from './records';

export type Trader = {
  id: string;
  town: Town;
  /** What a dealership writes under each of its adverts. */
  pledge?: string;
  /** The one thing in which a specialist deals. */
  deals?: 'VANS' | 'ELECTRIC';
};

type DealerRow = Pick<Trader, 'deals'> & {
  name: string;
  company: string;
  town: string;
  address: string;
  about: string;
  pledge: string;
};

const dealers: DealerRow[] = [
  {
    name: 'Gareth Hughes',
    company: 'Severnside Cars',
    town: 'Bristol',
    address: '214 Feeder Road, Bristol BS2 0UU',
    about:
      'Independent family business since 1994. Forty cars on display, a workshop next door, and nobody on commission.',
    pledge:
      'Viewing seven days a week, no appointment needed. All our cars come with twelve months MOT and a year of breakdown cover.',
  },
  {
    name: 'Shazia Hussain',
    company: 'Pennine Prestige',
    town: 'Manchester',
    address: 'Unit 3, Ashton Old Road, Manchester M11 2NA',
    about: 'Premium cars under eight years old, all with full histories and two keys.',
    pledge:
      'Part exchange welcome. History checked and clear, with a 100 point inspection report that we are happy to send before you travel.',
  },
  {
    name: 'Alistair Menzies',
    company: 'Forth Valley Motors',
    town: 'Edinburgh',
    address: '61 Seafield Road, Edinburgh EH6 7LB',
    about: 'Used cars and 4x4s for the east of Scotland, with delivery to the islands.',
    pledge: 'Serviced and valeted before collection. We can meet you at Waverley if you come by train.',
  },
  {
    name: 'Megan Carter',
    company: 'Carter & Daughters',
    town: 'Norwich',
    address: 'Mile Cross Lane, Norwich NR6 6RB',
    about: 'Small, honest stock of family cars that we would put our own children in.',
    pledge: 'Every car is driven by us for a week before it goes on sale, so ask us anything.',
  },
  {
    name: 'Darren Whitlock',
    company: 'Trent Vans & Pickups',
    deals: 'VANS',
    town: 'Nottingham',
    address: '18 Lenton Lane, Nottingham NG7 2NR',
    about: 'Commercials only: vans, pickups and 4x4s, lined and fitted out in our own workshop.',
    pledge: 'Roof racks, tow bars and ply lining can be fitted while you wait. Prices shown include VAT.',
  },
  {
    name: 'Sophie Lambert',
    company: 'Watt & Lambert Electric',
    deals: 'ELECTRIC',
    town: 'Reading',
    address: '9 Richfield Avenue, Reading RG1 8EQ',
    about: 'Electric and hybrid specialists. Each car is sold with a battery health certificate.',
    pledge:
      'Battery health certificate included. Bring your questions about home charging, we like those best.',
  },
  {
    name: 'Ian Prosser',
    company: 'Gower Garage',
    town: 'Swansea',
    address: '140 Gower Road, Swansea SA2 9HJ',
    about: 'Village garage with sixty years of customers, and a handful of good used cars.',
    pledge: 'Test drives along the coast road come free. Three months warranty on everything we sell.',
  },
];

const faces: Record<string, string> = { 'Peter Lowe': 'peter', 'Beth Coleman': 'beth' };

const privateSellers = `
Ellie Marsden, Sheffield; Rob Tanner, Exeter; Nadia Karim, Birmingham; Peter Lowe, Lincoln; Isla McNeil, Inverness;
Chris Doyle, Liverpool; Hayley Pike, Portsmouth; Tomasz Nowak, Peterborough; Janet Ashby, Cheltenham;
Kwame Boateng, Croydon; Sian Evans, Cardiff; Mark Ridley, Newcastle upon Tyne; Beth Coleman, Brighton;
Gurpreet Sandhu, Coventry; Alan Foster, York; Lucy Prentice, Cambridge; Dominic Shaw, Preston; Fay Whittaker, Kendal;
Stuart Bain, Aberdeen; Olivia Hart, Guildford; Martin Keogh, Warrington; Ruth Pemberton, Shrewsbury;
Josh Fielding, Southampton; Denise Okoro, Enfield`;

/** Who sells here besides the sample accounts, for the samples of other subjects. */
export const tradersIn = defineStore((): { dealers: Trader[]; people: Trader[] } => ({
  dealers: [],
  people: [],
}));

/** People and dealerships who sell here. They cannot sign in. */
export function seedTraders(state: ServerState): void {
  const random = createSeededRandom(7);
  const join = (name: string, town: string, role: 'SELLER' | 'DEALER'): Trader => {
    const [firstName = '', lastName = ''] = name.split(' ');
    const id = random.id();
    const email = `${firstName}.${lastName}@velostra.test`.toLowerCase();
    const phone = `07700 900${random.whole(100, 999)}`;
    const { postcode } = findTownByName(town);
    const createdAt = daysAgo(random.whole(60, 1500));
    const given = { id, email, role, firstName, lastName, phone, location: town, postcode, createdAt };
    const face = faces[name];
    const profileImage = face ? pictureUrl(state, `person-${face}.jpg`) : '';
    accountsIn(state).set(id, newAccount({ ...given, profileImage, addressVerifiedAt: createdAt }));
    return { id, town: findTownByName(town) };
  };

  const people = privateSellers
    .trim()
    .split(/;\s+/)
    .map((row) => {
      const [name = '', town = ''] = row.split(', ');
      return join(name, town, 'SELLER');
    });
  const companies = dealers.map(({ name, company, town, address, about, pledge, deals }): Trader => {
    const trader = join(name, town, 'DEALER');
    const profile = {
      companyName: company,
      businessAddress: address,
      phone: `+44 1632 960${random.whole(100, 999)}`,
      website: `https://${company.toLowerCase().replace(/\W+/g, '-')}.example`,
      description: about,
      isVerified: true,
    };
    dealershipsIn(state).set(trader.id, newDealership(trader.id, profile));
    return { ...trader, pledge, deals };
  });
  tradersIn(state).dealers.push(...companies);
  tradersIn(state).people.push(...people);
}

/** The sample accounts that sell. */
export const getSampleAccountTraders = (state: ServerState) => ({
  dealer: {
    id: accountByEmail(state, 'dealer@velostra.test').id,
    town: findTownByName('Leeds'),
    pledge:
      'Ready to drive away the same day, with a fresh MOT and six months warranty from our own workshop.',
  } satisfies Trader,
  seller: {
    id: accountByEmail(state, 'seller@velostra.test').id,
    town: findTownByName('Stirling'),
  } satisfies Trader,
});
