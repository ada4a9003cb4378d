import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { screenInFront } from '../sight.ts';
import { commandOf, type Message, moduleOf } from './codec.ts';
import { answerClass } from './messageRegistry.ts';
import { newsOfSpendings } from './Spendings.ts';

/** What a request has brought comes with its answer, or right after. */
const burstMs = 500;
/** How long a request may still be answered: `own` if its answer has its number, `any` if other messages answer it. */
const patienceMs = { own: 15_000, any: 5000 };
/** The player pays elsewhere, and comes back to see what he has bought. */
const payingMs = 180_000;

interface Doing {
  readonly command: number;
  readonly sentAt: number;
  until: number;
  /** The number of the press that has asked for it. */
  readonly press: number;
  /** A screen has asked for what it shows: only messages of the same module can come of that. */
  readonly isQuestion?: boolean;
  readonly isPayment?: boolean;
}

/** Whether a request without an answer of its own may still be answered: a line can stall for long before it is given up. */
const isHeldUp = ({ command, sentAt }: Doing) => !answerClass(command) && engine.clock.now() <= sentAt + patienceMs.own;

/**
 * Tells what the player has asked for from what comes by itself: a message answers him as long as something is under way
 * that he has done, and he hasn't gone on to another screen since.
 */
class Doings {
  private underWay: Doing[] = [];
  /** When the player has made the tap that led him to a screen. */
  private readonly ledAt = new WeakMap<Sprite, number>();
  /** The latest press by which he has turned a page, or opened or left a screen. */
  private turnedAt = 0;
  private isHearing = false;
  /** Nobody asks for what is done now, such as an offer, or what was meant for a screen that the player has left. */
  private isUnasked = false;
  /** The command of the message that is being told. */
  private heard = 0;
  /** Open screens, with the messages for which the player waits there. */
  private readonly waits = new Map<Sprite, readonly number[]>();

  /** The player does something that the server has to answer, or a screen asks for what he wants to see. */
  begin(request: Message, isQuestion = false): void {
    const now = engine.clock.now();
    const command = commandOf(request);
    const patience = answerClass(command) ? patienceMs.own : patienceMs.any;
    this.underWay = this.underWay.filter((doing) => doing.until >= now || isHeldUp(doing));
    this.underWay.push({ command, press: engine.pointer.releases, sentAt: now, until: now + patience, isQuestion });
  }

  /** The line is cut: only what is paid for comes all the same. */
  forget(): void {
    this.underWay = this.underWay.filter(({ isPayment }) => isPayment);
  }

  /** As long as the screen is open, these messages are what the player waits for there. */
  waitFor(screen: Sprite, ...commands: number[]): void {
    this.waits.set(screen, commands);
  }

  /** The open screen on which the player waits for what is being told. */
  get awaitedOn(): Sprite | null {
    if (!this.isHearing) return null;
    for (const [screen, commands] of this.waits) {
      if (screen.destroyed) this.waits.delete(screen);
      else if (commands.includes(this.heard)) return screen;
    }
    return null;
  }

  /** Tells the client what the server says. */
  hear(command: number, tell: () => void): void {
    this.heard = command;
    const answered = this.underWay.find((doing) => doing.command === command);
    const now = engine.clock.now();
    if (answered) answered.until = Math.min(answered.until, now + burstMs);
    if (command === newsOfSpendings.payOrder) {
      this.underWay.push({ command: 0, press: 0, sentAt: now, until: now + payingMs, isPayment: true });
    }
    this.during(true, tell);
  }

  /** While it runs, a message is being told or not, and nobody has asked for what it does or somebody has. */
  private during(isHearing: boolean, run: () => void, isUnasked = false): void {
    const outer = [this.isHearing, this.isUnasked] as const;
    [this.isHearing, this.isUnasked] = [isHearing, isUnasked];
    try {
      run();
    } finally {
      [this.isHearing, this.isUnasked] = outer;
    }
  }

  /** What has waited for its turn, or belongs to the screen before the player, comes now, whatever is being told. */
  atOnce(run: () => void): void {
    this.during(false, run);
  }

  /** The client itself has something to offer, though the player has asked for nothing. */
  unasked(run: () => void): void {
    this.during(false, run, true);
  }

  /** Makes an action for later: only what comes by itself now does so then. */
  postponed(run: () => void): () => void {
    const { comesByItself, isUnasked } = this;
    return () => this.during(comesByItself, run, isUnasked);
  }

  /** Makes an action for a moment later. Whoever has left the screen by then gets it as what comes by itself. */
  onThisScreen(run: () => void): () => void {
    const screen = screenInFront();
    return () => this.during(this.isHearing, run, screen?.destroyed === true);
  }

  /** The player comes to a screen. What he has done before is shown there only if it has led him there. */
  enter(screen: Sprite): void {
    if (this.isHearing) return;
    this.ledAt.set(screen, engine.pointer.releasedAt);
    this.turn();
  }

  /** Something else is before him now, maybe because he has wanted that. */
  turn(): void {
    if (engine.pointer.isReleasing) this.turnedAt = engine.pointer.releases;
  }

  /** Whether he has turned to something else since that press. */
  hasTurnedSince(press: number): boolean {
    return press < this.turnedAt;
  }

  /** Whether an answer is being told that the player no longer waits for: he has turned to something else since he asked. */
  get isPassedOver(): boolean {
    if (!this.isHearing) return false;
    const { asked } = this;
    return asked.length > 0 && asked.every(({ press }) => this.hasTurnedSince(press));
  }

  /** Whether the player has asked for what is being told. */
  get isAnswer(): boolean {
    const now = engine.clock.now();
    return this.isHearing && this.underWay.some(({ command, until }) => command === this.heard && until >= now);
  }

  /** What the message that is being told may answer: some requests are answered by another one than their own. */
  private get asked(): readonly Doing[] {
    const now = engine.clock.now();
    const open = this.underWay.filter(({ until }) => until >= now);
    const own = open.filter(({ command }) => command === this.heard);
    if (own.length > 0) return own;
    const isAlike = ({ command }: Doing) => moduleOf(command) === moduleOf(this.heard);
    const mayBring = (doing: Doing) => !answerClass(doing.command) || (isAlike(doing) && !doing.isQuestion);
    const others = open.filter((doing) => !doing.isPayment && mayBring(doing));
    return [...others, ...this.underWay.filter((doing) => isAlike(doing) && isHeldUp(doing))];
  }

  /** Whether what is told or done now has nothing to do with what the player does on the screen before him. */
  get comesByItself(): boolean {
    if (this.isUnasked) return true;
    if (!this.isHearing) return false;
    const now = engine.clock.now();
    const screen = screenInFront();
    if (screen && screen === this.awaitedOn) return false;
    const ledAt = (screen && this.ledAt.get(screen)) ?? Number.NEGATIVE_INFINITY;
    const mayBring = ({ command, isQuestion }: Doing) => !isQuestion || moduleOf(command) === moduleOf(this.heard);
    return !this.underWay.some((doing) => doing.until >= now && doing.sentAt >= ledAt && mayBring(doing));
  }
}

export const doings = new Doings();
