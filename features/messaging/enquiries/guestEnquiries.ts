import { mailtoUrl } from '@/core/contactUrls';
import { requestList } from '@/core/requests/request';

/** A question about a listing by somebody without an account, whose e-mail address is confirmed. */
export interface GuestEnquiry {
  id: string;
  listing: { title: string; slug: string };
  fullName: string;
  verifiedAt: string;
  message: string;
  email: string;
  phone?: string | null;
}

export const getGuestEnquiries = () => requestList<GuestEnquiry>('/listing-enquiries/mine');

/** Opens an e-mail to the buyer that says what it is about. */
export const replyMailtoUrl = ({ email, listing }: Pick<GuestEnquiry, 'email' | 'listing'>): string =>
  `${mailtoUrl(email)}?subject=${encodeURIComponent(`Re: ${listing.title}`)}`;
