/*
 * Turns compact text tables of vehicles into Model records. A table maps a body type to a block of
 * rows; modelsFrom cuts the block into lines and modelOf takes each line apart, looking up the
 * short fuel and gearbox codes in two maps. Both exported lists are built once, when the module
 * loads, so the maps and the table have to be defined above them.
 */
import type { Vehicle } from '../listings/records';

/**
 * One parsed table row. A nullable number is null where the row has a dash, which is not the same
 * as zero: the electric cars have null for combinedMpg but 0 for co2Emissions.
 */
export type Model = {
  vehicleType: Vehicle['vehicleType'];
  /**
   * The table key, such as ESTATE or HGV_BOX, or an empty string for motorcycles.
   * createRandomFeatures chooses body extras by this value.
   */
  bodyType: string;
  make: string;
  model: string;
  /**
   * Everything after the second comma of the name column, with any further commas put back.
   */
  variant: string;
  /**
   * A value from the fuels map, or the code itself if the map does not have it. Caravans have a
   * dash in this column, so their fuelType is "-".
   */
  fuelType: string;
  /**
   * Follows the same rule as fuelType, with the gearboxes map.
   */
  transmission: string;
  /**
   * In cc. Null for electric cars as well as for caravans, which have no engine.
   */
  engineSize: number | null;
  bhp: number | null;
  zeroTo60Mph: number | null;
  topSpeedMph: number | null;
  torqueNm: number | null;
  combinedMpg: number | null;
  co2Emissions: number | null;
  /**
   * A dash becomes an empty string here and not null, as for motorcycles and caravans.
   */
  driveType: string;
  doors: number | null;
  seats: number | null;
  /**
   * May equal lastYear. Such a row still writes the year twice, as in 2022-2022, because modelOf
   * needs a number on both sides of the hyphen.
   */
  firstYear: number;
  lastYear: number;
  /**
   * In pounds, without separators in the table, because Number would turn 19,500 into NaN.
   * createRandomFeatures derives the amount of equipment from it.
   */
  newPrice: number;
};

/**
 * createRandomFeatures compares fuelType with ELECTRIC and PLUGIN_HYBRID. Both sides are plain
 * strings, so type checking would not notice if a value were renamed in only one place.
 */
const fuels: Record<string, string> = {
  P: 'PETROL',
  D: 'DIESEL',
  E: 'ELECTRIC',
  H: 'HYBRID',
  HP: 'PETROL_HYBRID',
  HD: 'DIESEL_HYBRID',
  X: 'PLUGIN_HYBRID',
};
/**
 * Looked up with the second code of the facts column: in "H C 1798" the H is the fuel and the C is
 * CVT.
 */
const gearboxes: Record<string, string> = { M: 'MANUAL', A: 'AUTOMATIC', S: 'SEMI_AUTOMATIC', C: 'CVT' };

