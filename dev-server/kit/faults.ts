import { setTimeout as wait } from 'node:timers/promises';

type FaultPlan = {
  /** Every answer waits this long, or until the next plan. */
  delayMs?: number;
  /** A regular expression: requests whose "/path" or "METHOD /path" matches it fail with `status` (500). */
  failPaths?: string;
  status?: number;
  /** No request gets an answer, as if the network were gone. */
  offline?: boolean;
  /** Closes every live connection once. */
  dropSockets?: boolean;
  /** Closes them and lets none in, while requests are answered. */
  socketsDown?: boolean;
  /** The marketplace hears of a card payment only this long after the card was charged. */
  confirmPaymentsAfterMs?: number;
};

/** Troubles that a test or a developer asks for. */
export class Faults {
  private plan: Omit<FaultPlan, 'failPaths'> & { failPaths?: RegExp } = {};
  private delayAbort = new AbortController();

  constructor(private readonly closeSockets: () => void) {}

  /** Replaces the plan; without one, all is well again. */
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

  /** The status with which this request is to fail, if any. */
  getFailureStatus(method: string, path: string): number | undefined {
    const isMatch = this.plan.failPaths?.test(path) || this.plan.failPaths?.test(`${method} ${path}`);
    return isMatch ? (this.plan.status ?? 500) : undefined;
  }
}
