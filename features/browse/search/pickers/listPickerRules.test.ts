import { choose, isNewOption, pickerSections } from './listPickerRules';

const models = ['Zoe', '3 Series', 'É-Tron', 'Ibiza', 'i10', 'Citroën C3', 'Clio'];

test('options stand under their letter, and the others behind', () => {
  expect(pickerSections(models, ' ')).toEqual([
    { title: 'C', data: ['Citroën C3', 'Clio'] },
    { title: 'I', data: ['i10', 'Ibiza'] },
    { title: 'Z', data: ['Zoe'] },
    { title: '#', data: ['3 Series', 'É-Tron'] },
  ]);
});

test.each([
  ['CITROEN', ['Citroën C3']],
  [' li', ['Clio']],
  ['e-t', ['É-Tron']],
  ['tesla', []],
])('typing "%s" finds %j', (typed, found) => {
  expect(pickerSections(models, typed).flatMap(({ data }) => data)).toEqual(found);
});

test.each([
  ['Cybertruck', true],
  [' clio ', false],
  ['citroen c3', false],
  ['  ', false],
])('"%s" is a new value: %s', (typed, isNew) => {
  expect(isNewOption(models, typed)).toBe(isNew);
});

test.each<[string[], string, boolean, string[]]>([
  [['Audi'], 'BMW', true, ['Audi', 'BMW']],
  [['Audi', 'BMW', 'Kia'], 'BMW', true, ['Audi', 'Kia']],
  [['Clio'], 'Zoe', false, ['Zoe']],
  [['Clio'], 'Clio', false, []],
])('from %j, a press on %s leaves', (selected, option, multi, left) => {
  expect(choose(selected, option, multi)).toEqual(left);
});
