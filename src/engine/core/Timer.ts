import type { Clock } from './Clock.ts';
import { callGuarded } from './faults.ts';
import type { Method } from './Handler.ts';
import { live } from './live.ts';

/** One scheduled call. Its fields are open: the free-frame scheduler runs calls before their time. */
export class TimerHandler {
  caller: unknown;
  /** Null once the call has ended for good. */
  method: Method | null;
  args: readonly unknown[] | null = null;
  repeat = false;
  /** Milliseconds, or frames when `useFrame` is set. */
  delay = 0;
  useFrame = false;
  /** When it is due, on the timer's clock. */
  exeTime = 0;
  /** How long before its due time it may run in a frame with time left. */
  beforDelayMs?: number;
  /** An earlier call of the same pair that must not be replaced. */
  earlier: TimerHandler | null = null;

  constructor(caller: unknown, method: Method) {
    this.caller = caller;
    this.method = method;
  }

  run(): void {
    if (this.method) callGuarded(this.caller, this.method, this.args);
  }
}

/** What is to be called, and when. With `coverBefore` off, an earlier call of the pair goes on beside the new one. */
type Call = [delay: number, caller: unknown, method: Method, args?: readonly unknown[] | null, coverBefore?: boolean];

/**
 * Calls methods later or again and again. One call is kept for each pair of caller and method: scheduling the
 * pair again replaces delay and arguments and counts from now. A loop fires at most once a frame.
 */
export class Timer {
  private readonly clock: Clock;
  /** In the order of their first scheduling, which is the order in which calls due in one frame run. */
  private handlers: TimerHandler[] = [];
  private readonly pairs = new Map<unknown, Map<Method, TimerHandler>>();
  /** Told when the first call is scheduled; a node's own timer joins the frame by it. */
  private readonly onBusy: ((timer: Timer) => void) | null;
  private updating = false;

  constructor(clock: Clock, onBusy: ((timer: Timer) => void) | null = null) {
    this.clock = clock;
    this.onBusy = onBusy;
  }

  get currTimer(): number {
    return this.clock.frameTime;
  }

  get isIdle(): boolean {
    return this.handlers.length === 0;
  }

  /** What still waits, for whoever looks for a call that nobody has ended. */
  get waiting(): string[] {
    return this.handlers.flatMap(({ caller, method }) =>
      method ? `${caller?.constructor.name ?? 'nobody'}.${method.name}` : [],
    );
  }

  /** Calls every `delay` ms. */
  loop(...call: Call): TimerHandler {
    return this.schedule(false, true, ...call);
  }

  once(...call: Call): TimerHandler {
    return this.schedule(false, false, ...call);
  }

  /** Calls every `delay` frames. */
  frameLoop(...call: Call): TimerHandler {
    return this.schedule(true, true, ...call);
  }

  frameOnce(...call: Call): TimerHandler {
    return this.schedule(true, false, ...call);
  }

  getHandler(caller: unknown, method: Method): TimerHandler | null {
    return this.pairs.get(caller)?.get(method) ?? null;
  }

  clear(caller: unknown, method: Method): void {
    const ofCaller = this.pairs.get(caller);
    let handler = ofCaller?.get(method) ?? null;
    if (!handler) return;
    ofCaller?.delete(method);
    if (ofCaller?.size === 0) this.pairs.delete(caller);
    while (handler) {
      this.end(handler);
      handler = handler.earlier;
    }
  }

  clearAll(caller: unknown): void {
    for (const method of [...(this.pairs.get(caller)?.keys() ?? [])]) this.clear(caller, method);
  }

  /** Ends one call, also when others of its pair go on. */
  private clearHandler(handler: TimerHandler): void {
    if (!handler.method) return;
    const newest = this.getHandler(handler.caller, handler.method);
    if (newest === handler && !handler.earlier) {
      this.clear(handler.caller, handler.method);
      return;
    }
    if (newest === handler && handler.earlier) this.pairs.get(handler.caller)?.set(handler.method, handler.earlier);
    for (let later = newest; later; later = later.earlier) {
      if (later.earlier === handler) later.earlier = handler.earlier;
    }
    this.end(handler);
  }

  destroy(): void {
    for (const caller of [...this.pairs.keys()]) this.clearAll(caller);
  }

  /** Ends a call before it runs, so that it may schedule its own pair anew, and a failing one doesn't come again. */
  runLast(handler: TimerHandler): void {
    const { caller, method, args } = handler;
    if (!method) return;
    this.clearHandler(handler);
    callGuarded(caller, method, args);
  }

  /** Runs what is due. Called once a frame. */
  update(): void {
    this.updating = true;
    // Calls scheduled by a call of this frame wait for the next.
    const count = this.handlers.length;
    for (let i = 0; i < count; i++) {
      const handler = this.handlers[i];
      if (handler.method && handler.exeTime <= this.time(handler.useFrame)) this.fire(handler);
    }
    this.updating = false;
    this.dropEnded();
  }

  private fire(handler: TimerHandler): void {
    if (!handler.repeat) {
      this.runLast(handler);
      return;
    }
    const now = this.time(handler.useFrame);
    handler.exeTime += handler.delay;
    // More than a whole round behind (a long frame, a hidden page): go on from now, don't catch up.
    if (handler.exeTime + handler.delay <= now) handler.exeTime = now + handler.delay;
    handler.run();
  }

  private schedule(
    useFrame: boolean,
    repeat: boolean,
    delay: number,
    caller: unknown,
    method: Method,
    args: readonly unknown[] | null = null,
    coverBefore = true,
  ): TimerHandler {
    const before = this.getHandler(caller, method);
    const handler = before && coverBefore ? before : this.create(caller, method, before);
    handler.useFrame = useFrame;
    handler.repeat = repeat;
    // At least 1, so that no call runs in the frame in which it was scheduled.
    handler.delay = Math.max(delay, 1);
    handler.args = args;
    handler.exeTime = this.time(useFrame) + handler.delay;
    return handler;
  }

  private create(caller: unknown, method: Method, earlier: TimerHandler | null): TimerHandler {
    if (!method) throw new TypeError('Timer: no method to call');
    if (this.handlers.length === 0) this.onBusy?.(this);
    const handler = new TimerHandler(caller, method);
    handler.earlier = earlier;
    let ofCaller = this.pairs.get(caller);
    if (!ofCaller) {
      ofCaller = new Map();
      this.pairs.set(caller, ofCaller);
    }
    ofCaller.set(method, handler);
    this.handlers.push(handler);
    live.timers++;
    return handler;
  }

  private end(handler: TimerHandler): void {
    if (!handler.method) return;
    handler.method = null;
    live.timers--;
    if (!this.updating) this.dropEnded();
  }

  private dropEnded(): void {
    let kept = 0;
    for (const handler of this.handlers) {
      if (handler.method) this.handlers[kept++] = handler;
    }
    this.handlers.length = kept;
  }

  private time(useFrame: boolean): number {
    return useFrame ? this.clock.frame : this.clock.frameTime;
  }
}
