/*
 * Checks the CSV reader in two layers: `parseCsv` splits text into fields, and `parseRows` turns
 * these into vehicles or reported failures. Many cases pin down inputs that could silently give a
 * wrong price or mileage.
 */
import { CSV_TEMPLATE, parseCsv, parseRows } from './bulkCsv';

// Quoted and plain parts of a field are joined, so `£"15,000"` gives £15,000. The mark in `12"
// wheels` has no partner and is dropped.
test.each<[string, string[][]]>([
  ['', [['']]],
  ['a,b\r\nc\rd\n', [['a', 'b'], ['c'], ['d']]],
  ['a\n\nb', [['a'], [''], ['b']]],
  ['£"15,000",x"y"z', [['£15,000', 'xyz']]],
  ['"say ""no""","",""""', [['say "no"', '', '"']]],
  ['"two\r\nlines",b', [['two\r\nlines', 'b']]],
  ['12" wheels,b\nc', [['12 wheels', 'b'], ['c']]],
])('splits %j into the fields %j', (text, rows) => expect(parseCsv(text)).toEqual(rows));

// In "1.2.3", parsing stops at the second point. As a mileage, "45.000" keeps all its digits,
// while the ".5" of "12.5" is cut off.
test.each<[string, number, number]>([
  ['"£15,000","45,000 miles"', 15_000, 45_000],
  ['-5000,-5', 5000, 5],
  ['1.2.3,45000.0', 1.2, 45_000],
  ['0,12.5', 0, 12],
  ['9995.50,"45.000"', 9995.5, 45_000],
  ['"£15,000.00",450', 15_000, 450],
  ['950,120 000', 950, 120_000],
  ['950,"120,000",', 950, 120_000],
])('%s is read as £%d and %d miles', (figures, price, mileage) => {
  const { rows, unreadable } = parseRows(`vrm\nab12 cde,${figures}`);
  expect(unreadable).toEqual([]);
  expect(rows).toEqual([{ line: 2, vrm: 'AB12CDE', price, mileage, images: [] }]);
});

// Unquoted, `£8,995` arrives as the fields `£8` and `995`, which is reported instead of read as
// £8. The valid row after each case must still be imported.
test.each([
  ['AB12CDE,POA,45000', 'AB12CDE', /price/],
  ['AB12CDE,15000,TBC', 'AB12CDE', /mileage/],
  ['AB12CDE,15000', 'AB12CDE', /mileage/],
  ['AB12CDE,12k,45000', 'AB12CDE', /price/],
  ['AB12CDE,£12.500,45000', 'AB12CDE', /price/],
  ['AB12CDE,"12.500,00",45000', 'AB12CDE', /price/],
  ['AB12CDE,8500-9000,45000', 'AB12CDE', /price/],
  ['AB12CDE,15000,45000 miles 1 owner', 'AB12CDE', /mileage/],
  ['AB12CDE,15000,45000 1', 'AB12CDE', /mileage/],
  ['AB12CDE,£8,995', 'AB12CDE', /quotation marks/],
  ['AB12CDE,8995,45,000,https://a', 'AB12CDE', /quotation marks/],
  [',15000,45000', 'Row 2', /registration/],
])('reports %j as unreadable', (row, vrm, message) => {
  const { rows, unreadable } = parseRows(`vrm,price,mileage\n${row}\nOK70OKK,1,1`);
  expect(unreadable).toEqual([{ line: 2, vrm, message: expect.stringMatching(message) }]);
  expect(rows.map((one) => one.vrm)).toEqual(['OK70OKK']);
});

// The stray mark pairs with the one before `8,500`, so the second line ends up inside a field of
// the first. Its registration is recovered from there.
test.each([
  'AB12CDE,"15000,45000\nXY22ZAB,"8,500",72000\nOK70OKK,1,1',
  'AB12CDE,15000,45000,"https://a\nXY22ZAB,"8,500",72000\nOK70OKK,1,1',
])('reports all vehicles that an extra quotation mark in %j makes unreadable', (text) => {
  const { rows, unreadable } = parseRows(`vrm\n${text}`);
  expect(unreadable.map(({ vrm }) => vrm)).toEqual(['AB12CDE', 'XY22ZAB']);
  expect(rows.map(({ vrm }) => vrm)).toEqual(['OK70OKK']);
});

test('reads the template and photos, and skips blank rows and extra columns', () => {
  expect(parseRows(CSV_TEMPLATE).rows.map(({ vrm, images }) => [vrm, images.length])).toEqual([
    ['AB12CDE', 2],
    ['XY22ZAB', 1],
  ]);
  const { rows, unreadable } = parseRows('vrm\n\n ,,,\nA1,1,1," https://a | |https://b \nhttps://c",more\n');
  expect(rows).toEqual([
    { line: 4, vrm: 'A1', price: 1, mileage: 1, images: ['https://a', 'https://b', 'https://c'] },
  ]);
  expect(unreadable).toEqual([]);
});
