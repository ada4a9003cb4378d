import { MainIconConst } from '#core/constants/MainIconConst';
import type { EventName } from '#core/EventData';
import { hooks } from '#core/hooks';
import { doings } from '#core/net/Doings';
import { perRole } from '#core/perRole';
import {
  isAtHome,
  isBelowPage,
  isFightGoingOn,
  isFighting,
  isGainFloatingBy,
  isReading,
  isTapping,
  isWatching,
  screenInFront,
} from '#core/sight';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import type { Dialog } from '#engine/ui/Dialog';
import { FlyTexts } from '../flyText/FlyTexts.ts';
import { screenHooks } from './screenHooks.ts';

/**
 * How often to look whether the player is free. Looking at once would catch him between two screens, or before a
 * result.
 */
const lookMs = 500;
/** News waits for so long at first: by then the result of what has just happened is there, if it has one. */
const resultMs = 1000;
/** For so long after a tap, the player is likely to tap again. */
const reachMs = 2000;
/** How long a player takes to find what he taps on, when he has come to a screen. */
const arrivalMs = 3000;
/** Whoever touches nothing for so long is about to do nothing else. */
const restMs = 4000;
/** How long a player reads the few words that float by, before the next ones come. */
const readMs = 1200;
/** The least time between two offers. */
export const peaceMs = 600_000;

const isOutOfCity = () => !isAtHome() || ![0, MainIconConst.TAB_CITY].includes(hooks.menu.openTab());
/** Whoever has just tapped looks for what he taps on next, unless that was the login. */
const isReaching = () =>
  isTapping() ||
  (engine.pointer.releases > waiting().releasesBefore && engine.clock.now() - engine.pointer.releasedAt < reachMs);
const isGuided = () => screenHooks.isGuided();
const isBusy = () => engine.clock.now() - engine.pointer.usedAt < restMs;
/** He has tapped on something since he has had this screen before him. */
const hasBegun = () => engine.pointer.isPressed() || engine.pointer.releases > perRole(Visit).releasesBefore;
/** He has had time to find what he taps on next. */
const hasLookedAround = () => engine.clock.now() - perRole(Visit).since > arrivalMs;
const isInPeace = () => engine.clock.now() < perRole(Peace).until;

/** All that comes up is one of these, and waits as long as one of its reasons holds. */
const reasonsToWait = {
  /** The player has asked for it. */
  answer: [],
  /** How a fight has ended. */
  result: [isFightGoingOn, isReading],
  /** The same as news, but in a few words that float by, one after the other. */
  note: [isFighting, isWatching, isReading, isGainFloatingBy],
  /** Something has happened, or he has reached something. */
  news: [isFighting, isWatching, isReading, isReaching],
  /** The same for who has time to read: elsewhere he is on his way, and his next tap would put it away. */
  letter: [isFighting, isWatching, isReading, isReaching, isOutOfCity, isGuided],
  /** It waits for whoever comes into the city, at once or the next time: he hasn't reached for anything yet. */
  greeting: [isFighting, isReading, isOutOfCity, hasBegun, hasLookedAround, isGainFloatingBy, isGuided],
  /** Nothing has happened, but he may want it. */
  offer: [isFighting, isReading, isTapping, isOutOfCity, isBusy, isGainFloatingBy, isGuided],
} satisfies Record<string, (() => boolean)[]>;

export type Kind = keyof typeof reasonsToWait;

export const mayComeUp = (kind: Kind): boolean => !reasonsToWait[kind].some((holds) => holds());

/** Values for `order`, the lowest of which comes up first: pop-ups have their own in between. */
const first = -1_000_000;
const last = 1_000_000;

/** Something that comes up when its turn has come and the player may be disturbed by it. */
export interface ComingUp {
  readonly kind: Kind;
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
  /** Where the player waits for it: there it comes as well. */
  readonly place?: Sprite | null;
  /** Whose it is, where one of each caller is enough. */
  readonly caller?: object;
}

