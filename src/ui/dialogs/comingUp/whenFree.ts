import { doings } from '#core/net/Doings';
import { perRole } from '#core/perRole';
import { engine } from '#engine/Engine';
import { type Kind, restMs } from './kinds.ts';
import { allComing, drop, last } from './queue.ts';
import { enqueue } from './turns.ts';

/**
 * By these, features tell or offer something once the player has time for it. Another one of the same caller takes the
 * place of what still waits.
 */

/** News waits for so long at first: by then the result of what has just happened is there, if it has one. */
const resultMs = 1000;

function comeLater(kind: Kind, caller: object, open: () => void, mayOpen = () => true): void {
  const readyAt = engine.clock.now() + resultMs;
  drop((one) => one.caller === caller);
  enqueue({ kind, caller, open, isReady: () => engine.clock.now() >= readyAt && mayOpen(), order: last });
}

// ---- what they tell ----

/** How long a player reads the few words that float by, before the next ones come. */
const readMs = 1200;

class Notes {
  /** Until then the player reads what floats by. */
  readsUntil = 0;
}

export const whenFree = (caller: object, tell: () => void): void => comeLater('news', caller, () => tell.call(caller));

/** `whenFree` for what only floats by: it needn't wait until his finger rests. Several come one after the other. */
export function floatBy(caller: object, tell: () => void): void {
  const notes = perRole(Notes);
  const show = () => {
    notes.readsUntil = engine.clock.now() + readMs;
    tell.call(caller);
  };
  comeLater('note', caller, show, () => engine.clock.now() >= notes.readsUntil);
}

// ---- what they offer ----

/** The least time between two offers. */
export const peaceMs = 600_000;

/** Until when the player gets no offers. */
export class Peace {
  until = 0;
}

function keepPeace(ms: number): void {
  const peace = perRole(Peace);
  peace.until = Math.max(peace.until, engine.clock.now() + ms);
}

/** Something lies in the city that is soon gone: whoever reaches for it isn't interrupted, nor right after. */
export const letReach = (): void => keepPeace(restMs);

/** Offers something once the player has come to rest in the city, long after the last offer. */
export const whenAtRest = (caller: object, offer: () => void): void => offerLater('offer', caller, offer);

/** Offers something at the login, or as a window over the city closes; long after the last offer. */
export const asGreeting = (caller: object, offer: () => void): void => offerLater('greeting', caller, offer);

function offerLater(kind: Kind, caller: object, offer: () => void): void {
  const isInPeace = () => engine.clock.now() < perRole(Peace).until;
  comeLater(
    kind,
    caller,
    () => makeOffer(kind, () => offer.call(caller)),
    () => !isInPeace(),
  );
}

/** The next offer keeps its distance from this one, unless there was nothing to offer after all. */
function makeOffer(kind: Kind, offer: () => void): void {
  const peace = perRole(Peace);
  const { until } = peace;
  const before = [...allComing()];
  keepPeace(peaceMs);
  kindOfOffer = kind;
  try {
    doings.unasked(offer);
  } finally {
    kindOfOffer = null;
  }
  const hasOffered = allComing().some((one) => one.kind !== 'answer' && !one.caller && !before.includes(one));
  if (!hasOffered) peace.until = until;
}

/** The kind of the offer that is made at this moment. */
let kindOfOffer: Kind | null = null;

/** The kind of a pop-up that nobody has asked for. */
export const kindOfNews = (): Kind => kindOfOffer ?? 'news';
