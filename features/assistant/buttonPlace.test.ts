/*
 * Checks where the assistant's button is placed among the controls, texts and cards of a page, and
 * how much room is left above it for the greeting. Areas are measured from the top left of the
 * window, but the expected places from its bottom and right edges.
 */
import type { Area } from '@/ui/controlAreas';
import { placeButton } from './buttonPlace';

/** A phone of 390 by 844 points: the button's lowest place reaches from 668 to 732. */
const space = { width: 390, height: 844, bottom: 112, greetingWidth: 260 };
const area = (
  left: number,
  top: number,
  right: number,
  bottom: number,
  kind: Area['kind'] = 'control',
): Area => ({ kind, left, top, right, bottom });
/** One below the other, all over the page. */
const rows = (right: number, high: number, kind?: Area['kind']) =>
  Array.from({ length: 14 }, (_, row) => area(20, row * (high + 4), right, row * (high + 4) + high, kind));

// The switch covers 700 to 730. Steps of 8 points lift the button from 112 to 144, where its lower
// edge is at 844 - 144 = 700 and just clears the switch.
test.each<[page: string, areas: Area[], place: { bottom: number; right: number } | null]>([
  ['an empty one', [], { bottom: 112, right: 16 }],
  [
    'one with controls elsewhere',
    [area(20, 668, 310, 732), area(320, 732, 380, 780)],
    { bottom: 112, right: 16 },
  ],
  ['one with a switch in the corner', [area(320, 700, 370, 730)], { bottom: 144, right: 16 }],
  ['one with a gap for the button at the edge', [area(20, 0, 320, 844)], { bottom: 112, right: 6 }],
  ['a list of records, whose margin is free', rows(370, 76), { bottom: 112, right: -32 }],
  ['a text as wide as the page', [area(20, 0, 370, 844, 'text')], { bottom: 112, right: -44 }],
  [
    'a card with a text and a small button',
    [area(20, 0, 370, 844, 'card'), area(36, 0, 354, 660, 'text'), area(326, 690, 370, 734)],
    { bottom: 160, right: -32 },
  ],
  [
    'a row of cards that runs out of the window',
    [...rows(370, 76), area(0, 600, 500, 740, 'card')],
    { bottom: 248, right: -32 },
  ],
  ['one that is a control all over', [area(0, 0, 390, 844)], null],
])('%s', (_, areas, place) => {
  const found = placeButton(space, areas);
  expect(found && { bottom: found.bottom, right: found.right }).toEqual(place);
});

// The greeting spans 114 to 374, so an area that ends at 100 doesn't count. One that reaches down
// to 700 gives 668 - 700 = -32.
test.each<[areas: Area[], room: number]>([
  [[], 668],
  [[area(20, 500, 370, 600)], 68],
  [[area(20, 500, 370, 600, 'text')], 68],
  [[area(20, 500, 100, 600)], 668],
  [[area(150, 640, 300, 700)], -32],
])('over %j the greeting has %i points', (areas, room) => {
  expect(placeButton(space, areas)?.room).toBe(room);
});
