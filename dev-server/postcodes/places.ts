/**
 * Postcode area, latitude, longitude and main town. `districtRows` has more exact places for some of the
 * districts.
 */
const areaRows = `
AB 57.15 -2.09 Aberdeen; AL 51.75 -0.34 St Albans; B 52.48 -1.89 Birmingham; BA 51.38 -2.36 Bath;
BB 53.75 -2.48 Blackburn; BD 53.79 -1.75 Bradford; BH 50.72 -1.88 Bournemouth; BL 53.58 -2.43 Bolton;
BN 50.83 -0.14 Brighton; BR 51.41 0.02 Bromley; BS 51.45 -2.59 Bristol; BT 54.60 -5.93 Belfast;
CA 54.89 -2.93 Carlisle; CB 52.20 0.12 Cambridge; CF 51.48 -3.18 Cardiff; CH 53.19 -2.89 Chester;
CM 51.74 0.47 Chelmsford; CO 51.89 0.90 Colchester; CR 51.37 -0.10 Croydon; CT 51.28 1.08 Canterbury;
CV 52.41 -1.51 Coventry; CW 53.10 -2.44 Crewe; DA 51.44 0.22 Dartford; DD 56.46 -2.97 Dundee;
DE 52.92 -1.48 Derby; DG 55.07 -3.60 Dumfries; DH 54.78 -1.57 Durham; DL 54.52 -1.55 Darlington;
DN 53.52 -1.13 Doncaster; DT 50.71 -2.44 Dorchester; DY 52.51 -2.09 Dudley; E 51.52 -0.06 London East;
EC 51.52 -0.09 London City; EH 55.95 -3.19 Edinburgh; EN 51.65 -0.08 Enfield; EX 50.72 -3.53 Exeter;
FK 56.00 -3.78 Falkirk; FY 53.82 -3.05 Blackpool; G 55.86 -4.25 Glasgow; GL 51.86 -2.24 Gloucester;
GU 51.24 -0.57 Guildford; GY 49.46 -2.54 Guernsey; HA 51.58 -0.34 Harrow; HD 53.65 -1.78 Huddersfield;
HG 53.99 -1.54 Harrogate; HP 51.75 -0.47 Hemel Hempstead; HR 52.06 -2.72 Hereford; HS 58.21 -6.39 Stornoway;
HU 53.74 -0.33 Hull; HX 53.72 -1.86 Halifax; IG 51.56 0.07 Ilford; IM 54.15 -4.48 Douglas;
IP 52.06 1.16 Ipswich; IV 57.48 -4.22 Inverness; JE 49.19 -2.11 St Helier; KA 55.61 -4.50 Kilmarnock;
KT 51.41 -0.30 Kingston upon Thames; KW 58.98 -2.96 Kirkwall; KY 56.11 -3.16 Kirkcaldy; L 53.41 -2.99 Liverpool;
LA 54.05 -2.80 Lancaster; LD 52.24 -3.38 Llandrindod Wells; LE 52.64 -1.13 Leicester; LL 53.32 -3.83 Llandudno;
LN 53.23 -0.54 Lincoln; LS 53.80 -1.55 Leeds; LU 51.88 -0.42 Luton; M 53.48 -2.24 Manchester;
ME 51.39 0.50 Rochester; MK 52.04 -0.76 Milton Keynes; ML 55.79 -3.99 Motherwell; N 51.56 -0.11 London North;
NE 54.98 -1.62 Newcastle upon Tyne; NG 52.95 -1.15 Nottingham; NN 52.24 -0.90 Northampton; NP 51.59 -3.00 Newport;
NR 52.63 1.30 Norwich; NW 51.54 -0.17 London North West; OL 53.54 -2.12 Oldham; OX 51.75 -1.26 Oxford;
PA 55.85 -4.42 Paisley; PE 52.57 -0.24 Peterborough; PH 56.40 -3.43 Perth; PL 50.37 -4.14 Plymouth;
PO 50.80 -1.09 Portsmouth; PR 53.76 -2.70 Preston; RG 51.46 -0.97 Reading; RH 51.24 -0.17 Redhill;
RM 51.58 0.18 Romford; S 53.38 -1.47 Sheffield; SA 51.62 -3.94 Swansea; SE 51.48 -0.07 London South East;
SG 51.90 -0.20 Stevenage; SK 53.41 -2.16 Stockport; SL 51.51 -0.59 Slough; SM 51.36 -0.19 Sutton;
SN 51.56 -1.78 Swindon; SO 50.91 -1.40 Southampton; SP 51.07 -1.79 Salisbury; SR 54.91 -1.38 Sunderland;
SS 51.54 0.71 Southend-on-Sea; ST 53.00 -2.18 Stoke-on-Trent; SW 51.47 -0.16 London South West;
SY 52.71 -2.75 Shrewsbury; TA 51.02 -3.10 Taunton; TD 55.61 -2.80 Galashiels; TF 52.68 -2.45 Telford;
TN 51.13 0.26 Tunbridge Wells; TQ 50.46 -3.53 Torquay; TR 50.26 -5.05 Truro; TS 54.57 -1.23 Middlesbrough;
TW 51.45 -0.34 Twickenham; UB 51.53 -0.39 Southall; W 51.51 -0.20 London West; WA 53.39 -2.60 Warrington;
WC 51.52 -0.12 London West Central; WD 51.66 -0.40 Watford; WF 53.68 -1.50 Wakefield; WN 53.55 -2.63 Wigan;
WR 52.19 -2.22 Worcester; WS 52.59 -1.98 Walsall; WV 52.59 -2.13 Wolverhampton; YO 53.96 -1.08 York;
ZE 60.15 -1.14 Lerwick`;

