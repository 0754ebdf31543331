import { defineStore } from '../kit/serverState';

/** A question of somebody without an account, who has confirmed their e-mail address. */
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
