type Pair = readonly [dark: string, light: string];

const hairline: Pair = ['rgba(255, 255, 255, 0.14)', '#D5E1EC'];
const strongHairline: Pair = ['rgba(255, 255, 255, 0.24)', '#B8CADD'];
const mutedInk: Pair = ['#A3B1C4', '#526078'];
const softInk: Pair = ['#D6DBE7', '#334155'];
const greyInk: Pair = ['#8A93A8', '#526078'];

/** A single value is for both themes. A pair is for the dark and the light theme. */
const named = {
  // Surfaces
  bgBody: ['#1B2538', '#EEF5FB'],
  bgPrimary: ['#1B2538', '#EEF5FB'],
  bgElevated: ['#1E293B', '#FFFFFF'],
  bgSecondary: ['#1E293B', '#FFFFFF'],
  bgCard: ['#243047', '#FFFFFF'],
  bgDropdown: ['#243047', '#FFFFFF'],
  bgCardHi: ['#2B3A55', '#F7FBFF'],
  bgCardSolid: ['#334155', '#FFFFFF'],
  bgSurface: ['#334155', '#E5EEF7'],
  bgTertiary: ['#334155', '#E5EEF7'],
  bgSurfaceHi: ['#3E5066', '#D5E1EC'],
  glassBg: ['rgba(255, 255, 255, 0.06)', 'rgba(15, 23, 42, 0.04)'],
  /** The page's colour, fully transparent. For gradients that fade into the page. */
  groundClear: ['rgba(27, 37, 56, 0)', 'rgba(238, 245, 251, 0)'],

  // Brand
  accent: ['#ED1C24', '#C91620'],
  accentDeep: '#CC1820',
  accentGlow: ['#F0525A', '#CC1820'],
  accentDark: '#9A161D',
  accentSubtle: 'rgba(237, 28, 36, 0.15)',
  brandSlate: '#2D3C63',
  brandSilver: ['#C0C0C0', '#526078'],
  brandNavy: '#1E293B',

  // Text and icons. `white` is the theme's strongest text colour, so it is dark in the light theme. `onAccent` is
  // always white.
  textPrimary: ['#FFFFFF', '#0F172A'],
  white: ['#FFFFFF', '#0F172A'],
  textSecondary: ['#E2E8F0', '#334155'],
  textMuted: mutedInk,
  textFaint: mutedInk,
  iconMuted: mutedInk,
  tabInactive: mutedInk,
  textDisabled: ['#6E7A8F', '#7A8799'],
  textSecondaryAlpha20: ['rgba(226, 232, 240, 0.20)', 'rgba(51, 65, 85, 0.20)'],
  onAccent: '#FFFFFF',
  onAccentMuted: 'rgba(255, 255, 255, 0.72)',
  onAccentHighlight: 'rgba(255, 255, 255, 0.35)',
  black: '#000000',
  whiteAlpha08Hex: ['#FFFFFF14', '#0F172A14'],
  whiteAlpha06Hex: ['#FFFFFF0F', '#0F172A0F'],

  // Lines
  border: hairline,
  borderSubtle: hairline,
  glassBorder: hairline,
  tabBarBorder: hairline,
  inputBorder: hairline,
  borderHi: strongHairline,
  borderMuted: strongHairline,
  glassBorderStrong: strongHairline,
  borderStrong: ['rgba(255, 255, 255, 0.30)', '#8FA6BD'],
  borderAccent: 'rgba(237, 28, 36, 0.30)',

  // Status
  success: ['#10B981', '#047857'],
  accentGreen: ['#10B981', '#047857'],
  successLight: ['#34D399', '#046C4E'],
  warning: ['#F59E0B', '#B45309'],
  warningLight: ['#FBBF24', '#A14A06'],
  info: '#3B82F6',
  infoBlue: ['#3B82F6', '#1D4ED8'],
  infoLight: ['#60A5FA', '#1D4ED8'],
  infoBlueLight: ['#60A5FA', '#1D4ED8'],
  error: ['#EF4444', '#B91C1C'],
  /** Also for links and other small red text, because `accentGlow` has too little contrast on dark cards. */
  errorLight: ['#F87171', '#B91C1C'],

  // Controls
  tabBarBg: ['rgba(30, 41, 59, 0.92)', 'rgba(255, 255, 255, 0.94)'],
  tabActive: '#ED1C24',
  inputBorderFocused: '#ED1C24',
  inputBg: ['rgba(51, 65, 85, 0.38)', '#E5EEF7'],
  inputPlaceholder: ['#8A99AE', '#64748B'],

  // Dashboards
  dashboardSell: '#9d174d',
  dashboardBuy: '#1e40af',
  dashboardBusiness: '#6b21a8',
  dashboardServices: '#0f766e',
  dashboardAccount: '#334155',
  dashboardShadowBorder: '#00000030',
  dashboardWhite15: '#ffffff26',
  dashboardWhite25: '#ffffff40',

  // Vehicles
  plateYellow: '#FBBF24',
  vehicleImportYellow: '#FACC15',
  vehicleImportBorder: '#FDE68A',
  vehicleImportInk: '#111827',
  vehicleElectricalBg: 'rgba(59, 130, 246, 0.07)',
} satisfies Record<string, string | Pair>;

