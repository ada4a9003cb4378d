import type { Method } from './Handler.ts';
import { live } from './live.ts';

interface Listener {
  readonly caller: unknown;
  readonly method: Method;
  readonly args: readonly unknown[] | null;
  readonly once: boolean;
  removed: boolean;
}

/**
 * Raises events by name. Listeners may add, remove and raise while an event is under way: each raise walks
 * the listeners that it found, leaves out those removed meanwhile, and new ones wait for the next raise.
 */
export class EventDispatcher {
  /** Lists are replaced, never changed, so that a raise under way keeps walking its own. */
  private listeners: Map<string, readonly Listener[]> | null = null;

  /** An equal earlier registration (type, caller, method) is replaced. */
  on(type: string, caller: unknown, method: Method, args: readonly unknown[] | null = null): this {
    this.off(type, caller, method);
    return this.add(type, { caller, method, args, once: false, removed: false });
  }

  once(type: string, caller: unknown, method: Method, args: readonly unknown[] | null = null): this {
    this.off(type, caller, method);
    return this.add(type, { caller, method, args, once: true, removed: false });
  }

  /** Like `once`, but several equal registrations live side by side: many wait on one template by one method. */
  listenOnceNotOffBefore(type: string, caller: unknown, method: Method, args: readonly unknown[] | null = null): this {
    return this.add(type, { caller, method, args, once: true, removed: false });
  }

  off(type: string, caller: unknown, method: Method): this {
    this.removeWhere(type, (listener) => listener.caller === caller && listener.method === method);
    return this;
  }

  /** Drops all listeners of the type, or of every type. */
  offAll(type?: string): this {
    const types = type === undefined ? [...(this.listeners?.keys() ?? [])] : [type];
    for (const one of types) this.removeWhere(one, () => true);
    return this;
  }

  offAllCaller(caller: unknown): this {
    for (const type of [...(this.listeners?.keys() ?? [])]) {
      this.removeWhere(type, (listener) => listener.caller === caller);
    }
    return this;
  }

  hasListener(type: string): boolean {
    return this.listeners?.has(type) ?? false;
  }

  /** Returns whether anyone listened. A list is spread into arguments; bound arguments come first. */
  event(type: string, data?: unknown): boolean {
    const found = this.listeners?.get(type);
    if (!found) return false;
    for (const listener of found) {
      if (listener.removed) continue;
      if (listener.once) this.removeWhere(type, (other) => other === listener);
      call(listener, data);
    }
    return true;
  }

  /** A hook for nodes: pointer listeners make them take input. */
  protected onListen(_type: string): void {}

  private add(type: string, listener: Listener): this {
    this.listeners ??= new Map();
    const before = this.listeners.get(type);
    this.listeners.set(type, before ? [...before, listener] : [listener]);
    live.listeners++;
    this.onListen(type);
    return this;
  }

  private removeWhere(type: string, matches: (listener: Listener) => boolean): void {
    const before = this.listeners?.get(type);
    if (!before?.some(matches)) return;
    const kept: Listener[] = [];
    for (const listener of before) {
      if (!matches(listener)) {
        kept.push(listener);
        continue;
      }
      listener.removed = true;
      live.listeners--;
    }
    if (kept.length > 0) this.listeners?.set(type, kept);
    else this.listeners?.delete(type);
  }
}

function call({ caller, method, args }: Listener, data: unknown): void {
  if (data === undefined || data === null) {
    args ? method.apply(caller, args as unknown[]) : method.call(caller);
    return;
  }
  const given = Array.isArray(data) ? data : [data];
  method.apply(caller, args ? [...args, ...given] : given);
}