// Make, model, version | fuel, gearbox, cc, bhp, 0-60, mph, Nm, mpg, CO2, drive, doors, seats | built | £ when new
const table: Record<string, string> = {
  HATCHBACK: `
Ford, Fiesta, 1.0 EcoBoost ST-Line | P M 999 100 10.5 113 170 56.5 113 FWD 5 5 | 2017-2023 | 19500
Ford, Focus, 1.0 EcoBoost Titanium | P M 999 125 10.0 124 200 52.3 121 FWD 5 5 | 2018-2024 | 25200
Volkswagen, Golf, 1.5 TSI Life | P M 1498 130 9.2 133 200 52.3 122 FWD 5 5 | 2020-2024 | 26400
Volkswagen, Golf, 2.0 TSI GTI | P A 1984 245 6.2 155 370 38.2 168 FWD 5 5 | 2020-2024 | 37900
Volkswagen, Polo, 1.0 TSI Match | P M 999 95 10.8 116 175 53.3 120 FWD 5 5 | 2018-2024 | 20100
Vauxhall, Corsa, 1.2 Turbo SE Premium | P M 1199 100 9.9 121 205 53.3 122 FWD 5 5 | 2019-2023 | 20800
Vauxhall, Astra, 1.6 CDTi SRi | D M 1598 110 10.2 124 300 72.4 103 FWD 5 5 | 2015-2019 | 21500
MINI, Hatch, 1.5 Cooper Classic | P M 1499 136 8.0 130 220 50.4 127 FWD 3 4 | 2018-2023 | 21900
Toyota, Yaris, 1.5 Hybrid Design | HP C 1490 116 9.7 109 120 68.9 92 FWD 5 5 | 2020-2024 | 22600
Toyota, Corolla, 1.8 Hybrid Icon Tech | H C 1798 122 10.9 112 142 62.8 101 FWD 5 5 | 2019-2024 | 27800
Honda, Jazz, 1.5 i-MMD EX | H C 1498 109 9.4 108 253 62.8 102 FWD 5 5 | 2020-2024 | 22700
Kia, Picanto, 1.0 2 | P M 998 66 13.8 100 96 58.9 109 FWD 5 4 | 2017-2024 | 13600
Hyundai, i10, 1.0 MPi SE Connect | P M 998 67 14.6 97 96 56.5 114 FWD 5 4 | 2020-2024 | 14200
Peugeot, 208, 1.2 PureTech Allure | P M 1199 100 9.9 117 205 54.3 119 FWD 5 5 | 2019-2024 | 21700
Citroën, C3, 1.2 PureTech Shine | P M 1199 83 13.0 105 118 52.3 122 FWD 5 5 | 2017-2023 | 17600
Renault, Clio, 1.0 TCe Iconic | P M 999 91 12.2 112 160 54.3 118 FWD 5 5 | 2019-2024 | 18900
SEAT, Leon, 1.5 TSI EVO FR | P M 1498 150 8.7 135 250 50.4 127 FWD 5 5 | 2020-2024 | 26900
Skoda, Fabia, 1.0 TSI Colour Edition | P M 999 95 10.6 115 175 56.5 114 FWD 5 5 | 2018-2021 | 17300
Fiat, 500, 1.2 Lounge | P M 1242 69 12.9 99 102 49.6 128 FWD 3 4 | 2015-2020 | 14500
Nissan, Leaf, 40kWh N-Connecta | E A - 150 7.9 90 320 - 0 FWD 5 5 | 2018-2023 | 31900
Renault, Zoe, R135 GT Line | E A - 135 9.5 87 245 - 0 FWD 5 5 | 2020-2023 | 33000
BMW, 1 Series, 118i M Sport | P A 1499 136 8.5 132 220 47.1 137 FWD 5 5 | 2019-2024 | 30700
Audi, A3, 35 TFSI S line Sportback | P A 1498 150 8.4 139 250 50.4 127 FWD 5 5 | 2020-2024 | 32400
Mercedes-Benz, A-Class, A180 AMG Line | P A 1332 136 9.2 134 200 47.9 133 FWD 5 5 | 2018-2024 | 30600
Mazda, Mazda2, 1.5 Skyactiv-G Sport Nav | P M 1496 90 9.7 114 148 60.1 107 FWD 5 5 | 2019-2023 | 19700
Ford, Focus, 1.6 TDCi Zetec | D M 1560 109 10.9 117 240 62.8 119 FWD 5 5 | 2009-2012 | 18500
Toyota, Aygo, 1.0 VVT-i Go | P M 998 67 13.7 98 93 64.2 106 FWD 5 4 | 2009-2013 | 9200
Volkswagen, Golf, 1.6 TDI Match | D M 1598 105 11.3 118 250 62.8 119 FWD 5 5 | 2010-2013 | 20900
Nissan, Micra, 1.2 Acenta | P M 1198 80 13.7 105 110 56.5 115 FWD 5 5 | 2011-2015 | 12300`,
  SEDAN: `
BMW, 3 Series, 320d M Sport | D A 1995 190 7.1 146 400 60.1 123 RWD 4 5 | 2019-2023 | 41200
BMW, 3 Series, 330e M Sport | X A 1998 292 5.9 143 420 188.3 34 RWD 4 5 | 2020-2024 | 44600
BMW, 5 Series, 520d SE | D A 1995 190 7.5 146 400 57.6 128 RWD 4 5 | 2017-2022 | 43300
Audi, A4, 35 TDI Sport | D A 1968 163 8.2 137 380 57.6 128 FWD 4 5 | 2019-2023 | 37600
Mercedes-Benz, C-Class, C220d AMG Line | D A 1993 200 7.3 152 440 61.4 120 RWD 4 5 | 2021-2024 | 46100
Jaguar, XE, 2.0d R-Dynamic S | D A 1999 180 7.9 140 430 57.7 128 RWD 4 5 | 2019-2022 | 34900
Tesla, Model 3, Long Range AWD | E A - 440 4.2 145 493 - 0 AWD 4 5 | 2019-2024 | 48500
Volkswagen, Passat, 2.0 TDI SE Business | D M 1968 150 8.7 137 340 62.8 118 FWD 4 5 | 2016-2020 | 28100
Polestar, Polestar 2, Long Range Single Motor | E A - 231 7.1 99 330 - 0 FWD 5 5 | 2021-2024 | 46900
BMW, 3 Series, 320d SE | D M 1995 184 7.7 146 380 60.1 125 RWD 4 5 | 2010-2012 | 28200`,
  ESTATE: `
Skoda, Octavia, 2.0 TDI SE L Estate | D A 1968 150 8.7 139 360 64.2 115 FWD 5 5 | 2020-2024 | 30300
Volvo, V60, B4 R-Design Plus | D A 1969 197 7.1 112 420 53.3 138 FWD 5 5 | 2020-2023 | 41500
Volvo, V90, 2.0 D4 Momentum Plus | D A 1969 190 8.2 140 400 51.4 144 FWD 5 5 | 2017-2021 | 42600
Audi, A6 Avant, 40 TDI Sport | D A 1968 204 8.3 150 400 54.3 136 FWD 5 5 | 2018-2023 | 44200
BMW, 3 Series Touring, 320d xDrive M Sport | D A 1995 190 7.5 143 400 54.3 136 AWD 5 5 | 2019-2024 | 44900
Volkswagen, Passat, 2.0 TDI SE Business Estate | D A 1968 150 8.9 135 360 57.6 129 FWD 5 5 | 2019-2023 | 32400
Ford, Focus, 1.0 EcoBoost Active Estate | P M 999 125 10.3 122 200 49.6 129 FWD 5 5 | 2019-2024 | 27100
Toyota, Corolla Touring Sports, 1.8 Hybrid Design | H C 1798 122 11.1 112 142 61.4 104 FWD 5 5 | 2019-2024 | 30100
Peugeot, 308 SW, 1.5 BlueHDi Allure | D A 1499 130 10.9 129 300 61.7 120 FWD 5 5 | 2018-2021 | 28400
Volvo, V50, 1.6 DRIVe SE | D M 1560 115 11.3 118 270 65.7 114 FWD 5 5 | 2010-2012 | 23400`,
  SUV: `
Nissan, Qashqai, 1.3 DIG-T N-Connecta | P M 1332 140 10.2 122 240 44.8 143 FWD 5 5 | 2018-2021 | 27600
Nissan, Juke, 1.0 DIG-T Tekna | P M 999 114 10.4 112 200 47.9 135 FWD 5 5 | 2019-2024 | 24800
Kia, Sportage, 1.6 CRDi 2 | D M 1598 115 11.8 109 280 55.4 132 FWD 5 5 | 2018-2021 | 25900
Kia, Niro EV, 64kWh 3 | E A - 204 7.6 104 395 - 0 FWD 5 5 | 2019-2022 | 38200
Hyundai, Tucson, 1.6 T-GDi Hybrid Premium | H A 1598 230 8.0 120 350 49.6 129 FWD 5 5 | 2021-2024 | 35600
Hyundai, Kona Electric, 64kWh Premium | E A - 204 7.6 104 395 - 0 FWD 5 5 | 2018-2023 | 37900
Land Rover, Range Rover Evoque, D180 R-Dynamic S | D A 1999 180 8.8 127 430 43.6 171 4WD 5 5 | 2019-2021 | 41800
Land Rover, Discovery Sport, D165 S | D A 1998 163 9.9 121 380 42.9 173 4WD 5 7 | 2020-2024 | 41300
Volvo, XC40, T3 Momentum | P A 1477 163 9.3 112 265 40.9 156 FWD 5 5 | 2019-2022 | 30200
Volvo, XC60, B5 Inscription | HD A 1969 235 7.1 112 480 42.8 173 AWD 5 5 | 2020-2023 | 48900
Volvo, XC90, B5 Momentum | D A 1969 235 7.3 112 480 42.2 174 AWD 5 7 | 2019-2023 | 56700
Audi, Q3, 35 TFSI Sport | P A 1498 150 9.2 131 250 42.2 152 FWD 5 5 | 2018-2024 | 34100
Audi, Q5, 40 TDI quattro S line | D A 1968 204 7.6 138 400 44.8 165 AWD 5 5 | 2019-2023 | 48300
BMW, X1, sDrive18d xLine | D A 1995 150 9.3 127 350 56.5 132 FWD 5 5 | 2019-2022 | 35600
BMW, X3, xDrive20d M Sport | D A 1995 190 8.0 132 400 46.3 159 AWD 5 5 | 2018-2023 | 46700
Volkswagen, Tiguan, 2.0 TDI R-Line | D A 1968 150 9.3 126 340 47.9 154 FWD 5 5 | 2018-2023 | 36800
Volkswagen, T-Roc, 1.5 TSI SEL | P M 1498 150 8.3 127 250 45.6 141 FWD 5 5 | 2018-2024 | 28400
Toyota, RAV4, 2.5 VVT-i Hybrid Excel | H C 2487 222 8.1 112 221 50.4 128 AWD 5 5 | 2019-2024 | 41600
Mazda, CX-5, 2.0 Skyactiv-G SE-L Nav | P M 1998 165 10.3 125 213 41.5 154 FWD 5 5 | 2018-2023 | 28500
Dacia, Duster, 1.3 TCe Comfort | P M 1332 130 10.6 120 240 45.6 140 FWD 5 5 | 2019-2024 | 17300
Skoda, Kodiaq, 2.0 TDI SE L | D A 1968 150 9.8 122 340 47.1 157 FWD 5 7 | 2018-2023 | 37100
Ford, Kuga, 2.5 PHEV ST-Line X | X C 2488 225 9.2 125 200 201.8 32 FWD 5 5 | 2020-2024 | 38700
Ford, Puma, 1.0 EcoBoost mHEV Titanium | P M 999 125 9.8 119 200 52.3 121 FWD 5 5 | 2020-2024 | 24600
Peugeot, 3008, 1.5 BlueHDi GT Line | D A 1499 130 11.5 119 300 56.5 130 FWD 5 5 | 2018-2022 | 33300
Tesla, Model Y, Long Range AWD | E A - 384 4.8 135 493 - 0 AWD 5 5 | 2022-2024 | 54900
MG, ZS EV, Trophy Long Range | E A - 156 8.2 108 280 - 0 FWD 5 5 | 2021-2024 | 32400
Porsche, Macan, 2.0 PDK | P A 1984 265 6.2 144 400 27.4 228 AWD 5 5 | 2019-2023 | 51900
Lexus, NX, 300h F Sport | H C 2494 197 9.1 112 210 38.7 167 AWD 5 5 | 2018-2021 | 41900
Honda, CR-V, 2.2 i-DTEC EX | D M 2199 150 9.6 118 350 43.5 171 4WD 5 5 | 2010-2012 | 28900
Nissan, Qashqai, 1.5 dCi Acenta | D M 1461 110 12.4 108 240 57.6 129 FWD 5 5 | 2011-2013 | 20600`,
  COUPE: `
Audi, TT, 45 TFSI S line | P A 1984 245 5.9 155 370 38.2 168 FWD 3 4 | 2018-2023 | 41700
BMW, 4 Series, 420i M Sport | P A 1998 184 7.5 149 300 42.8 149 RWD 2 4 | 2020-2024 | 41900
Mercedes-Benz, C-Class, C220d AMG Line Coupe | D A 1950 194 7.0 149 400 56.5 131 RWD 2 4 | 2018-2022 | 42700
Toyota, GT86, 2.0 Pro | P M 1998 200 7.6 140 205 33.2 191 RWD 2 4 | 2015-2020 | 28900
Ford, Mustang, 5.0 V8 GT | P M 5038 450 4.6 155 529 22.8 277 RWD 2 4 | 2018-2023 | 44500`,
  CONVERTIBLE: `
Mazda, MX-5, 2.0 Skyactiv-G Sport Nav | P M 1998 184 6.5 136 205 40.9 155 RWD 2 2 | 2018-2024 | 28500
MINI, Convertible, 2.0 Cooper S Sport | P A 1998 192 7.1 143 280 42.8 150 FWD 2 4 | 2018-2024 | 29900
BMW, Z4, sDrive20i M Sport | P A 1998 197 6.6 149 320 40.4 159 RWD 2 2 | 2019-2024 | 42400
Audi, A5 Cabriolet, 40 TFSI S line | P A 1984 204 7.2 150 320 38.2 168 FWD 2 4 | 2019-2023 | 47700`,
  MPV: `
Volkswagen, Touran, 1.5 TSI SE Family | P A 1498 150 9.0 129 250 42.8 149 FWD 5 7 | 2018-2023 | 33900
Ford, S-MAX, 2.0 EcoBlue Titanium | D A 1995 150 10.8 122 370 47.1 157 FWD 5 7 | 2018-2022 | 34400
Citroën, Grand C4 SpaceTourer, 1.5 BlueHDi Flair | D M 1499 130 11.3 130 300 55.4 134 FWD 5 7 | 2018-2021 | 29700
SEAT, Alhambra, 2.0 TDI SE L | D A 1968 150 10.3 123 340 44.8 165 FWD 5 7 | 2016-2020 | 34300
Dacia, Jogger, 1.0 TCe Expression | P M 999 110 11.2 114 200 48.7 130 FWD 5 7 | 2022-2024 | 18900`,
  PICKUP_TRUCK: `
Ford, Ranger, 2.0 EcoBlue Wildtrak | D A 1996 213 10.0 112 500 33.6 220 4WD 4 5 | 2019-2022 | 38900
Toyota, Hilux, 2.4 D-4D Invincible | D A 2393 150 12.8 106 400 33.2 223 4WD 4 5 | 2017-2022 | 35700
Isuzu, D-Max, 1.9 V-Cross | D A 1898 164 12.7 112 360 30.7 241 4WD 4 5 | 2021-2024 | 37800
Mitsubishi, L200, 2.3 DI-D Barbarian | D M 2268 150 11.9 107 400 32.8 225 4WD 4 5 | 2019-2021 | 33600`,
  VAN: `
Volkswagen, Transporter, 2.0 TDI T32 Highline | D A 1968 150 11.9 113 340 38.2 195 FWD 5 3 | 2018-2023 | 38600
Ford, Transit Custom, 2.0 EcoBlue 300 Limited | D M 1996 130 12.4 109 385 41.5 179 FWD 5 3 | 2018-2023 | 33400
Vauxhall, Vivaro, 1.5 Turbo D 2900 Dynamic | D M 1499 120 12.9 112 300 46.3 159 FWD 5 3 | 2019-2024 | 29900
Mercedes-Benz, Vito, 116 CDI Premium | D A 1950 163 10.8 118 380 40.4 184 RWD 5 3 | 2019-2024 | 36900`,
};

