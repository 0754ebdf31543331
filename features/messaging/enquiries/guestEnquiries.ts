import { mailtoUrl } from '@/core/contactUrls';
import { requestList } from '@/core/requests/request';

/** A question about a listing from a guest who has confirmed their email address. */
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

export const replyMailtoUrl = ({ email, listing }: Pick<GuestEnquiry, 'email' | 'listing'>): string =>
  `${mailtoUrl(email)}?subject=${encodeURIComponent(`Re: ${listing.title}`)}`;
