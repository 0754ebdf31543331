import type { Listing } from '../records';

export type SpecialVehicle = {
  /** The name of one of the `rareModels`, or a row for `modelsFrom`, which also needs `body`. */
  model: string;
  body?: string;
  /** A sample trader in this town is the seller. If there is none, the seller has no account. */
  town: string;
  price: number;
  /** A random description if not set. */
  text?: string;
  photoSet?: number;
  marks?: number;
  /** How the photos are cropped, in their order. */
  framing?: string[];
  fields?: Partial<Listing>;
};