/**
 * Each code here has a digit, so it names one district, in the row format of `areaRows`. A
 * district without a row takes its area's position: LS29 has its own row, while LS28 falls back to
 * LS, because `findDistrict` cuts the code at its first digit. The last row must stay without a
 * semicolon. One there would add a row with an empty code, and `locatePostcode` looks up the empty
 * code for text that is no postcode, so it would get a place instead of null.
 */
const districtRows = `
AB25 57.15 -2.11 Aberdeen; AB42 57.51 -1.78 Peterhead; AB55 57.45 -3.13 Keith; AL10 51.76 -0.23 Hatfield;
B15 52.47 -1.92 Edgbaston; B60 52.33 -2.05 Bromsgrove; B77 52.61 -1.66 Tamworth; B91 52.41 -1.77 Solihull;
BA11 51.23 -2.32 Frome; BA20 50.94 -2.64 Yeovil; BB11 53.79 -2.24 Burnley; BD23 53.96 -2.02 Skipton;
BH15 50.72 -1.98 Poole; BN11 50.81 -0.37 Worthing; BN21 50.77 0.28 Eastbourne; BS23 51.35 -2.97 Weston-super-Mare;
BT20 54.66 -5.67 Bangor; BT48 55.00 -7.32 Derry; BT74 54.35 -7.64 Enniskillen; CA11 54.66 -2.75 Penrith;
CA12 54.60 -3.13 Keswick; CB7 52.40 0.26 Ely; CF31 51.51 -3.58 Bridgend; CF48 51.75 -3.38 Merthyr Tydfil;
CH41 53.39 -3.02 Birkenhead; CM20 51.77 0.10 Harlow; CO15 51.79 1.15 Clacton-on-Sea; CT16 51.13 1.30 Dover;
CT9 51.39 1.38 Margate; CV21 52.37 -1.26 Rugby; CV31 52.28 -1.53 Leamington Spa; CV37 52.19 -1.71 Stratford-upon-Avon;
CW8 53.26 -2.55 Northwich; DD8 56.65 -2.89 Forfar; DE14 52.80 -1.64 Burton upon Trent; DE45 53.21 -1.67 Bakewell;
DG9 54.90 -5.03 Stranraer; DL8 54.30 -2.10 Hawes; DN15 53.59 -0.65 Scunthorpe; DN31 53.57 -0.07 Grimsby;
DT4 50.61 -2.46 Weymouth; DY10 52.39 -2.24 Kidderminster; E14 51.51 -0.02 Canary Wharf; E20 51.54 -0.01 Stratford;
EH21 55.94 -3.05 Musselburgh; EH54 55.89 -3.52 Livingston; EX31 51.08 -4.06 Barnstaple; EX39 51.02 -4.21 Bideford;
FK8 56.12 -3.94 Stirling; FK9 56.14 -3.92 Bridge of Allan; G12 55.88 -4.29 Hillhead; G74 55.77 -4.18 East Kilbride;
GL50 51.90 -2.08 Cheltenham; GL7 51.72 -1.97 Cirencester; GU11 51.25 -0.76 Aldershot; GU22 51.31 -0.55 Woking;
GU32 51.00 -0.94 Petersfield; HG4 54.14 -1.52 Ripon; HP11 51.63 -0.75 High Wycombe; HP20 51.82 -0.81 Aylesbury;
HR9 51.91 -2.58 Ross-on-Wye; IP1 52.06 1.15 Ipswich; IP33 52.24 0.71 Bury St Edmunds; IV30 57.65 -3.32 Elgin;
IV51 57.41 -6.19 Portree; KA7 55.46 -4.63 Ayr; KT22 51.30 -0.33 Leatherhead; KW1 58.44 -3.09 Wick;
KY16 56.34 -2.80 St Andrews; KY11 56.07 -3.45 Dunfermline; LA9 54.33 -2.75 Kendal; LA14 54.11 -3.23 Barrow-in-Furness;
LA23 54.38 -2.92 Windermere; LE10 52.54 -1.37 Hinckley; LE65 52.75 -1.47 Ashby-de-la-Zouch; LL11 53.05 -3.00 Wrexham;
LL57 53.23 -4.13 Bangor; LL65 53.31 -4.63 Holyhead; LN11 53.37 0.00 Louth; LS29 53.93 -1.82 Ilkley;
LU7 51.92 -0.66 Leighton Buzzard; M33 53.42 -2.32 Sale; ME14 51.27 0.52 Maidstone; MK40 52.14 -0.47 Bedford;
ML12 55.62 -3.53 Biggar; N1 51.54 -0.10 Islington; NE30 55.02 -1.43 North Shields; NE65 55.35 -1.61 Amble;
NE66 55.41 -1.71 Alnwick; NG18 53.14 -1.20 Mansfield; NG24 53.08 -0.81 Newark-on-Trent; NG31 52.91 -0.64 Grantham;
NN16 52.40 -0.73 Kettering; NP7 51.82 -3.02 Abergavenny; NP16 51.64 -2.67 Chepstow; NR30 52.61 1.73 Great Yarmouth;
NR33 52.46 1.74 Lowestoft; NW3 51.55 -0.17 Hampstead; OL11 53.60 -2.17 Rochdale; OX16 52.06 -1.34 Banbury;
OX28 51.78 -1.49 Witney; PA34 56.41 -5.47 Oban; PE21 52.98 -0.02 Boston; PE30 52.75 0.40 King's Lynn;
PE29 52.33 -0.18 Huntingdon; PH33 56.82 -5.11 Fort William; PH22 57.19 -3.83 Aviemore; PL15 50.64 -4.36 Launceston;
PL25 50.34 -4.79 St Austell; PO19 50.84 -0.78 Chichester; PO30 50.70 -1.29 Newport; PR8 53.65 -3.01 Southport;
RG14 51.40 -1.32 Newbury; RG21 51.27 -1.09 Basingstoke; RH10 51.11 -0.19 Crawley; RH12 51.06 -0.33 Horsham;
S40 53.24 -1.43 Chesterfield; S60 53.43 -1.36 Rotherham; S70 53.55 -1.48 Barnsley; SA31 51.86 -4.31 Carmarthen;
SA61 51.80 -4.97 Haverfordwest; SE10 51.48 0.00 Greenwich; SG5 51.95 -0.28 Hitchin; SK10 53.26 -2.13 Macclesfield;
SK17 53.26 -1.91 Buxton; SL6 51.52 -0.72 Maidenhead; SN15 51.46 -2.12 Chippenham; SO23 51.06 -1.31 Winchester;
SO41 50.76 -1.55 Lymington; SP10 51.21 -1.48 Andover; ST16 52.81 -2.12 Stafford; SW11 51.46 -0.17 Battersea;
SW19 51.42 -0.21 Wimbledon; SY8 52.37 -2.72 Ludlow; SY23 52.41 -4.08 Aberystwyth; TA6 51.13 -3.00 Bridgwater;
TA24 51.20 -3.48 Minehead; TD15 55.77 -2.01 Berwick-upon-Tweed; TD9 55.42 -2.79 Hawick; TN23 51.14 0.87 Ashford;
TN34 50.86 0.58 Hastings; TQ9 50.43 -3.69 Totnes; TR18 50.12 -5.54 Penzance; TR7 50.41 -5.08 Newquay;
TS18 54.56 -1.31 Stockton-on-Tees; TS24 54.69 -1.21 Hartlepool; W5 51.51 -0.30 Ealing; W1A 51.52 -0.14 Marylebone;
WA14 53.39 -2.35 Altrincham; WF10 53.73 -1.36 Castleford; WR11 52.09 -1.95 Evesham; WR14 52.11 -2.32 Malvern;
YO11 54.28 -0.40 Scarborough; YO21 54.49 -0.62 Whitby; YO25 54.01 -0.44 Driffield; YO62 54.25 -1.06 Helmsley`;

