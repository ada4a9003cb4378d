import { Handler, type Method } from '#engine/core/Handler';

/** A listener of the event bus: a handler that knows the event it is registered for. */
export class EventHandler extends Handler {
  type = '';
  /** Hears only of events that others answer. */
  isOnlooker = false;

  private static readonly _pool: EventHandler[] = [];

  static create2(
    type: string,
    caller: unknown,
    method: Method,
    args: unknown[] | null = null,
    once = true,
  ): EventHandler {
    const handler = EventHandler._pool.pop() ?? new EventHandler();
    handler.type = type;
    return handler.setTo(caller, method, args, once);
  }

  protected override giveBack(): void {
    this.type = '';
    EventHandler._pool.push(this);
  }
}
