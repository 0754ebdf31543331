interface Named {
  year?: number | string | null;
  make?: string | null;
  model?: string | null;
}

/** "2019 Ford Focus", as far as it's known. */
export const vehicleName = (vehicle: Named | null | undefined): string =>
  [vehicle?.year, vehicle?.make, vehicle?.model].filter(Boolean).join(' ');