/**
 * The position is in decimal degrees, with west negative, as in -2.09 for Aberdeen. The name is
 * the town alone; the code is the key in `places` and not repeated here.
 */
export type Place = { name: string; latitude: number; longitude: number };

/**
 * Built once, when the module loads, with the areas before the districts. That order counts, since
 * `findPlaceByName` takes the first match: "Ipswich" gives IP rather than IP1, and "Newport" gives
 * NP rather than PO30. The semicolon between the tables keeps ZE and AB25 apart; without it both
 * rows would merge into one. `trim` removes the line break before AB, which would otherwise become
 * part of that key. A code listed twice would keep its first position in the order but take the
 * later values.
 */
const places = new Map<string, Place>(
  `${areaRows};${districtRows}`
    .trim()
    .split(/;\s*/)
    .map((row) => {
      // Single spaces part the fields, so a doubled space would shift them. All words after the
      // third field form the name: "KT 51.41 -0.30 Kingston upon Thames" leaves three, which are
      // joined again. A coordinate that is no number becomes NaN without an error, and
      // `postcodeAt` could then no longer sort reliably by distance.
      const [code = '', latitude, longitude, ...name] = row.split(' ');
      return [code, { name: name.join(' '), latitude: Number(latitude), longitude: Number(longitude) }];
    }),
);

