/*
 * Checks that `FramedImage` passes props to `Image` which put the picture in the right place.
 * Since nothing is drawn in a test, `getImageBounds` reads the props and works out the resulting
 * rectangle.
 */
import { render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { FramedImage } from './FramedImage';
import type { Framing } from './framing';

const frame = { width: 100, height: 100 };
const image = { width: 400, height: 200 };

/** Calculates where the picture is drawn, from the documented effect of the props of `Image`. */
function getImageBounds(framing: Framing) {
  render(<FramedImage uri="https://files.example/a.jpg" framing={framing} />);
  // The position and the origin are percentages in strings, which `parseFloat` reads without their
  // sign.
  const { contentFit, contentPosition, style } = screen.UNSAFE_getByType(Image).props;
  // Without a zoom, the component sets no transform, so the defaults stand for a scale of 1.
  const { transform: [{ scale }] = [{ scale: 1 }], transformOrigin = ['50%', '50%'] } =
    StyleSheet.flatten(style);
  // The factors here are 0.25 and 0.5. Covering takes the larger one, containing the smaller.
  const fits = [frame.width / image.width, frame.height / image.height];
  const fitted = contentFit === 'cover' ? Math.max(...fits) : Math.min(...fits);
  // Places one side before the zoom, then moves it away from the fixed point. For the top in the
  // last case, `start` is 50 and `fixed` is 100, so the result is 100 + (50 − 100) × 2 = 0.
  const side = (room: number, length: number, position: string, origin: string) => {
    const start = ((room - length * fitted) * Number.parseFloat(position)) / 100;
    const fixed = (room * Number.parseFloat(origin)) / 100;
    return fixed + (start - fixed) * scale;
  };
  return {
    left: side(frame.width, image.width, contentPosition.left, transformOrigin[0]),
    top: side(frame.height, image.height, contentPosition.top, transformOrigin[1]),
    width: image.width * fitted * scale,
    height: image.height * fitted * scale,
  };
}

test.each([
  [
    'that covers the frame is centred',
    { fit: 'cover', x: 50, y: 50, zoom: 1 },
    { left: -50, top: 0, width: 200, height: 100 },
  ],
  [
    'with x at 100 shows its right edge',
    { fit: 'cover', x: 100, y: 50, zoom: 1 },
    { left: -100, top: 0, width: 200, height: 100 },
  ],
  [
    'that fits into the frame is at the bottom with y at 100',
    { fit: 'contain', x: 50, y: 100, zoom: 1 },
    { left: 0, top: 50, width: 100, height: 50 },
  ],
  // The point at 50 % and 100 % of the frame stays in place.
  [
    'with a zoom grows from its focus point',
    { fit: 'contain', x: 50, y: 100, zoom: 2 },
    { left: -50, top: 0, width: 200, height: 100 },
  ],
] as const)('a picture %s', (_, framing, expected) => {
  expect(getImageBounds(framing)).toEqual(expected);
});
