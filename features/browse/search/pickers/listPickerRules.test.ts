/*
 * Checks how options are grouped, searched and toggled, with small lists and no rendering.
 */
import { getPickerSections, isNewOption, toggleOption } from './listPickerRules';

const models = ['Zoe', '3 Series', 'É-Tron', 'Ibiza', 'i10', 'Citroën C3', 'Clio'];

// `É` isn't between A and Z, so `É-Tron` lands under `#`. Input of one space filters nothing.
test('groups options by letter, and puts the others last', () => {
  expect(getPickerSections(models, ' ')).toEqual([
    { title: 'C', data: ['Citroën C3', 'Clio'] },
    { title: 'I', data: ['i10', 'Ibiza'] },
    { title: 'Z', data: ['Zoe'] },
    { title: '#', data: ['3 Series', 'É-Tron'] },
  ]);
});

// Accents, capitals and outer spaces in the input make no difference.
test.each([
  ['CITROEN', ['Citroën C3']],
  [' li', ['Clio']],
  ['e-t', ['É-Tron']],
  ['tesla', []],
])('typing "%s" finds %j', (input, found) => {
  expect(getPickerSections(models, input).flatMap(({ data }) => data)).toEqual(found);
});

test.each([
  ['Cybertruck', true],
  [' clio ', false],
  ['citroen c3', false],
  ['  ', false],
])('"%s" is a new value: %s', (input, isNew) => {
  expect(isNewOption(models, input)).toBe(isNew);
});

// Without `multi`, a press replaces the selection, or empties it if the option was already chosen.
test.each<[string[], string, boolean, string[]]>([
  [['Audi'], 'BMW', true, ['Audi', 'BMW']],
  [['Audi', 'BMW', 'Kia'], 'BMW', true, ['Audi', 'Kia']],
  [['Clio'], 'Zoe', false, ['Zoe']],
  [['Clio'], 'Clio', false, []],
])('with %j selected, pressing %s changes the selection', (selected, option, multi, left) => {
  expect(toggleOption(selected, option, multi)).toEqual(left);
});
