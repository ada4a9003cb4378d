import type { Method } from './Handler.ts';

/**
 * Where errors of callbacks go that must not stop their neighbours: one failing timer must not end the frame.
 * The client's error report takes this road over at start-up; until then the host's own handler hears of it.
 */
export const faults = {
  report(error: unknown): void {
    if (globalThis.reportError) globalThis.reportError(error);
    else console.error(error);
  },
};

/** Runs a callback on its own: what it throws is reported, and the caller goes on. */
export function guarded(run: () => unknown): void {
  try {
    run();
  } catch (error) {
    faults.report(error);
  }
}

/** The same for a method with its caller and arguments, without a closure: timers call thousands of times a minute. */
export function callGuarded(caller: unknown, method: Method, args: readonly unknown[] | null): void {
  try {
    method.apply(caller, (args ?? []) as unknown[]);
  } catch (error) {
    faults.report(error);
  }
}

/** What went wrong, in one line for the log. */
export function reasonOf(error: unknown): string {
  return error instanceof Error ? error.message : String(error);
}