/** Each step is an opacity: `whiteAlpha08` is the `ink` of `whiteAlpha` at 0.08. */
const ramps = {
  whiteAlpha: {
    ink: ['255, 255, 255', '15, 23, 42'],
    steps: ['02', '03', '04', '05', '06', '07', '08', '09', '10', '12', '15', '20', '50'],
  },
  accentAlpha: {
    ink: '237, 28, 36',
    steps: ['03', '04', '05', '06', '08', '10', '12', '14', '15', '20', '22', '25', '30', '40'],
  },
  warningAlpha: {
    ink: '245, 158, 11',
    steps: ['05', '06', '08', '10', '12', '14', '15', '20', '25', '30'],
  },
  infoBlueAlpha: {
    ink: '59, 130, 246',
    steps: ['03', '04', '06', '08', '10', '12', '14', '15', '20', '25', '28', '30'],
  },
  successAlpha: { ink: '16, 185, 129', steps: ['06', '08', '10', '12', '14', '15', '20', '25'] },
  accentGreenAlpha: { ink: '16, 185, 129', steps: ['05', '06', '08', '12', '15', '20', '30'] },
  errorAlpha: { ink: '239, 68, 68', steps: ['08', '10', '14', '20', '25', '30'] },
  blackAlpha: { ink: '0, 0, 0', steps: ['45', '50', '55', '75'] },
  overlay: { ink: '0, 0, 0', steps: ['40', '60', '80'] },
} as const satisfies Record<string, { ink: string | Pair; steps: readonly string[] }>;

type Ramps = typeof ramps;
type RampToken = { [F in keyof Ramps]: `${F}${Ramps[F]['steps'][number]}` }[keyof Ramps];

/** Names from older palettes, with their own values. */
const legacyColors = {
  darkGreen: 'rgba(16, 185, 129, 0.18)',
  darkTeal: 'rgba(16, 185, 129, 0.16)',
  darkYellow: 'rgba(245, 158, 11, 0.28)',
  midBlue_505060: ['#4B556B', '#64748B'],
  midBlue_6b7280: greyInk,
  lightBlue_9ca3af: greyInk,
  lightBlue_a0a0b0: greyInk,
  lightGrey: softInk,
  paleBlue_c0c0cb: softInk,
  paleBlue_d0d0da: softInk,
  paleBlue_e2e2ea: softInk,
  paleGrey_c0c0c8: softInk,
  paleGrey_cccccc: softInk,
  midGreen_34a853: '#10B981',
  midTeal_14b8a6: ['#10B981', '#046C4E'],
  lightOrange_f97316: '#F59E0B',
  midOrange_706050: '#F59E0B',
  midOrange_a0803a: '#F59E0B',
  midOrange_b8860b: '#F59E0B',
  midOrange_a0783a: ['#F59E0B', '#A14A06'],
  lightRed_ea4335: '#EF4444',
  lightRed_ff4444: '#EF4444',
} satisfies Record<string, string | Pair>;

