/*
 * Builds a fixed list of towns when the module loads, joining each row's county and district with
 * the position that `findDistrict` has for that district.
 */
import { findDistrict, type Place } from './places';

/**
 * `postcode` holds only the first half, such as LS1.
 */
export type Town = Place & { county: string; postcode: string };

const rows = `
Aberdeen, Aberdeenshire, AB10
Bath, Somerset, BA1
Birmingham, West Midlands, B1
Bournemouth, Dorset, BH2
Brighton, East Sussex, BN1
Bristol, Avon, BS1
Cambridge, Cambridgeshire, CB2
Canterbury, Kent, CT1
Cardiff, South Glamorgan, CF10
Carlisle, Cumbria, CA3
Chelmsford, Essex, CM1
Cheltenham, Gloucestershire, GL50
Chester, Cheshire, CH1
Coventry, West Midlands, CV1
Croydon, Greater London, CR0
Derby, Derbyshire, DE1
Dundee, Angus, DD1
Durham, County Durham, DH1
Ealing, Greater London, W5
Edinburgh, Midlothian, EH3
Enfield, Greater London, EN1
Exeter, Devon, EX1
Glasgow, Lanarkshire, G2
Guildford, Surrey, GU1
Harrogate, North Yorkshire, HG1
Hull, East Yorkshire, HU1
Inverness, Inverness-shire, IV2
Ipswich, Suffolk, IP1
Kendal, Cumbria, LA9
Leeds, West Yorkshire, LS1
Leicester, Leicestershire, LE1
Lincoln, Lincolnshire, LN1
Liverpool, Merseyside, L1
Manchester, Greater Manchester, M2
Middlesbrough, Teesside, TS1
Milton Keynes, Buckinghamshire, MK9
Newcastle upon Tyne, Tyne and Wear, NE1
Northampton, Northamptonshire, NN1
Norwich, Norfolk, NR2
Nottingham, Nottinghamshire, NG1
Oxford, Oxfordshire, OX1
Perth, Perthshire, PH1
Peterborough, Cambridgeshire, PE1
Plymouth, Devon, PL1
Portsmouth, Hampshire, PO1
Preston, Lancashire, PR1
Reading, Berkshire, RG1
Sheffield, South Yorkshire, S1
Shrewsbury, Shropshire, SY1
Southampton, Hampshire, SO14
Stirling, Stirlingshire, FK8
Swansea, West Glamorgan, SA1
Swindon, Wiltshire, SN1
Truro, Cornwall, TR1
Warrington, Cheshire, WA1
Winchester, Hampshire, SO23
Worcester, Worcestershire, WR1
York, North Yorkshire, YO1
`;

const towns: Town[] = rows
  .trim()
  .split('\n')
  .map((row) => {
    // A comma and one space part the fields. The row's own name is written after the spread and so
    // replaces the one from `findDistrict`. Every district needs at least a known area, as the
    // cast hides a failed lookup and the town would have no coordinates.
    const [name = '', county = '', postcode = ''] = row.split(', ');
    return { ...(findDistrict(postcode) as Place), name, county, postcode };
  });

/**
 * The name must match exactly, including case. Any other name gives the first row, Aberdeen, so
 * the result is never undefined.
 */
export const findTownByName = (name: string): Town =>
  towns.find((town) => town.name === name) ?? (towns[0] as Town);