/**
 * Values are matched to fields by position alone, so a row must have all its columns in the order
 * of the table's heading. For example, "P M 999 100 10.5 113 170 56.5 113 FWD 5 5" becomes PETROL,
 * MANUAL, 999 cc, 100 bhp, 10.5 seconds to 60 mph, 113 mph, 170 Nm, 56.5 mpg, 113 for CO2, FWD, 5
 * doors and 5 seats.
 */
function modelOf(bodyType: string, row: string): Model {
  // The separator includes its spaces. The empty defaults let a short row through without an
  // exception: its texts come out blank and its missing numbers as NaN.
  const [name = '', facts = '', years = '', price] = row.split(' | ');
  // Names are split at commas and not at spaces, since makes and models can contain spaces, as in
  // "Land Rover, Range Rover Evoque, D180 R-Dynamic S".
  const [make = '', model = '', ...variant] = name.split(', ');
  // Exactly one space may stand between two facts. A second one would add an empty entry, which
  // Number reads as 0, and would shift the values after it by one field.
  const [fuel = '', gearbox = '', ...figures] = facts.split(' ');
  // Ten values remain once fuel and gearbox are taken off. Only the drive type is text, so it
  // alone gets a default and bypasses toNumber.
  const [cc, bhp, zeroTo60, mph, torque, mpg, co2, driveType = '', doors, seats] = figures;
  // "2017-2023" gives 2017 and 2023. Without a hyphen there would be no second element, and
  // lastYear would become NaN.
  const [firstYear, lastYear] = years.split('-').map(Number);
  // The dash needs its own case because Number('-') is NaN. A value that is absent altogether also
  // gives NaN, so an unknown figure has to be written as a dash. A written 0 stays 0.
  const toNumber = (figure?: string) => (figure === '-' ? null : Number(figure));
  // The HGV_ prefix and the exact key MOTORCYCLE are the only special cases. All other keys give
  // CAR, including VAN, CAMPERVAN and CARAVAN, which stay distinguishable by their bodyType. For a
  // motorcycle the key says no more than the vehicle type, so its bodyType is left blank below.
  const vehicleType = bodyType.startsWith('HGV_') ? 'HGV' : bodyType === 'MOTORCYCLE' ? bodyType : 'CAR';
  return {
    vehicleType,
    bodyType: vehicleType === 'MOTORCYCLE' ? '' : bodyType,
    make,
    model,
    variant: variant.join(', '),
    fuelType: fuels[fuel] ?? fuel,
    transmission: gearboxes[gearbox] ?? gearbox,
    engineSize: toNumber(cc),
    bhp: toNumber(bhp),
    zeroTo60Mph: toNumber(zeroTo60),
    topSpeedMph: toNumber(mph),
    torqueNm: toNumber(torque),
    combinedMpg: toNumber(mpg),
    co2Emissions: toNumber(co2),
    driveType: driveType === '-' ? '' : driveType,
    doors: toNumber(doors),
    seats: toNumber(seats),
    firstYear: Number(firstYear),
    lastYear: Number(lastYear),
    newPrice: Number(price),
  };
}

