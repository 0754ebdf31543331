import type { Listing } from '../records';

/** A vehicle of which there are few, told by hand. */
export type SpecialVehicle = {
  /** The name of a rare model; any other is written as in the table of models, under its body. */
  model: string;
  body?: string;
  /** Where it stands. Who sells from there sells it; elsewhere it belongs to somebody without an account. */
  town: string;
  price: number;
  /** Left out where there is nothing particular to tell. */
  text?: string;
  photoSet?: number;
  marks?: number;
  /** How the seller has framed the photos, in their order. */
  framing?: string[];
  fields?: Partial<Listing>;
};
