/*
 * Holds mails in one list in memory, giving each an id and a time when it is sent.
 */
import { randomUUID } from 'node:crypto';
import { now } from './time';

export type Mail = {
  id: string;
  to: string;
  subject: string;
  /** One entry for each paragraph. */
  text: string[];
  link?: { label: string; url: string };
  code?: string;
  sentAt: string;
};

/** Keeps emails instead of sending them, newest first. */
export class Outbox {
  readonly mails: Mail[] = [];

  send(mail: Omit<Mail, 'id' | 'sentAt'>): Mail {
    const sent = { id: randomUUID(), ...mail, sentAt: now() };
    this.mails.unshift(sent);
    return sent;
  }

  latest(to?: string): Mail | undefined {
    // Newest come first, so the first match is the latest.
    return this.mails.find((mail) => !to || mail.to.toLowerCase() === to.toLowerCase());
  }

  clear(): void {
    // Empties the same array, so references to it stay valid.
    this.mails.length = 0;
  }
}
