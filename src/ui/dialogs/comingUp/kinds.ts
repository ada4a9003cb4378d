import { MainIconConst } from '#core/constants/MainIconConst';
import type { GameDialog } from '#core/GameDialog';
import { hooks } from '#core/hooks';
import { perRole } from '#core/perRole';
import {
  isAtHome,
  isFightGoingOn,
  isFighting,
  isGainFloatingBy,
  isReading,
  isTapping,
  isWatching,
  screenInFront,
} from '#core/sight';
import { engine } from '#engine/Engine';
import type { Dialog } from '#engine/ui/Dialog';
import { screenHooks } from '../screenHooks.ts';

/** All that comes up is of one of these kinds, and waits as long as one of its reasons holds. */
const reasonsToWait = {
  /** The player has asked for it. */
  answer: [],
  /** How a fight has ended. */
  result: [isFightGoingOn, isReading],
  /** The same as news, but in a few words that float by, one after the other. */
  note: [isFighting, isComingBack, isWatching, isReading, isGainFloatingBy, isGuided],
  /** Something has happened, or he has reached something. */
  news: [isFighting, isWatching, isReading, isReaching],
  /** It lies there for whoever comes into the city: later his next tap, which is meant for the city, would put it away. */
  letter: [isFighting, isWatching, isReading, isOutOfCity, isUnderWay, isGuided],
  /** It waits for whoever comes into the game, or closes a window over the city: he isn't on his way anywhere yet. */
  greeting: [isFighting, isReading, isOutOfCity, isOnHisWay, hasBegun, hasLookedAround, isGainFloatingBy, isGuided],
  /** Nothing has happened, but he may want it. */
  offer: [isFighting, isReading, isTapping, isOutOfCity, isBusy, isGainFloatingBy, isGuided],
} satisfies Record<string, (() => boolean)[]>;

export type Kind = keyof typeof reasonsToWait;

export const mayComeUp = (kind: Kind): boolean => !reasonsToWait[kind].some((holds) => holds());

// ---- what the player is doing, as `core/sight` can't tell ----

/** For so long after a tap, the player is likely to tap again. */
const reachMs = 2000;
/** How long a player takes to find what he taps on, when he has come to a screen. */
const arrivalMs = 3000;
/** Whoever touches nothing for so long is about to do nothing else. */
export const restMs = 4000;

/** The screen before the player, since when, and how often he had tapped when it came there. */
class Visit {
  front: Dialog | null = null;
  since = engine.clock.now();
  tapsBefore = engine.pointer.releases;
  /** How often somebody had tapped before the role came into the game. */
  readonly tapsBeforeGame = engine.pointer.releases;
  /** Whether he has come there from another page or place, and not just closed a window over it. */
  isArrival = false;
}

/** Dialogs have opened or closed. Returns whether that has brought another screen before the player. */
export function noticeScreen(): boolean {
  const visit = perRole(Visit);
  const front = screenInFront();
  if (front === visit.front) return false;
  const isArrival = (visit.front as GameDialog | null)?.isFullScreen === true;
  Object.assign(visit, { front, since: engine.clock.now(), tapsBefore: engine.pointer.releases, isArrival });
  return true;
}

/** Nobody can tell yet what will stand where on the next screen. */
function isComingBack(): boolean {
  return hooks.menu.isComingBack();
}

function isOutOfCity(): boolean {
  return !isAtHome() || ![0, MainIconConst.TAB_CITY].includes(hooks.menu.openTab());
}

const hasPlayed = (): boolean => engine.pointer.releases > perRole(Visit).tapsBeforeGame;

/** Whoever has just tapped looks for what he taps on next, unless that was the login. */
function isReaching(): boolean {
  return isTapping() || (hasPlayed() && engine.clock.now() - engine.pointer.releasedAt < reachMs);
}

/** He has come from elsewhere by himself, in order to go on from here. */
function isOnHisWay(): boolean {
  return hasPlayed() && perRole(Visit).isArrival;
}

/** He has begun with something on this screen, or has had time to choose it. */
function isUnderWay(): boolean {
  return hasBegun() || (hasPlayed() && hasLookedAround());
}

function isBusy(): boolean {
  return engine.clock.now() - engine.pointer.usedAt < restMs;
}

/** He has tapped on something since he has had this screen before him. */
function hasBegun(): boolean {
  return engine.pointer.isPressed() || engine.pointer.releases > perRole(Visit).tapsBefore;
}

/** He has had time to find what he taps on next. */
function hasLookedAround(): boolean {
  return engine.clock.now() - perRole(Visit).since > arrivalMs;
}

function isGuided(): boolean {
  return screenHooks.isGuided();
}
