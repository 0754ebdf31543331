import { randomUUID } from 'node:crypto';
import { now } from './time';

export type Mail = {
  id: string;
  to: string;
  subject: string;
  /** Plain paragraphs. */
  text: string[];
  /** The one thing to press, when there is one. */
  link?: { label: string; url: string };
  /** The code to type, when there is one. */
  code?: string;
  sentAt: string;
};

/** The e-mails that the marketplace would have sent, newest first. */
export class Outbox {
  readonly mails: Mail[] = [];

  send(mail: Omit<Mail, 'id' | 'sentAt'>): Mail {
    const sent = { id: randomUUID(), ...mail, sentAt: now() };
    this.mails.unshift(sent);
    return sent;
  }

  /** The newest e-mail to an address, or to anyone. */
  latest(to?: string): Mail | undefined {
    return this.mails.find((mail) => !to || mail.to.toLowerCase() === to.toLowerCase());
  }

  clear(): void {
    this.mails.length = 0;
  }
}