/** What waits to come up for the present role. */
class Waiting {
  /** How often somebody had tapped before the role came into the game. */
  readonly releasesBefore = engine.pointer.releases;
  all: ComingUp[] = [];
  /** A result hasn't been closed for good: its fight is watched once more. */
  isHeld = false;
  /** The dialogs that tell how fights have ended, as long as they are open or load. */
  results: Dialog[] = [];
  /** Until then the player reads what floats by. */
  readsUntil = 0;
  /** The one that comes up at this moment. */
  raised: ComingUp | null = null;
  /** The kind that pop-ups get now if nobody has asked for them. */
  kindOfNews: Kind = 'news';
}

/** The screen before the player, since when, and how often he had tapped when it came there. */
class Visit {
  front: Dialog | null = null;
  since = engine.clock.now();
  releasesBefore = engine.pointer.releases;
}

/** Until when the player is left in peace. */
export class Peace {
  until = 0;
}

const waiting = () => perRole(Waiting);

export const allComing = (): readonly ComingUp[] => waiting().all;

export function add(one: ComingUp): void {
  waiting().all.push(one);
}

export function drop(isMeant: (one: ComingUp) => boolean): void {
  waiting().all = waiting().all.filter((one) => !isMeant(one));
}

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
  if (waiting().isHeld || isPopUpShown() || isResultOpen()) return;
  const next = [...allComing()].sort((one, other) => one.order - other.order).find(mayCome);
  if (!next) return;
  if (next.eventName === undefined) drop((one) => one === next);
  bringUp(next, next.open);
  // It may have had nothing to show, or still has to load it.
  if (next.eventName === undefined) bringNext();
  else if (!next.isShown || !allComing().includes(next)) goOn();
}

const mayCome = (one: ComingUp) =>
  one.hasScript?.() !== false && one.isReady() && !isBehindItsLike(one) && isWelcome(one);

const isWelcome = ({ kind, place }: ComingUp) => mayComeUp(kind) || (place != null && place === screenInFront());

/** While the dialog of an event is on its way, raising the event once more would end it. */
const isBehindItsLike = ({ eventName, dialog }: ComingUp) =>
  eventName !== undefined && !dialog && allComing().some((other) => other.dialog && other.eventName === eventName);

/** One that came by itself keeps nobody waiting on a page that the player has opened over it. */
export const keepsOthersWaiting = ({ isShown, dialog }: ComingUp): boolean =>
  isShown === true && !(dialog?.parent && isBelowPage(dialog));

export const isPopUpShown = (): boolean => allComing().some(keepsOthersWaiting);

/** To be called when what came up last has gone: brings the next, or else the change of power that has waited. */
export function goOn(): void {
  bringNext();
  const isMore = waiting().isHeld || isPopUpShown() || allComing().some(({ kind }) => kind === 'answer');
  // The change of power has waited for the pop-ups. They may end one inside another: it is shown once.
  if (!isMore && !(FlyTexts.isAutoFlyPower && FlyTexts.isAttrAutoFlyPower)) FlyTexts.showFlyPower();
}

/** Looks again after a while, as no event tells when a finger rests, or when a fight is over. */
function lookLater(): void {
  if (allComing().some(({ isShown }) => !isShown)) engine.timer.once(lookMs, null, bringNext);
  else engine.timer.clear(null, bringNext);
}

function bringUp(one: ComingUp, open: () => void): void {
  const { raised: outer } = waiting();
  waiting().raised = one;
  one.isShown = one.eventName !== undefined;
  try {
    open();
  } finally {
    waiting().raised = outer;
  }
}

/** The pop-up that comes up just now, unless the player waits for it. */
function raisedByItself(): ComingUp | null {
  const { raised: one } = waiting();
  return one?.isShown && one.kind !== 'answer' ? one : null;
}

/** What opens now comes by itself, and before the player can have seen it. */
export function isBringingNews(): boolean {
  const kind = waiting().raised?.kind ?? 'answer';
  return kind !== 'answer' && kind !== 'result';
}

