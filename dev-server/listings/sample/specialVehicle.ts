import type { Listing } from '../records';

export type SpecialVehicle = {
  /** Make, model and variant of one of the `rareModels`, or a row for `modelsFrom`. A row also needs `body`. */
  model: string;
  body?: string;
  /** A sample trader in this town is the seller. If there is none, the seller has no account. */
  town: string;
  price: number;
  /** A random description if not set. */
  text?: string;
  photoSet?: number;
  marks?: number;
  /** The framing and category of the first photos, in the format of the `#vl-photo=` part of their URLs. */
  framing?: string[];
  fields?: Partial<Listing>;
};
