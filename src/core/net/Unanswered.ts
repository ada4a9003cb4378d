import { engine } from '#engine/Engine';
import { commandOf, type Message, wordsOf } from './codec.ts';
import { answerClass } from './messageRegistry.ts';
import { newsOfSpendings } from './Spendings.ts';

interface Waiting {
  readonly question: Message;
  readonly command: number;
  readonly words: string;
  /** In ms; `lost` for what was cut off with its line. */
  readonly sentAt: number;
}
const lost = Number.POSITIVE_INFINITY;

/** What screens have asked for, as long as the server hasn't answered. */
export class Unanswered {
  private waiting: readonly Waiting[] = [];
  /**
   * Questions that were answered before. When they are asked again, screens go on showing what is known and don't wait.
   */
  private readonly answered = new WeakSet<Message>();

  /**
   * A question goes out. It is waited for if a screen asks it for the first time, or if it repeats what was cut off.
   */
  begin(question: Message, isOfScreen: boolean): void {
    const command = commandOf(question);
    if (!answerClass(command)) return;
    const words = wordsOf(question);
    // After a cut line, one question is asked for all that are equal.
    const isAskedAnew = (one: Waiting) => one.sentAt === lost && one.words === words;
    const asked = new Set(this.waiting.filter(isAskedAnew).map((one) => one.question));
    if (isOfScreen && !this.answered.has(question)) asked.add(question);
    const sentAt = engine.clock.now();
    this.waiting = [
      ...this.waiting.filter((one) => !isAskedAnew(one)),
      ...[...asked].map((question) => ({ question, command, words, sentAt })),
    ];
  }

  /** There is a new line. What screens had asked for on the old one is asked again, and until then nobody knows it. */
  loseLine(): void {
    this.waiting = this.waiting.map((one) => ({ ...one, sentAt: lost }));
  }

  has(question: Message): boolean {
    return this.waiting.some((one) => one.question === question);
  }

  /**
   * A message has come; answers come in the order of the questions, and a refusal doesn't say what it refuses. What was sent
   * before `answeredUntil` has reached the server, and gets no answer any more. Tells whether a question has ended.
   */
  hear(command: number, answeredUntil: number): boolean {
    if (this.waiting.length === 0) return false;
    const answered = this.waiting.find((one) => one.command === command && one.sentAt !== lost)?.words;
    const isRefusal = command === newsOfSpendings.refusal;
    const isOver = ({ words, sentAt }: Waiting) => isRefusal || words === answered || sentAt < answeredUntil;
    const ended = this.waiting.filter(isOver);
    for (const { question } of ended) this.answered.add(question);
    this.waiting = this.waiting.filter((one) => !isOver(one));
    return ended.length > 0;
  }
}
