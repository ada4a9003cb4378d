/** A method of any object; what it takes is known only where it was bound. */
// biome-ignore lint/suspicious/noExplicitAny: callbacks of every shape pass through here
export type Method = (...args: any[]) => unknown;

let nextId = 1;

/**
 * A callable record: a method, the object it is called on and bound arguments.
 * Loaders, animations, lists and the event bus call back through it.
 */
export class Handler {
  caller: unknown;
  method: Method | null;
  args: unknown[] | null;
  /** Ends after its first call and goes back to where it was taken from. */
  once: boolean;
  /** 0 while pooled; a fresh value at each reuse, so that a call can tell whether "it" is still itself. */
  _id = 0;

  private static readonly pool: Handler[] = [];

  constructor(caller: unknown = null, method: Method | null = null, args: unknown[] | null = null, once = false) {
    this.caller = caller;
    this.method = method;
    this.args = args;
    this.once = once;
    this._id = Handler.freshId();
  }

  /** A pooled handler; by default it ends after one call. */
  static create(caller: unknown, method: Method | null, args: unknown[] | null = null, once = true): Handler {
    const handler = Handler.pool.pop() ?? new Handler();
    return handler.setTo(caller, method, args, once);
  }

  static freshId(): number {
    return nextId++;
  }

  setTo(caller: unknown, method: Method | null, args: unknown[] | null, once: boolean): this {
    this._id = Handler.freshId();
    this.caller = caller;
    this.method = method;
    this.args = args;
    this.once = once;
    return this;
  }

  run(): unknown {
    return this.call(this.args ?? []);
  }

  /** Nothing: bound arguments only. A list is spread into arguments. Anything else is one argument. */
  runWith(data?: unknown): unknown {
    if (data === undefined || data === null) return this.run();
    const given = Array.isArray(data) ? data : [data];
    return this.call(this.args ? this.args.concat(given) : given);
  }

  /** Gives the handler back to its pool; a second call does nothing. */
  recover(): void {
    if (this._id <= 0) return;
    this._id = 0;
    this.caller = null;
    this.method = null;
    this.args = null;
    this.giveBack();
  }

  protected giveBack(): void {
    Handler.pool.push(this);
  }

  private call(args: unknown[]): unknown {
    if (!this.method) return null;
    const id = this._id;
    const result = this.method.apply(this.caller, args);
    // The call may have recovered this handler, and someone else may use it by now.
    if (this._id === id && this.once) this.recover();
    return result;
  }
}
