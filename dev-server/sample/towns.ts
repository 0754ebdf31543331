/**
 * Holds the British towns in which sample traders can be placed, with county, postcode district
 * and coordinates. The table is plain text, one town to a row, and is parsed once when the module
 * loads. Lookups by name then search the resulting list, so they depend on the spelling in the
 * table.
 */
export type Town = {
  name: string;
  county: string;
  /**
   * The first half of a postcode, such as AB10, not a full one.
   */
  postcode: string;
  latitude: number;
  /**
   * Degrees, negative to the west of Greenwich: Bath has -2.359 and Norwich 1.297.
   */
  longitude: number;
};

/**
 * The order of the fields is fixed, and a comma with a space separates them, so no field may
 * contain that pair. The first row is also the fallback for unknown names.
 */
const rows = `
Aberdeen, Aberdeenshire, AB10, 57.149, -2.094
Bath, Somerset, BA1, 51.381, -2.359
Birmingham, West Midlands, B1, 52.486, -1.890
Bournemouth, Dorset, BH2, 50.720, -1.880
Brighton, East Sussex, BN1, 50.823, -0.137
Bristol, Avon, BS1, 51.455, -2.588
Cambridge, Cambridgeshire, CB2, 52.205, 0.122
Canterbury, Kent, CT1, 51.280, 1.079
Cardiff, South Glamorgan, CF10, 51.481, -3.179
Carlisle, Cumbria, CA3, 54.893, -2.933
Chelmsford, Essex, CM1, 51.736, 0.469
Cheltenham, Gloucestershire, GL50, 51.899, -2.078
Chester, Cheshire, CH1, 53.193, -2.893
Coventry, West Midlands, CV1, 52.407, -1.512
Croydon, Greater London, CR0, 51.376, -0.098
Derby, Derbyshire, DE1, 52.922, -1.476
Dundee, Angus, DD1, 56.462, -2.970
Durham, County Durham, DH1, 54.776, -1.575
Ealing, Greater London, W5, 51.513, -0.305
Edinburgh, Midlothian, EH3, 55.953, -3.188
Enfield, Greater London, EN1, 51.652, -0.081
Exeter, Devon, EX1, 50.722, -3.533
Glasgow, Lanarkshire, G2, 55.864, -4.252
Guildford, Surrey, GU1, 51.236, -0.570
Harrogate, North Yorkshire, HG1, 53.992, -1.542
Hull, East Yorkshire, HU1, 53.744, -0.333
Inverness, Inverness-shire, IV2, 57.478, -4.225
Ipswich, Suffolk, IP1, 52.059, 1.156
Kendal, Cumbria, LA9, 54.328, -2.746
Leeds, West Yorkshire, LS1, 53.801, -1.549
Leicester, Leicestershire, LE1, 52.637, -1.140
Lincoln, Lincolnshire, LN1, 53.231, -0.541
Liverpool, Merseyside, L1, 53.408, -2.992
Manchester, Greater Manchester, M2, 53.481, -2.242
Middlesbrough, Teesside, TS1, 54.574, -1.235
Milton Keynes, Buckinghamshire, MK9, 52.041, -0.759
Newcastle upon Tyne, Tyne and Wear, NE1, 54.978, -1.618
Northampton, Northamptonshire, NN1, 52.240, -0.903
Norwich, Norfolk, NR2, 52.631, 1.297
Nottingham, Nottinghamshire, NG1, 52.955, -1.150
Oxford, Oxfordshire, OX1, 51.752, -1.258
Perth, Perthshire, PH1, 56.395, -3.431
Peterborough, Cambridgeshire, PE1, 52.570, -0.241
Plymouth, Devon, PL1, 50.376, -4.143
Portsmouth, Hampshire, PO1, 50.820, -1.088
Preston, Lancashire, PR1, 53.763, -2.703
Reading, Berkshire, RG1, 51.454, -0.978
Sheffield, South Yorkshire, S1, 53.381, -1.470
Shrewsbury, Shropshire, SY1, 52.708, -2.754
Southampton, Hampshire, SO14, 50.909, -1.404
Stirling, Stirlingshire, FK8, 56.117, -3.937
Swansea, West Glamorgan, SA1, 51.621, -3.944
Swindon, Wiltshire, SN1, 51.558, -1.782
Truro, Cornwall, TR1, 50.263, -5.051
Warrington, Cheshire, WA1, 53.390, -2.597
Winchester, Hampshire, SO23, 51.063, -1.308
Worcester, Worcestershire, WR1, 52.192, -2.220
York, North Yorkshire, YO1, 53.960, -1.080
`;

/**
 * Without the trim, the line breaks at both ends would add two towns with empty names and NaN as
 * coordinates.
 */
export const towns: Town[] = rows
  .trim()
  .split('\n')
  .map((row) => {
    const [name = '', county = '', postcode = '', latitude, longitude] = row.split(', ');
    return { name, county, postcode, latitude: Number(latitude), longitude: Number(longitude) };
  });

/**
 * The match is exact. An unknown or differently written name, such as 'bath', gives Aberdeen and
 * no error.
 */
export const townOf = (name: string): Town => towns.find((town) => town.name === name) ?? (towns[0] as Town);
