import type { EventName } from '#core/EventData';
import { perRole } from '#core/perRole';
import { isBelowPage } from '#core/sight';
import type { Sprite } from '#engine/display/Sprite';
import type { Dialog } from '#engine/ui/Dialog';
import type { Kind } from './kinds.ts';

/** Something that comes up when its turn has come and the player may be disturbed by it. */
export interface ComingUp {
  readonly kind: Kind;
  /** The lowest comes up first. */
  readonly order: number;
  readonly open: () => void;
  /** Until then it loads what it shows, or waits for a moment. */
  readonly isReady: () => boolean;
  /** Whether its dialog has its script, or that is worth another try. */
  hasScript?: () => boolean;
  /** Raised to open a pop-up, which then keeps the others waiting until it has gone. */
  readonly eventName?: EventName;
  /** That pop-up has come up. */
  isShown?: boolean;
  /** The dialog that opens. */
  readonly dialog?: Dialog;
  /** What the event of a pop-up has opened, where pages may cover that. */
  popUp?: Dialog;
  /** Where the player waits for it: there it comes as well. */
  readonly place?: Sprite | null;
  /** Whose it is, where one of each caller is enough. */
  readonly caller?: object;
}

/** Values for `order`: pop-ups have their own in between. */
export const first = -1_000_000;
export const last = 1_000_000;

/** What waits to come up for the present role, and the pop-up that is shown. */
class Queue {
  all: ComingUp[] = [];
}

export const allComing = (): readonly ComingUp[] => perRole(Queue).all;

export function add(one: ComingUp): void {
  perRole(Queue).all.push(one);
}

export function drop(isMeant: (one: ComingUp) => boolean): void {
  const queue = perRole(Queue);
  queue.all = queue.all.filter((one) => !isMeant(one));
}

/** A pop-up keeps nobody waiting on a page that has opened over it. */
export const keepsOthersWaiting = ({ isShown, dialog, popUp = dialog }: ComingUp): boolean =>
  isShown === true && !(popUp?.parent && isBelowPage(popUp));

export const isPopUpShown = (): boolean => allComing().some(keepsOthersWaiting);
