/*
 * Supplies the texts of the automated chat: a greeting, suggested questions and a canned reply
 * chosen by keyword and availability.
 */
import type { CarListing } from '@/data/listings/carListing';

export interface AutomatedChatMessage {
  id: string;
  text: string;
  isUser: boolean;
}

/**
 * Each `text` must contain, in lower case, a keyword from `getAutomatedReply`. Otherwise the
 * question gets the general thanks.
 */
export const QUICK_QUESTIONS = [
  { label: 'Is this available?', text: 'Is this vehicle still available?' },
  { label: 'Book a test drive', text: 'Can I book a test drive?' },
  { label: 'Lowest price?', text: 'What is the lowest price you would accept?' },
];

/** Whether the vehicle is for sale. `null` if the full listing hasn't loaded. */
export type Availability = boolean | null;

type NamedVehicle = Pick<CarListing, 'make' | 'model'>;

export const getGreeting = ({ make, model }: NamedVehicle): string =>
  `Hi there! How can we help you with the ${make} ${model} today?`;

export function getAutomatedReply(
  question: string,
  { make }: NamedVehicle,
  isAvailable: Availability,
): string {
  const replies: [keyword: string, reply: string][] = [
    [
      'available',
      `Yes, this ${make} is currently available in our showroom! Would you like to schedule a private viewing?`,
    ],
    [
      'test drive',
      'We have test drive appointments open tomorrow. Let us know a time that works best for you.',
    ],
    [
      'lowest price',
      'We are open to negotiation. Try using the "Make an Offer" button to submit your best proposal!',
    ],
  ];
  // The replies above are only true if the vehicle is for sale.
  if (isAvailable === false) return `Sorry, this ${make} is not available at the moment.`;
  // The first matching keyword wins, and case matters. With `null` no entry matches, so nothing is
  // promised before the status is known.
  const [, reply] = replies.find(([keyword]) => isAvailable && question.includes(keyword)) ?? [];
  return reply ?? 'Thank you for your message. A representative will get back to you shortly!';
}
