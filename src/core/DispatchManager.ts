import { entryOf } from '#engine/core/entryOf';
import type { Method } from '#engine/core/Handler';
import { live } from '#engine/core/live';
import type { EventArguments, EventName } from './EventData.ts';
import { EventHandler } from './EventHandler.ts';

/** The listeners of one event, in the order of their registration. */
class Listeners {
  /** A listener that leaves while the event is being raised leaves a gap, so that the walk keeps its place. */
  private slots: (EventHandler | null)[] = [];
  private count = 0;
  private onlookers = 0;
  /** How many dispatches of the event are under way, one inside the other. */
  private walks = 0;

  get isAnswered(): boolean {
    return this.count > this.onlookers;
  }

  add(handler: EventHandler): void {
    this.slots.push(handler);
    this.count++;
    if (handler.isOnlooker) this.onlookers++;
    live.listeners++;
  }

  /** Listeners added on the way wait for the next event. */
  run(data: unknown): void {
    const end = this.slots.length;
    this.walks++;
    try {
      for (let i = 0; i < end; i++) {
        const handler = this.slots[i];
        if (!handler) continue;
        // Out before its call: raising the event again inside must not run it a second time.
        if (handler.once) this.empty(i);
        handler.runWith(data);
      }
    } finally {
      this.walks--;
      this.closeGaps();
    }
  }

  remove(matches: (handler: EventHandler) => boolean): void {
    for (let i = 0; i < this.slots.length; i++) {
      const handler = this.slots[i];
      if (!handler || !matches(handler)) continue;
      this.empty(i);
      handler.recover();
    }
    this.closeGaps();
  }

  private empty(slot: number): void {
    if (this.slots[slot]!.isOnlooker) this.onlookers--;
    this.slots[slot] = null;
    this.count--;
    live.listeners--;
  }

  private closeGaps(): void {
    if (this.walks > 0 || this.count === this.slots.length) return;
    this.slots = this.slots.filter((handler) => handler !== null);
  }
}

/**
 * The one event bus: server messages under their command id, module events, red points under their panel id.
 * Listeners run in the order of their registration, bound arguments before the event's data.
 * A list as data is spread into arguments; wrap a list that must arrive whole.
 */
export class DispatchManager {
  /** Hears of events that nobody answers. */
  static onUnheard: ((name: string) => void) | null = null;

  private static readonly _events = new Map<string, Listeners>();
  /** The events that each caller has ever listened to: who leaves needn't look through all of them. */
  private static readonly _namesOf = new WeakMap<object, Set<string>>();

  /** Replaces an equal registration: the same method of the same caller is never called twice. */
  static addEventListener(
    name: EventName,
    caller: object | null,
    method: Method,
    args: unknown[] | null = null,
  ): EventHandler {
    return DispatchManager.add(name, caller, method, args, false);
  }

  /**
   * Goes along with what others do, as the music does when a screen opens: an event that nobody else listens to counts
   * as unanswered, and isn't told to onlookers either.
   */
  static addOnlooker(
    name: EventName,
    caller: object | null,
    method: Method,
    args: unknown[] | null = null,
  ): EventHandler {
    return DispatchManager.add(name, caller, method, args, false, true);
  }

  /** Ends after its first call. An equal lasting registration stays beside it. */
  static addEventListenerOnce(
    name: EventName,
    caller: object | null,
    method: Method,
    args: unknown[] | null = null,
  ): EventHandler {
    return DispatchManager.add(name, caller, method, args, true);
  }

  /** Returns whether anybody listened. What a listener throws goes to whoever raised the event. */
  static dispatchEvent<Name extends EventName>(name: Name, ...data: EventArguments<Name>): boolean;
  static dispatchEvent(name: EventName, data: unknown = null): boolean {
    const listeners = DispatchManager._events.get(String(name));
    if (!listeners?.isAnswered) {
      DispatchManager.onUnheard?.(String(name));
      return false;
    }
    listeners.run(data);
    return true;
  }

  /** Without a caller, the method of every caller; without a method, every method of the caller. */
  static removeEventListener(name: EventName, caller?: unknown, method?: Method | null, onceOnly = false): void {
    DispatchManager._events
      .get(String(name))
      ?.remove(
        (handler) =>
          (!caller || handler.caller === caller) &&
          (!method || handler.method === method) &&
          (!onceOnly || handler.once),
      );
  }

  /** Removes every listener of the event or, without a name, of all events. */
  static removeEventListenerAll(name?: EventName | null): void {
    const names = name === undefined || name === null ? DispatchManager._events.keys() : [name];
    for (const each of names) DispatchManager.removeEventListener(each);
  }

  static removeEventListenerAllCaller(caller: object | null): void {
    if (!caller) return;
    const names = DispatchManager._namesOf.get(caller) ?? [];
    for (const name of names) DispatchManager.removeEventListener(name, caller);
    DispatchManager._namesOf.delete(caller);
  }

  /** Onlookers don't count. */
  static hasListener(name: EventName): boolean {
    return DispatchManager._events.get(String(name))?.isAnswered ?? false;
  }

  private static add(
    name: EventName,
    caller: object | null,
    method: Method,
    args: unknown[] | null,
    once: boolean,
    isOnlooker = false,
  ): EventHandler {
    const type = String(name);
    const owner = caller ?? DispatchManager;
    DispatchManager.removeEventListener(type, owner, method, once);
    const handler = EventHandler.create2(type, owner, method, args, once);
    handler.isOnlooker = isOnlooker;
    const listeners = entryOf(DispatchManager._events, type, () => new Listeners());
    listeners.add(handler);
    entryOf(DispatchManager._namesOf, owner, () => new Set()).add(type);
    return handler;
  }
}