/** Names from older palettes that now have the value of another token. */
const legacyAliases = {
  deepBlue_050507: 'bgBody',
  deepBlue_0d0d11: 'bgBody',
  deepBlue_0d0d12: 'bgBody',
  deepBlue_0f0f14: 'bgBody',
  deepBlue_11131e: 'bgBody',
  deepBlue_13131a: 'bgBody',
  deepBlue_15151b: 'bgBody',
  deepBlue_16161c: 'bgBody',
  deepNearBlack: 'bgBody',
  deepBlue_18181f: 'bgElevated',
  deepBlue_1a1a22: 'bgElevated',
  deepBlue_1a1a24: 'bgElevated',
  deepBlue_1b1d26: 'bgElevated',
  deepBlue_1c1c22: 'bgElevated',
  deepBlue_1c1c24: 'bgElevated',
  deepBlue_1c1d26: 'bgElevated',
  deepBlue_1e1e24: 'bgElevated',
  deepBlue_1e1e26: 'bgElevated',
  deepBlue_1e1e28: 'bgElevated',
  darkBlue_1a2238: 'bgElevated',
  darkBlue_1c2033: 'bgElevated',
  darkBlue_1d2030: 'bgElevated',
  darkBlue_1e293b: 'bgElevated',
  darkBlue_222636: 'bgElevated',
  bgSecondaryAlt: 'bgElevated',
  deepPurple: 'bgElevated',
  deepBlue_15192a: 'bgCardSolid',
  darkBlue_26262e: 'bgSurface',
  darkBlue_2a2a35: 'bgSurface',
  darkBlue_2a2a36: 'bgSurface',
  darkBlue_2a2e3d: 'bgSurface',
  darkGrey: 'bgSurface',
  darkPurple: 'bgSurface',
  darkBlue_2a3047: 'bgSurfaceHi',
  darkBlue_2b3252: 'bgSurfaceHi',
  darkBlue_2d3c63: 'brandSlate',
  midBlue_1e40af: 'brandSlate',
  paleNearWhite_e0e0e0: 'textPrimary',
  paleNearWhite_e4e4e7: 'textPrimary',
  midGreen_00d28e: 'success',
  lightGreen_34d399: 'successLight',
  lightGreen_4ade80: 'successLight',
  lightGreen_6ee7b7: 'successLight',
  midTeal_06b6d4: 'info',
  lightBlue_4285f4: 'info',
  midBlue_1d4ed8: 'info',
  lightBlue_0084ff: 'infoBlue',
  lightBlue_6366f1: 'infoBlue',
  lightPurple: 'infoBlue',
  lightTeal_22d3ee: 'infoLight',
  lightTeal_38bdf8: 'infoLight',
  lightBlue_4fa8ff: 'infoLight',
  paleBlue_818cf8: 'infoLight',
  paleBlue_93c5fd: 'infoLight',
  palePurple_a78bfa: 'infoLight',
  palePurple_c084fc: 'infoLight',
  lightOrange_fb923c: 'warningLight',
  lightOrange_fbbc05: 'warningLight',
  lightOrange_fbbf24: 'warningLight',
  lightYellow: 'warningLight',
  midOrange_d4a017: 'warningLight',
  paleRed_f87171: 'errorLight',
  paleRed_fca5a5: 'errorLight',
  lightPink: 'tabActive',
  midPink: 'accentDark',
  deepGreen: 'successAlpha10',
  deepPink_221217: 'accentAlpha08',
  deepPink_33111c: 'accentAlpha12',
  darkRed_3b2424: 'accentAlpha14',
  darkPink_3b1e2b: 'accentAlpha14',
  darkRed_5c1d24: 'accentAlpha22',
  darkPink_521626: 'accentAlpha22',
  deepYellow: 'warningAlpha08',
} as const satisfies Record<string, keyof typeof named | RampToken>;

export type ColorToken = keyof typeof named | RampToken;
export type Palette = Record<ColorToken, string>;
type LegacyPalette = Record<keyof typeof legacyColors | keyof typeof legacyAliases, string>;
type ThemeMode = 'dark' | 'light';

function paletteFor(mode: ThemeMode): Palette & LegacyPalette {
  const pick = (value: string | Pair) => (typeof value === 'string' ? value : value[mode === 'dark' ? 0 : 1]);
  const palette: Record<string, string> = {};
  for (const [token, value] of Object.entries({ ...named, ...legacyColors })) palette[token] = pick(value);
  for (const [family, { ink, steps }] of Object.entries(ramps)) {
    for (const step of steps) palette[family + step] = `rgba(${pick(ink)}, 0.${step})`;
  }
  for (const [token, target] of Object.entries(legacyAliases)) palette[token] = palette[target] as string;
  return palette as Palette & LegacyPalette;
}

export const palettes = { dark: paletteFor('dark'), light: paletteFor('light') };

const activePalette = { ...palettes.light };

/** The current theme's colours. Style sheets read them only once, so a change of theme restarts the app. */
export const Colors: Palette = activePalette;

/** The current theme's colours by their older names. */
export const LegacyColors: LegacyPalette = activePalette;

export let themeMode: ThemeMode = 'light';
export let themeStatusBarStyle: 'dark-content' | 'light-content' = 'dark-content';
export let themeStatusBarExpoStyle: ThemeMode = 'dark';

/** Call this before any module with a style sheet is loaded. */
export function applyThemePalette(mode: ThemeMode) {
  const dark = mode === 'dark';
  Object.assign(activePalette, dark ? palettes.dark : palettes.light);
  themeMode = mode;
  themeStatusBarStyle = dark ? 'light-content' : 'dark-content';
  themeStatusBarExpoStyle = dark ? 'light' : 'dark';
}
