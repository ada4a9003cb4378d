import { EventDispatcher } from '#engine/core/EventDispatcher';
import type { Method } from '#engine/core/Handler';
import { screenHooks } from '#ui/dialogs/screenHooks';

/**
 * Tells of changes of single kinds of items, those included that the role holds as amounts. A screen that shows the
 * price of something listens here instead of to every change of the bag; its listeners end with it.
 */
export class GoodsChangeManager {
  static readonly ins = new GoodsChangeManager();

  private readonly changes = new EventDispatcher();
  /** Everybody who has ever listened. Each screen that ends asks to be removed, though few have listened. */
  private readonly callers = new WeakSet<object>();

  /** The listener gets its bound arguments and the type id. */
  addItemChangeListener(typeId: number, caller: object, listener: Method, args: unknown[] | null = null): void {
    this.changes.on(String(typeId), caller, listener, args);
    this.callers.add(caller);
  }

  addItemListChangeListener(
    typeIds: readonly number[],
    caller: object,
    listener: Method,
    args: unknown[] | null = null,
  ): void {
    for (const typeId of typeIds) this.addItemChangeListener(typeId, caller, listener, args);
  }

  /** Stops listening to one item, for a screen that turns to another. */
  removeItemChangeListener(typeId: number, caller: object, listener: Method): void {
    this.changes.off(String(typeId), caller, listener);
  }

  removeItemChangeAllByCaller(caller: object): void {
    if (this.callers.delete(caller)) this.changes.offAllCaller(caller);
  }

  /** Returns whether anybody listened. */
  dispatchEvent(typeId: number): boolean {
    return this.changes.event(String(typeId), typeId);
  }
}

screenHooks.onScreenEnd = (screen) => GoodsChangeManager.ins.removeItemChangeAllByCaller(screen);
