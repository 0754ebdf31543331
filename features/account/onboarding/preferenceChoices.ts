/**
 * Holds the choices for the buying preferences in onboarding, and their empty starting value.
 */
export const ONBOARDING_BODY_TYPES = ['SUV', 'Saloon', 'Hatchback', 'Coupé', 'Estate', 'Convertible'];

export const ONBOARDING_FUEL_TYPES = ['Petrol', 'Diesel', 'Electric', 'Hybrid', 'Plug-in'];

/**
 * `maxBudget` is the upper end of a band, so "£10–25k" gives 25,000 and its lower end isn't kept.
 */
export const ONBOARDING_BUDGETS = [
  { label: 'Under £10k', maxBudget: 10_000 },
  { label: '£10–25k', maxBudget: 25_000 },
  { label: '£25–50k', maxBudget: 50_000 },
  { label: '£50–100k', maxBudget: 100_000 },
  { label: '£100k+', maxBudget: 999_999 },
];

export interface UserPreferences {
  bodyTypes: string[];
  fuelTypes: string[];
  /** In pounds. */
  maxBudget?: number;
}

/**
 * One shared object: replace its arrays in a copy instead of changing them, or the next form
 * starts with the changes.
 */
export const noPreferences: UserPreferences = { bodyTypes: [], fuelTypes: [] };
