import { callGuarded } from './faults.ts';
import type { Method } from './Handler.ts';

interface LaterCall {
  caller: unknown;
  method: Method | null;
  args: readonly unknown[] | null;
  /** How many calls of this frame led to it, each asked for by the one before. */
  readonly depth: number;
}

/** Screens need a few steps. A chain beyond this is a circle of calls that ask for each other. */
const longestChain = 100;

/**
 * Calls that wait for the end of the frame, before it is drawn. A pair of caller and method runs once however
 * often it was asked for, at the place of its first request and with its newest arguments.
 */
export class CallLater {
  private calls: LaterCall[] = [];
  /** Everyone who has a call in the lists, or had one: every node asks at its end, and hardly any has. */
  private readonly callers = new Set<unknown>();
  private running: LaterCall | null = null;
  /** Calls that asked for themselves again, directly or in a circle: they would never end within one frame. */
  private readonly nextFrame: LaterCall[] = [];

  add(caller: unknown, method: Method, args: readonly unknown[] | null = null): void {
    const waiting = this.find(caller, method);
    if (waiting) {
      waiting.args = args;
      return;
    }
    this.queue(caller, method, args);
  }

  /** Adds the call even when an equal one waits: each of several raised events runs on its own. */
  queue(caller: unknown, method: Method, args: readonly unknown[] | null = null): void {
    const { running } = this;
    const depth = running ? running.depth + 1 : 0;
    const asksForItself = running !== null && running.caller === caller && running.method === method;
    this.callers.add(caller);
    if (asksForItself || depth > longestChain) this.nextFrame.push({ caller, method, args, depth: 0 });
    else this.calls.push({ caller, method, args, depth });
  }

  clear(caller: unknown, method: Method): void {
    this.drop(caller, (call) => call.method === method);
  }

  clearAll(caller: unknown): void {
    this.drop(caller, () => true);
  }

  /** Runs everything that waits, and what is asked for meanwhile. */
  update(): void {
    if (this.calls.length === 0) return;
    for (let i = 0; i < this.calls.length; i++) this.run(this.calls[i]);
    this.calls = this.nextFrame.splice(0);
    this.callers.clear();
    for (const { caller } of this.calls) this.callers.add(caller);
  }

  private drop(caller: unknown, matches: (call: LaterCall) => boolean): void {
    if (!this.callers.has(caller)) return;
    for (const call of [...this.calls, ...this.nextFrame]) {
      if (call.caller === caller && matches(call)) call.method = null;
    }
  }

  private find(caller: unknown, method: Method): LaterCall | undefined {
    if (!this.callers.has(caller)) return undefined;
    const matches = (call: LaterCall) => call.method === method && call.caller === caller;
    return this.calls.find(matches) ?? this.nextFrame.find(matches);
  }

  private run(call: LaterCall): void {
    const { caller, method, args, depth } = call;
    if (!method) return;
    call.method = null;
    const outer = this.running;
    this.running = { caller, method, args, depth };
    callGuarded(caller, method, args);
    this.running = outer;
  }
}