/** If `districtRows` lacks the district, returns its area: "LS" for "LS6". */
export const findDistrict = (district: string): Place | undefined =>
  places.get(district) ?? places.get(district.replace(/\d.*/, ''));

/**
 * Applied to both sides of a comparison, so case and outer spaces don't matter. `findPlace`
 * depends on this, as splitting "Leeds, York" at the comma leaves a space before "York". Hyphens
 * and inner spaces still count: "Weston super Mare" does not find Weston-super-Mare.
 */
const normalizeName = (name: string) => name.trim().toLowerCase();

/** Returns the place with its district or area code. "London" finds one of the London areas. */
export function findPlaceByName(name: string): [code: string, Place] | undefined {
  // Full names are tried over all entries before the beginnings of names, so a complete match wins
  // wherever it stands. The second search wants a space after the text and therefore matches whole
  // words: "Newcastle" finds Newcastle upon Tyne, but "Old" does not find Oldham. "London" gets E,
  // the first London area in the table. An empty name finds nothing.
  const normalized = normalizeName(name);
  const all = [...places];
  return (
    all.find((entry) => normalizeName(entry[1].name) === normalized) ??
    all.find((entry) => normalized && normalizeName(entry[1].name).startsWith(`${normalized} `))
  );
}

/**
 * Each call gives a new array, so a caller may sort it without disturbing the order of `places`.
 * The `Place` objects in it are shared, however, and a change to one would show in every later
 * lookup. `postcodeAt` relies on the codes to tell both kinds apart: LS has no digit and becomes
 * LS1 1AA, while LS29 is used as it is.
 */
export const getAllPlaces = (): [code: string, Place][] => [...places];
