/** Lets come up, one at a time, what may disturb the player now. */
import { doings } from '#core/net/Doings';
import { perRole } from '#core/perRole';
import { screenInFront } from '#core/sight';
import { engine } from '#engine/Engine';
import type { Dialog } from '#engine/ui/Dialog';
import { FlyTexts } from '../../flyText/FlyTexts.ts';
import { mayComeUp, noticeScreen } from './kinds.ts';
import { add, allComing, type ComingUp, drop, first, isPopUpShown, last } from './queue.ts';
import { isResult, isResultOpen, noticeClosedResults } from './results.ts';

/** Whose turn it is, and whose was the last. */
class Turns {
  /** The one that comes up at this moment. */
  raised: ComingUp | null = null;
  /** A result hasn't been closed for good: its fight is watched once more. */
  isHeld = false;
  /** When the last one has gone. */
  goneAt = Number.NEGATIVE_INFINITY;
}

// ---- whose turn it is ----

/** Brings up the first that may come now, unless a pop-up is shown that the others wait for. */
export function bringNext(): void {
  drop(({ dialog }) => dialog?.destroyed === true);
  try {
    bringOne();
  } finally {
    lookLater();
  }
}

function bringOne(): void {
  if (perRole(Turns).isHeld || isPopUpShown() || isResultOpen()) return;
  const next = allComing()
    .toSorted((one, other) => one.order - other.order)
    .find(mayCome);
  if (!next) return;
  const isPopUp = next.eventName !== undefined;
  if (!isPopUp) drop((one) => one === next);
  bringUp(next, next.open);
  // It may have had nothing to show, or still has to load it.
  if (!isPopUp) bringNext();
  else if (!next.isShown || !allComing().includes(next)) goOn();
}

const mayCome = (one: ComingUp) =>
  !one.isShown && one.hasScript?.() !== false && one.isReady() && !isBehindItsLike(one) && isWelcome(one);

const isWelcome = ({ kind, place }: ComingUp) => mayComeUp(kind) || (place != null && place === screenInFront());

/** While the dialog of an event is on its way, raising the event once more would end it. */
const isBehindItsLike = ({ eventName, dialog }: ComingUp) =>
  eventName !== undefined && !dialog && allComing().some((other) => other.dialog && other.eventName === eventName);

function bringUp(one: ComingUp, open: () => void): void {
  const turns = perRole(Turns);
  const outer = turns.raised;
  turns.raised = one;
  one.isShown = one.eventName !== undefined;
  try {
    open();
  } finally {
    turns.raised = outer;
  }
}

// ---- when to look for the next ----

/**
 * How often to look whether the player is free. Looking at once would catch him between two screens, or before a
 * result.
 */
const lookMs = 500;

/** Looks again after a while, as no event tells when a finger rests, or when a fight is over. */
function lookLater(): void {
  if (allComing().some(({ isShown }) => !isShown)) engine.timer.once(lookMs, null, bringNext);
  else engine.timer.clear(null, bringNext);
}

/** Lets something wait for its turn. */
export function enqueue(one: ComingUp): void {
  add(one);
  lookLater();
}

/** To be called when what came up last has gone: brings the next, or else the change of power that has waited. */
export function goOn(): void {
  perRole(Turns).goneAt = engine.clock.now();
  bringNext();
  const isMoreAwaited = perRole(Turns).isHeld || isPopUpShown() || allComing().some(({ kind }) => kind === 'answer');
  // Pop-ups may end one inside another: the first of them shows it, and none does so again.
  const hasPowerWaited = !(FlyTexts.isAutoFlyPower && FlyTexts.isAttrAutoFlyPower);
  if (!isMoreAwaited && hasPowerWaited) FlyTexts.showFlyPower();
}

/** What comes so soon after another one could be taken for it. */
const followMs = 600;

/** Whether what comes up now follows another one. */
export const isFollowing = (): boolean => engine.clock.now() - perRole(Turns).goneAt < followMs;

/** Dialogs have opened or closed. */
export function onDialogsChange(): void {
  const isNewScreen = noticeScreen();
  const mayBeGreeted = isNewScreen && allComing().some(({ kind }) => kind === 'greeting' || kind === 'letter');
  if (noticeClosedResults()) bringNext();
  // Links lead through the city to what lies there: the next screen is on its way then.
  else if (mayBeGreeted) engine.timer.frameOnce(2, null, bringNext);
  else lookLater();
}

/**
 * While it holds, nothing comes up and the role's power doesn't roll. After that, the next pop-up that closes or is put
 * in moves the queue on.
 */
export function hold(isHeld: boolean): void {
  perRole(Turns).isHeld = isHeld;
}

// ---- what comes up at this moment ----

/** What opens now comes by itself, and before the player can have seen it. */
export function isBringingNews(): boolean {
  const kind = perRole(Turns).raised?.kind ?? 'answer';
  return kind !== 'answer' && kind !== 'result';
}

/** To be called by a dialog that pages may cover: it is that of the pop-up that comes up just now. */
export function noteOpening(dialog: Dialog): void {
  const { raised } = perRole(Turns);
  if (raised?.isShown) raised.popUp ??= dialog;
}

/** The pop-up that comes up just now, unless the player waits for it. */
function raisedByItself(): ComingUp | null {
  const { raised } = perRole(Turns);
  return raised?.isShown && raised.kind !== 'answer' ? raised : null;
}

/** Lets something wait once more, and the others pass meanwhile. */
function putBack(one: ComingUp, changes: Partial<ComingUp>): void {
  Object.assign(one, changes, { isShown: false });
}

/**
 * The pop-up that comes up just now still has to load something. It comes when the function is called that this
 * returns.
 */
export function putOff(open: () => void): () => void {
  const one = raisedByItself();
  if (!one) return open;
  putBack(one, { isReady: () => false });
  // Meanwhile it may have been taken out.
  return () => allComing().includes(one) && bringUp(one, open);
}

/**
 * The dialog of what comes up just now has no script yet: it lets the others pass, and comes up once more. Returns
 * whether there is such a pop-up.
 */
export function awaitScript(hasScript: () => boolean): boolean {
  const one = raisedByItself();
  if (one) putBack(one, { hasScript });
  return one !== null;
}

/** Opens a dialog that would disturb the player now, when it is ready and he is free. */
export function openWhenFree(
  dialog: Dialog,
  open: () => void,
  {
    kind = isResult(dialog) ? 'result' : (raisedByItself()?.kind ?? 'news'),
    isReady = () => true,
  }: Partial<Pick<ComingUp, 'kind' | 'isReady'>> = {},
): void {
  const coming: ComingUp = {
    kind,
    order: kind === 'result' ? first : last,
    open: () => doings.atOnce(open),
    isReady,
    dialog,
    place: doings.awaitedOn,
  };
  const popUp = raisedByItself();
  if (popUp) putBack(popUp, coming);
  else add(coming);
  lookLater();
}
