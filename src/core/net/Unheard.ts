import { engine } from '#engine/Engine';
import type { EventName } from '../EventData.ts';
import { hooks } from '../hooks.ts';
import { askToTryAgain } from './askToTryAgain.ts';
import { commandOf, type Message } from './codec.ts';
import { PromisedChoices } from './PromisedChoices.ts';
import { newsOfSpendings } from './Spendings.ts';

interface Sent {
  readonly request: Message;
  /** In ms; `lost` for what found no line, or went with it. */
  readonly sentAt: number;
}
const lost = Number.POSITIVE_INFINITY;

/** For so long after a request, and after its answer, something may still come of it. */
const effectMs = 2000;

/** What somebody does when the server shows that it is there, or else when the player is back after a cut. */
interface Waiter {
  readonly onHeard: () => void;
  /** `isDone`: only the answer was lost, as what the player has tells. */
  readonly onLost: (isDone: boolean) => void;
  /** For what leaves no trace in what the player has: whether the server has told since that it is done. */
  readonly isSeenDone?: () => boolean;
}

/**
 * What the player has asked for, as long as the server may not have heard it. When he is back after a cut line, the
 * server is told once more what he has chosen. Of the rest he learns that it may not count: or it has been done, and
 * only the answer was lost. It is the role's own: nobody else may send it.
 */
export class Unheard {
  private all: Sent[] = [];
  private heardUntil = 0;
  private readonly promised = new PromisedChoices();
  private waiters: readonly Waiter[] = [];
  private lostWaiters: readonly Waiter[] = [];
  /** Whether the server has done something since the player has asked. */
  private isDone: ReturnType<typeof hooks.noteBelongings> = () => false;
  /** An earlier request was answered since then. */
  private isNoteOld = false;
  /** The player pays elsewhere, where he often loses the line: what he buys may come before he is back. */
  private isPaying = false;
  /** The latest press that has asked for something that may get lost, and the latest that has found no line. */
  private lastPress = 0;
  private missedPress = 0;
  /** Until then, what changes may come of what the player has asked for. */
  private effectsUntil = 0;

  /** The present press asks for something, or once more for what is under way. */
  press(request: Message): void {
    if (!request.isKeeping()) this.lastPress = engine.pointer.releases;
  }

  /** It has gone out. What did so before `answeredUntil` has arrived. */
  begin(request: Message, answeredUntil: number): void {
    this.forgetHeard(answeredUntil);
    if (!request.isKeeping() && !this.all.some(mayGetLost)) this.note();
    this.all.push({ request, sentAt: engine.clock.now() });
    this.expectEffects();
    if (request.isLasting()) this.promise(answeredUntil);
  }

  private expectEffects(): void {
    this.effectsUntil = engine.clock.now() + effectMs;
  }

  /** Whether the player has asked for nothing lately: what he has changes by itself. */
  isQuiet(answeredUntil: number): boolean {
    const isOpen = this.all.some((one) => mayGetLost(one) && one.sentAt >= answeredUntil);
    return !isOpen && engine.clock.now() >= this.effectsUntil;
  }

  private note(): void {
    this.isDone = hooks.noteBelongings();
    this.isNoteOld = false;
  }

  /** There is no line. Returns whether the request will arrive all the same. */
  miss(request: Message, isPress: boolean): boolean {
    if (request.isKeeping()) {
      this.all.push({ request, sentAt: lost });
      if (request.isLasting()) this.promise(this.heardUntil);
      return true;
    }
    const { releases } = engine.pointer;
    // One press may ask for several things.
    if (isPress && this.missedPress !== releases) askToTryAgain();
    if (isPress) this.missedPress = releases;
    return false;
  }

  /** The choices that the server may not have heard yet. Until it has, not even a reload takes them away. */
  promise(answeredUntil: number): readonly Message[] {
    const open = this.all.filter((one) => !mayGetLost(one) && one.sentAt >= answeredUntil);
    const choices = open.map(({ request }) => request);
    if (choices.length > 0) this.promised.keep(choices);
    else this.promised.forget();
    return choices;
  }

  /** Whether a choice that such a message answers may not have arrived: it goes out once more, and so comes its answer. */
  isKept(answer: EventName): boolean {
    return this.all.some(({ request }) => request.isKeeping() && commandOf(request) === answer);
  }