/** The kind of a pop-up that nobody has asked for. */
export const kindOfNews = (): Kind => waiting().kindOfNews;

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

// ---- what features tell or offer ----

/** Tells something once the player has time for it. Another one of the same caller takes its place. */
export const whenFree = (caller: object, tell: () => void): void => comeLater('news', caller, () => tell.call(caller));

/** `whenFree` for what only floats by: it needn't wait until his finger rests. Several come one after the other. */
export function floatBy(caller: object, tell: () => void): void {
  const show = () => {
    waiting().readsUntil = engine.clock.now() + readMs;
    tell.call(caller);
  };
  comeLater('note', caller, show, () => engine.clock.now() >= waiting().readsUntil);
}

/** Offers something once the player has come to rest in the city, long after the last offer. */
export const whenAtRest = (caller: object, offer: () => void): void => offerLater('offer', caller, offer);

/** Offers something to whoever comes into the city, before he reaches for anything there; long after the last offer. */
export const asGreeting = (caller: object, offer: () => void): void => offerLater('greeting', caller, offer);

const offerLater = (kind: Kind, caller: object, offer: () => void): void =>
  comeLater(
    kind,
    caller,
    () => makeOffer(kind, caller, offer),
    () => !isInPeace(),
  );

function makeOffer(kind: Kind, caller: object, offer: () => void): void {
  const peace = perRole(Peace);
  const state = waiting();
  const { until } = peace;
  const before = [...allComing()];
  keepPeace(peaceMs);
  state.kindOfNews = kind;
  try {
    doings.unasked(() => offer.call(caller));
  } finally {
    state.kindOfNews = 'news';
  }
  const hasOffered = allComing().some((one) => one.kind !== 'answer' && !one.caller && !before.includes(one));
  if (!hasOffered) peace.until = until;
}

function comeLater(kind: Kind, caller: object, open: () => void, mayOpen = () => true): void {
  const readyAt = engine.clock.now() + resultMs;
  drop((one) => one.caller === caller);
  add({ kind, caller, open, isReady: () => engine.clock.now() >= readyAt && mayOpen(), order: last });
  lookLater();
}

function keepPeace(ms: number): void {
  const peace = perRole(Peace);
  peace.until = Math.max(peace.until, engine.clock.now() + ms);
}

/** Something lies in the city that is soon gone: whoever reaches for it isn't interrupted, nor right after. */
export const letReach = (): void => keepPeace(restMs);

// ---- how fights have ended ----

/** A result that opens by itself: what the fight has brought shows when the player has closed it. */
export function waitFor(result: Dialog): void {
  if (!isResult(result)) waiting().results.push(result);
}

export const isResult = (dialog: Dialog): boolean => waiting().results.includes(dialog);

/**
 * Whether a result is open. One that waits for its turn doesn't count; a result that asks for others names itself as
 * `own`.
 */
export const isResultOpen = (own: Dialog | null = null): boolean =>
  waiting().results.some(
    (result) => result !== own && !result.destroyed && !allComing().some(({ dialog }) => dialog === result),
  );

/**
 * While it holds, nothing comes up and the role's power doesn't roll. After that, the next pop-up that closes or is put
 * in moves the queue on.
 */
export function hold(isHeld: boolean): void {
  waiting().isHeld = isHeld;
}

/** Dialogs have opened or closed. */
export function onDialogsChange(): void {
  const state = waiting();
  const { results } = state;
  state.results = results.filter(({ destroyed }) => !destroyed);
  const hasReadResult = state.results.length < results.length;
  const visit = perRole(Visit);
  const front = screenInFront();
  const hasTurned = front !== visit.front;
  if (hasTurned) Object.assign(visit, { front, since: engine.clock.now(), releasesBefore: engine.pointer.releases });
  const isGreeted = hasTurned && allComing().some(({ kind }) => kind === 'greeting');
  if (hasReadResult) bringNext();
  // Links lead through the city to what lies there: the next screen is on its way then.
  else if (isGreeted) engine.timer.frameOnce(2, null, bringNext);
  else lookLater();
}