/** The keys are body types, or MOTORCYCLE. The columns are listed above `HATCHBACK`. */
export const modelsFrom = (table: Record<string, string>): Model[] =>
  Object.entries(table).flatMap(([bodyType, rows]) =>
    rows
      .trim()
      .split('\n')
      .map((row) => modelOf(bodyType, row)),
  );

/**
 * Follows the order of the table, from hatchbacks to vans. Each block of rows begins with a line
 * break after the backtick, and modelsFrom trims it off, as it would otherwise be parsed as a
 * model without a name. A blank line between two rows is not removed, so the rows must follow each
 * other directly.
 */
export const models = modelsFrom(table);

/**
 * Kept apart from the everyday models but read by the same parser, so the column rules are the
 * same. The keys matter here: HGV_TIPPER gives vehicle type HGV with the whole key as its body
 * type. Caravans write a dash for each of their twelve facts, which makes every figure null;
 * leaving the dashes out would produce NaN instead. A dash can also mark a single unknown, such as
 * the missing CO2 figure of the Mazda Bongo Friendee.
 */
export const rareModels = modelsFrom({
  MOTORCYCLE: `
Triumph, Street Triple, 765 RS | P M 765 121 3.2 150 79 54.3 122 - - 2 | 2020-2021 | 10300
BMW, R 1250 GS, TE Exclusive | P M 1254 136 3.5 125 143 59.4 110 - - 2 | 2019-2020 | 15500
Honda, CB650R, Neo Sports Café | P M 649 94 3.9 130 63 57.6 112 - - 2 | 2021-2022 | 7400
Vespa, GTS, 300 Super | P C 278 23 - 75 26 85.6 73 - - 2 | 2022-2022 | 6300`,
  HGV_BOX: `
DAF, LF, 180 FA Box Body | D A 4462 180 - 56 700 - - RWD 2 3 | 2018-2019 | 54000`,
  HGV_TRACTOR_UNIT: `
Scania, R 450, Highline 6x2 | D A 12742 450 - 56 2350 - - RWD 2 2 | 2019-2020 | 98000`,
  HGV_TIPPER: `
Iveco, Eurocargo, 75E16 Tipper | D M 4485 160 - 56 580 - - RWD 2 3 | 2016-2017 | 46000`,
  CAMPERVAN: `
Volkswagen, California, 2.0 TDI Ocean 4MOTION | D A 1968 204 9.6 125 450 32.5 229 4WD 4 4 | 2021-2021 | 74900
Ford, Transit Custom Nugget, 2.0 EcoBlue 150 | D M 1996 150 12.3 109 390 36.7 203 FWD 4 5 | 2020-2022 | 63300
Mazda, Bongo Friendee, 2.5 V6 Auto Free Top | P A 2495 160 - 99 210 22.6 - RWD 4 6 | 2004-2004 | 21000`,
  CARAVAN: `
Bailey, Unicorn, Cadiz | - - - - - - - - - - - - | 2021-2021 | 28500
Swift, Sprite, Major 4 EB | - - - - - - - - - - - - | 2017-2017 | 17900
Adria, Altea, 622 DK Avon | - - - - - - - - - - - - | 2019-2019 | 19800`,
});
