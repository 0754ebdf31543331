import { defineStore } from '../kit/serverState';

/** A question from a guest who has confirmed their email address. */
export type Enquiry = {
  id: string;
  listingId: string;
  fullName: string;
  email: string;
  phone?: string;
  message: string;
  verifiedAt: string;
};

export const enquiriesIn = defineStore((): Enquiry[] => []);
