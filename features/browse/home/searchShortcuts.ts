/*
 * Holds the ready-made searches of the home page as plain data: each label is paired with the
 * `SearchRequest` it stands for. Two of the three lists also name a picture. The images are
 * imported as a type alone, so this import doesn't load them.
 */
import type { homeMarketplaceImages } from '@/assets/images/homeMarketplaceImages';
import type { SearchRequest } from '@/navigation/openSearch';

/**
 * Taken from the keys of the image map, so a picture name that isn't there fails to compile.
 */
type Picture = keyof typeof homeMarketplaceImages;

interface Shortcut {
  label: string;
  search: SearchRequest;
}

export const collections: (Shortcut & { text: string; picture: Picture })[] = [
  {
    label: 'Everyday essentials',
    text: 'Explore hatchbacks for everyday life.',
    picture: 'hatchback',
    search: { bodyType: 'HATCHBACK' },
  },
  {
    label: 'Room for more',
    text: 'Find cars with seven seats or more.',
    picture: 'family',
    search: { minSeats: 7 },
  },
  {
    label: 'Electric & hybrid',
    text: 'Explore a different way to drive.',
    picture: 'electric',
    search: { fuelTypes: 'Electric,Hybrid' },
  },
];

/**
 * Filters in one search belong together: "Great first cars" sends both `maxPrice: 8000` and
 * `maxEngine: 1400`. Several fuels go in one string, parted by a comma.
 */
export const categories: Shortcut[] = [
  { label: 'Small and sporty', search: { bodyType: 'HATCHBACK', search: 'sporty' } },
  { label: 'Eco-friendly', search: { fuelTypes: 'Electric,Hybrid' } },
  { label: 'Automatic', search: { transmissions: 'AUTOMATIC' } },
  { label: 'Seven-seater', search: { minSeats: 7 } },
  { label: 'Affordable 4x4', search: { bodyType: 'SUV', maxPrice: 20000 } },
  { label: 'Great first cars', search: { maxPrice: 8000, maxEngine: 1400 } },
  { label: 'Dog-friendly', search: { bodyType: 'ESTATE' } },
  { label: 'Fuel-efficient', search: { fuelTypes: 'Hybrid,Plug-in Hybrid' } },
];

/**
 * The label is for the reader and the code for the search, and they may differ: "Saloons" searches
 * for `SEDAN`.
 */
export const bodyTypes: (Shortcut & { picture: Picture })[] = [
  { label: 'Coupes', picture: 'coupe', search: { bodyType: 'COUPE' } },
  { label: 'Convertibles', picture: 'convertible', search: { bodyType: 'CONVERTIBLE' } },
  { label: 'Hatchbacks', picture: 'hatchback', search: { bodyType: 'HATCHBACK' } },
  { label: 'MPVs', picture: 'mpv', search: { bodyType: 'MPV' } },
  { label: 'Pickup Trucks', picture: 'pickup', search: { bodyType: 'PICKUP_TRUCK' } },
  { label: 'Saloons', picture: 'saloon', search: { bodyType: 'SEDAN' } },
  { label: 'SUVs', picture: 'suv', search: { bodyType: 'SUV' } },
  { label: 'Estates', picture: 'estate', search: { bodyType: 'ESTATE' } },
];
