import type { Area } from '@/ui/controlAreas';
import { placeButton } from './buttonPlace';

/** A phone of 390 by 844 points: the button's lowest place reaches from 668 to 732. */
const space = { width: 390, height: 844, bottom: 112, greetingWidth: 260 };
const area = (left: number, top: number, right: number, bottom: number): Area => ({
  left,
  top,
  right,
  bottom,
});
const rows = (right: number, from = 0) =>
  Array.from({ length: 14 }, (_, row) => area(20, from + row * 60, right, from + row * 60 + 56));

test.each<[page: string, controls: Area[], place: { bottom: number; right: number } | null]>([
  ['an empty one', [], { bottom: 112, right: 16 }],
  [
    'one with controls elsewhere',
    [area(20, 668, 310, 732), area(320, 732, 380, 780)],
    { bottom: 112, right: 16 },
  ],
  ['one with a switch in the corner', [area(320, 700, 370, 730)], { bottom: 144, right: 16 }],
  ['one with a gap for the button at the edge', [area(20, 0, 320, 844)], { bottom: 112, right: 6 }],
  ['a list of rows, whose margin is free', rows(370), { bottom: 112, right: -44 }],
  [
    'a row of cards that runs out of the window',
    [...rows(370, 300), area(0, 600, 500, 740)],
    { bottom: 248, right: -44 },
  ],
  ['one that is a control all over', [area(0, 0, 390, 844)], null],
])('%s', (_, controls, place) => {
  const found = placeButton(space, controls);
  expect(found && { bottom: found.bottom, right: found.right }).toEqual(place);
});

test.each<[controls: Area[], room: number]>([
  [[], 668],
  [[area(20, 500, 370, 600)], 68],
  [[area(20, 500, 100, 600)], 668],
  [[area(150, 640, 300, 700)], -32],
])('over %j the greeting has %i points', (controls, room) => {
  expect(placeButton(space, controls)?.room).toBe(room);
});
