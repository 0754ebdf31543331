import { setTimeout as wait } from 'node:timers/promises';

type FaultPlan = {
  /**
   * Delays the acknowledgement of chat messages, and the handling of requests except those to `/dev/`. Setting
   * another plan ends the current delays.
   */
  delayMs?: number;
  /**
   * A regular expression. Requests whose "/path" or "METHOD /path" matches it fail with `status` (500 by
   * default).
   */
  failPaths?: string;
  status?: number;
  /**
   * Drops requests without a response, except those to `/dev/`. Also closes all sockets and rejects new ones.
   */
  offline?: boolean;
  /** Closes all sockets once. Clients can reconnect. */
  dropSockets?: boolean;
  /** Closes all sockets and rejects new ones. Requests still work. */
  socketsDown?: boolean;
  /** Delay between charging a card and confirming the payment. */
  confirmPaymentsAfterMs?: number;
};

export class Faults {
  private plan: Omit<FaultPlan, 'failPaths'> & { failPaths?: RegExp } = {};
  private delayAbort = new AbortController();

  constructor(private readonly closeSockets: () => void) {}

  /** Replaces the current plan. Without an argument, all faults end. */
  set({ failPaths, ...plan }: FaultPlan = {}): void {
    this.plan = { ...plan, failPaths: failPaths ? new RegExp(failPaths) : undefined };
    if (plan.dropSockets || plan.socketsDown || plan.offline) this.closeSockets();
    this.delayAbort.abort();
    this.delayAbort = new AbortController();
  }

  get offline(): boolean {
    return this.plan.offline ?? false;
  }

  get socketsDown(): boolean {
    return this.offline || (this.plan.socketsDown ?? false);
  }

  get confirmPaymentsAfterMs(): number {
    return this.plan.confirmPaymentsAfterMs ?? 0;
  }

  async delay(): Promise<void> {
    const { signal } = this.delayAbort;
    if (this.plan.delayMs) await wait(this.plan.delayMs, undefined, { ref: false, signal }).catch(() => {});
  }

  getFailureStatus(method: string, path: string): number | undefined {
    const isMatch = this.plan.failPaths?.test(path) || this.plan.failPaths?.test(`${method} ${path}`);
    return isMatch ? (this.plan.status ?? 500) : undefined;
  }
}
