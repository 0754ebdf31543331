const plateFormats = [
  // Since 2001, from 1983, and before.
  /^([A-Z]{2}\d{2})([A-Z]{3})$/,
  /^([A-Z]\d{1,3})([A-Z]{3})$/,
  /^([A-Z]{3})(\d{1,3}[A-Z])$/,
  // Without a year: the oldest, and Northern Ireland's.
  /^([A-Z]{1,3})(\d{1,4})$/,
  /^(\d{1,4})([A-Z]{1,3})$/,
];

/** A registration without blanks, to compare it. */
export const normalizeVrm = (vrm: string): string => vrm.toUpperCase().replace(/[^A-Z\d]/g, '');

/** "ab12cde" as it stands on the vehicle: "AB12 CDE". Null for what no vehicle in the UK carries. */
export function formatVrm(vrm: string): string | null {
  const normalized = normalizeVrm(vrm);
  const format = plateFormats.find((one) => one.test(normalized));
  return format ? normalized.replace(format, '$1 $2') : null;
}

/** When plates of this kind were first given out: 21 from March 2021, 71 from September. Null without a year. */
export function plateDate(plate: string): number | null {
  const age = Number(/^[A-Z]{2}(\d{2}) /.exec(plate)?.[1] ?? 0);
  if (age < 2) return null;
  return age > 50 ? Date.UTC(1950 + age, 8) : Date.UTC(2000 + age, 2);
}
