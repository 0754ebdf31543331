import { setTimeout as pause } from 'node:timers/promises';

const PATIENCE = 40_000;

/** Tries a check until it holds: a busy machine is late to show what follows from a press. */
export async function eventually(check: () => void | Promise<void>): Promise<void> {
  const end = performance.now() + PATIENCE;
  for (;;) {
    try {
      return await check();
    } catch (error) {
      if (performance.now() > end) throw error;
    }
    await pause(50);
  }
}
