import { engine } from '#engine/Engine';
import { askToTryAgain } from './askToTryAgain.ts';
import { commandOf, type Message, wordsOf } from './codec.ts';
import { LatestPress } from './LatestPress.ts';
import { answerClass } from './messageRegistry.ts';

/**
 * After this time a spending counts as lost if the server has already answered later messages: the player may try
 * again.
 */
const patienceMs = 3000;
/** For so long after the answer an equal claim is held back, until the client has learned that the reward is taken. */
export const claimedMs = 2000;

/** Messages that tell what became of a spending, whatever it was. The features name them. */
export const newsOfSpendings = {
  refusal: 0,
  /**
   * Orders that cost real money. They are paid outside the game, and the server doesn't tell if the player cancels
   * there.
   */
  payOrder: 0,
  /** One of them has been paid, and what it is for delivered. */
  paid: 0,
  /**
   * Changes of the player's items, new goods in a shop, and decided fights. A lost fight that was skipped brings no
   * other message.
   */
  outcomes: [] as readonly number[],
};

interface Spending {
  readonly request: Message;
  readonly sentAt: number;
}

/** What the player has spent, as long as the server hasn't answered. */
export class Spendings {
  private readonly waiting = new Map<string, Spending>();
  /** When the latest claims were answered. */
  private readonly claimed = new Map<string, number>();
  /** What was under way when the player was asked what he answers at the moment. */
  private underWayThen: readonly Spending[] = [];
  /** All else that he asks for. */
  private readonly latestPress = new LatestPress();

  /**
   * The player is asked something now, and his answer runs within what this returns. It doesn't repeat what was under way
   * already and has been answered since: he was asked before he could see, for example, that the last free one is gone.
   */
  ask(): (answer: () => void) => void {
    const underWay = [...this.waiting.values()];
    return (answer) => {
      this.underWayThen = underWay;
      try {
        answer();
      } finally {
        this.underWayThen = [];
      }
    };
  }

  /**
   * Whether the request may go out: an equal one still waits otherwise. What was sent before `answeredUntil` has reached
   * the server.
   */
  begin(request: Message, answeredUntil: number): boolean {
    if (!request.isSpending()) return this.latestPress.begin(request);
    const whole = wordsOf(request);
    if (this.isOutdated(whole)) {
      askToTryAgain();
      return false;
    }
    this.forgetOld(answeredUntil);
    const command = commandOf(request);
    // Taps follow one another. A button that is held waits until the player could see what it has brought.
    const isStep = request.isStep() && engine.pointer.isReleasing;
    if (!engine.pointer.maySpend(command, whole, request.isClaim() || isStep)) return false;
    const key = request.isOneAtATime() ? String(command) : whole;
    if (!isStep && (this.waiting.has(key) || this.claimed.has(key))) return false;
    // Spending changes the player's state, so earlier requests may be sent again.
    this.latestPress.forget();
    if (isStep) return true;
    this.waiting.set(key, { request, sentAt: engine.clock.now() });
    return true;
  }

  private forgetOld(answeredUntil: number): void {
    const now = engine.clock.now();
    for (const [key, { sentAt }] of this.waiting) {
      if (sentAt + patienceMs <= now && sentAt < answeredUntil) this.waiting.delete(key);
    }
    for (const [key, answeredAt] of this.claimed) if (answeredAt + claimedMs <= now) this.claimed.delete(key);
  }

  private isOutdated(whole: string): boolean {
    const open = new Set(this.waiting.values());
    return this.underWayThen.some((one) => !open.has(one) && wordsOf(one.request) === whole);
  }

  /** A message has come. Answers come in the order of the requests; a refusal doesn't say what it refuses. */
  hear(command: number): void {
    if (command === newsOfSpendings.refusal) this.forget();
    this.latestPress.hear(command);
    for (const [key, { request }] of this.waiting) {
      if (!isAnswer(command, request)) continue;
      this.waiting.delete(key);
      if (request.isClaim()) this.claimed.set(key, engine.clock.now());
      return;
    }
  }

  /** The line is cut. */
  forget(): void {
    this.waiting.clear();
    this.latestPress.forget();
  }
}

/** Some have no answer of their own. */
function isAnswer(command: number, request: Message): boolean {
  if (command === newsOfSpendings.payOrder) return true;
  const own = commandOf(request);
  return answerClass(own) ? command === own : newsOfSpendings.outcomes.includes(command);
}