  /** Whether the present press has asked for something that may get lost. */
  get isAsking(): boolean {
    const { isReleasing, releases } = engine.pointer;
    return isReleasing && this.lastPress === releases;
  }

  await(waiter: Waiter): void {
    if (this.missedPress === engine.pointer.releases) waiter.onLost(false);
    else this.waiters = [...this.waiters, waiter];
  }

  /** The line is gone before an answer that somebody waits for: he learns what is known when the player is back. */
  awaitReturn(onLost: Waiter['onLost'], isSeenDone?: Waiter['isSeenDone']): void {
    this.lostWaiters = [...this.lostWaiters, { onHeard: () => {}, onLost, isSeenDone }];
  }

  /** The line is alive: what went out before has arrived, too. */
  fulfil(): void {
    const { waiters } = this;
    this.waiters = [];
    for (const { onHeard } of waiters) onHeard();
  }

  /**
   * A message has come. Answers come in the order of the requests, and a refusal doesn't say what it refuses. What has to
   * arrive isn't given up for that: a message of its kind may have come by itself.
   */
  hear(command: number): void {
    const isOpen = ({ request, sentAt }: Sent) => sentAt !== lost && !request.isKeeping();
    const answered = this.all.find((one) => isOpen(one) && commandOf(one.request) === command);
    if (answered) this.expectEffects();
    const isRefusal = command === newsOfSpendings.refusal;
    this.all = this.all.filter((one) => one !== answered && !(isRefusal && isOpen(one)));
    const isOrder = command === newsOfSpendings.payOrder;
    this.isNoteOld ||= answered !== undefined || isOrder;
    if (isOrder || command === newsOfSpendings.paid) this.isPaying = isOrder;
  }

  /** There is a new line. The last one may have been dead for long before anybody noticed. */
  loseLine(answeredUntil: number): void {
    this.forgetHeard(answeredUntil);
    if (this.isNoteOld) this.note();
    this.all = this.all.map(({ request }) => ({ request, sentAt: lost }));
    this.lostWaiters = [...this.lostWaiters, ...this.waiters];
    this.waiters = [];
  }

  /** The player is back in the game: returns what has to be sent once more. */
  takeChosen(): Message[] {
    const chosen = this.all.filter((one) => one.sentAt === lost && !mayGetLost(one));
    this.all = this.all.filter((one) => !chosen.includes(one));
    return [...this.promised.take(), ...chosen.map(({ request }) => request)];
  }

  /** The server has told anew what the player has. */
  settleLost(): void {
    const missing = this.all.filter(({ sentAt }) => sentAt === lost);
    this.all = this.all.filter(({ sentAt }) => sentAt !== lost);
    const { lostWaiters } = this;
    const isDone = lostWaiters.some(({ isSeenDone }) => isSeenDone?.()) || this.hasEffect(missing);
    this.isPaying = false;
    if (missing.length > 0 && !isDone) tellOfLoss(missing);
    this.lostWaiters = [];
    for (const { onLost } of lostWaiters) onLost(isDone);
  }

  /** Whether what the player has by now shows that the server has heard him, and only the answers were lost. */
  private hasEffect(missing: readonly Sent[]): boolean {
    const mayHave = missing.length > 0 || this.isPaying;
    if (!mayHave || missing.some(({ request }) => request.isNothingWithoutAnswer())) return false;
    const isTold = missing.length > 0 && missing.every(({ request }) => request.isToldByState());
    return this.isDone(isTold);
  }

  private forgetHeard(answeredUntil: number): void {
    if (answeredUntil === this.heardUntil) return;
    this.heardUntil = answeredUntil;
    this.all = this.all.filter(({ sentAt }) => sentAt >= answeredUntil);
  }
}

const mayGetLost = ({ request }: Sent) => !request.isKeeping();

/**
 * What he has only wanted to see can't have done anything. Of the rest, some leaves no trace in what he has, such as free
 * draws: told to try again, he would use up the next one.
 */
function tellOfLoss(missing: readonly Sent[]): void {
  if (missing.some(({ request }) => request.isSpending())) {
    hooks.tips.showTips('网络不给力，刚才的操作可能未生效');
  } else askToTryAgain();
}
