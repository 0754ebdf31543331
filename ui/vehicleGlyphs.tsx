import type { LucideProps } from 'lucide-react-native';
import Svg, { Circle, Path } from 'react-native-svg';

/** Vehicle body types in the style of Lucide, which has no icons for most of them. */
const createVehicleGlyph =
  (...paths: string[]) =>
  ({ size = 24, color, ...rest }: LucideProps) => (
    <Svg
      {...rest}
      width={size}
      height={size}
      viewBox="0 0 24 24"
      fill="none"
      stroke={color}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {[...paths, 'M9 17h6'].map((path) => (
        <Path key={path} d={path} />
      ))}
      <Circle cx={7} cy={17} r={2} />
      <Circle cx={17} cy={17} r={2} />
    </Svg>
  );

export const saloon = createVehicleGlyph(
  'M5 17H3a1 1 0 0 1-1-1v-3a2 2 0 0 1 2-2h1.5l2.2-3.1A2 2 0 0 1 9.3 7h3.2a2 2 0 0 1 1.5.7L17 11l3.5.7A1.9 1.9 0 0 1 22 13.6V16a1 1 0 0 1-1 1h-2',
  'M5.5 11H17',
  'M11 7v4',
);

export const hatchback = createVehicleGlyph(
  'M5 17H4a1 1 0 0 1-1-1v-4.4a2 2 0 0 1 .3-1L5 7.9A2 2 0 0 1 6.7 7H12a2 2 0 0 1 1.5.7l3 3.3 4 .7a1.9 1.9 0 0 1 1.5 1.9V16a1 1 0 0 1-1 1h-2',
  'M3.2 11h13.3',
  'M10 7v4',
);

export const estate = createVehicleGlyph(
  'M5 17H3a1 1 0 0 1-1-1V8.5A1.5 1.5 0 0 1 3.5 7h9a2 2 0 0 1 1.5.7l3 3.3 3.5.7a1.9 1.9 0 0 1 1.5 1.9V16a1 1 0 0 1-1 1h-2',
  'M2 11h15',
  'M7 7v4',
  'M12 7v4',
);

export const suv = createVehicleGlyph(
  'M5 17H3a1 1 0 0 1-1-1V8a2 2 0 0 1 2-2h8.3a2 2 0 0 1 1.6.8L17 11h3a2 2 0 0 1 2 2v3a1 1 0 0 1-1 1h-2',
  'M2 11h15',
  'M9.5 6v5',
  'M5 3h7',
);

export const coupe = createVehicleGlyph(
  'M5 17H3a1 1 0 0 1-1-1v-2.5A2.5 2.5 0 0 1 4 11c2.5-2 5-3 7.5-3 2 0 3.5 1.5 5 3.5l4 .7A1.9 1.9 0 0 1 22 14v2a1 1 0 0 1-1 1h-2',
  'M6 12h10.5',
);

export const convertible = createVehicleGlyph(
  'M5 17H3a1 1 0 0 1-1-1v-3a1 1 0 0 1 1-1h13.5l4 .7a1.9 1.9 0 0 1 1.5 1.8V16a1 1 0 0 1-1 1h-2',
  'M16.5 12 13 7.5',
  'M9 12V9.5',
);

export const mpv = createVehicleGlyph(
  'M5 17H3a1 1 0 0 1-1-1V8a2 2 0 0 1 2-2h7.5a3 3 0 0 1 2.2 1l4.3 4.5 2.8 1a1.9 1.9 0 0 1 1.2 1.8V16a1 1 0 0 1-1 1h-2',
  'M2 11.5h16',
  'M7 6v5.5',
  'M12 6v5.5',
);

export const pickup = createVehicleGlyph(
  'M5 17H3a1 1 0 0 1-1-1v-4a1 1 0 0 1 1-1h6V8a1 1 0 0 1 1-1h3.5a2 2 0 0 1 1.6.8l2.4 3.2 3 .7a1.9 1.9 0 0 1 1.5 1.9V16a1 1 0 0 1-1 1h-2',
  'M9 11h8.5',
);

export const campervan = createVehicleGlyph(
  'M5 17H3a1 1 0 0 1-1-1V9a1 1 0 0 1 1-1h11a2 2 0 0 1 1.7.9l2.3 3.6 2.7.7a1.7 1.7 0 0 1 1.3 1.7V16a1 1 0 0 1-1 1h-2',
  'M4 8V4l10 4',
  'M2 12.5h16',
  'M11 8v4.5',
);
