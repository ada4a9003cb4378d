import { engine } from '#engine/Engine';
import { commandOf, type Message } from './codec.ts';
import { answerClass } from './messageRegistry.ts';
import { newsOfSpendings } from './Spendings.ts';

interface Waiting {
  readonly question: Message;
  readonly command: number;
  readonly words: string;
  readonly sentAt: number;
}

/** What screens have asked for, as long as the server hasn't answered. */
export class Unanswered {
  private waiting: readonly Waiting[] = [];
  /**
   * Questions that were answered before. When they are asked again, screens go on showing what is known and don't wait.
   */
  private readonly answered = new WeakSet<Message>();

  begin(question: Message): void {
    const command = commandOf(question);
    if (!answerClass(command) || this.answered.has(question)) return;
    const words = JSON.stringify([command, question]);
    this.waiting = [...this.waiting, { question, command, words, sentAt: engine.clock.now() }];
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
    const answered = this.waiting.find((one) => one.command === command)?.words;
    const isRefusal = command === newsOfSpendings.refusal;
    const isOver = ({ words, sentAt }: Waiting) => isRefusal || words === answered || sentAt < answeredUntil;
    const ended = this.waiting.filter(isOver);
    for (const { question } of ended) this.answered.add(question);
    this.waiting = this.waiting.filter((one) => !isOver(one));
    return ended.length > 0;
  }
}
