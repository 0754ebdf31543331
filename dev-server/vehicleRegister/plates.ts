const plateFormats = [
  // In this order: plates since 2001, from 1983 to 2001, and before 1983.
  /^([A-Z]{2}\d{2})([A-Z]{3})$/,
  /^([A-Z]\d{1,3})([A-Z]{3})$/,
  /^([A-Z]{3})(\d{1,3}[A-Z])$/,
  // Formats without a year: the oldest plates, and those of Northern Ireland.
  /^([A-Z]{1,3})(\d{1,4})$/,
  /^(\d{1,4})([A-Z]{1,3})$/,
];

/** Returns only the letters and digits, in capitals: "AB12CDE". */
export const normalizeVrm = (vrm: string): string => vrm.toUpperCase().replace(/[^A-Z\d]/g, '');

/** Returns "AB12 CDE" for "ab12cde", or null if the format is unknown. */
export function formatVrm(vrm: string): string | null {
  const normalized = normalizeVrm(vrm);
  const format = plateFormats.find((one) => one.test(normalized));
  return format ? normalized.replace(format, '$1 $2') : null;
}

/**
 * Returns when plates with the same two digits were first issued: "21" in March 2021, "71" in September 2021.
 * Null for other formats.
 */
export function plateDate(plate: string): number | null {
  const age = Number(/^[A-Z]{2}(\d{2}) /.exec(plate)?.[1] ?? 0);
  if (age < 2) return null;
  return age > 50 ? Date.UTC(1950 + age, 8) : Date.UTC(2000 + age, 2);
}
