import { engine } from '#engine/Engine';
import { commandOf, type Message } from './codec.ts';
import { answerClass } from './messageRegistry.ts';

/** Whoever hears nothing for so long may ask again. */
const patienceMs = 3000;

/**
 * What the player's latest presses have asked for. Who presses again before the answer wants nothing else: the server would
 * do it a second time, or refuse what it has just granted.
 */
export class LatestPress {
  /** The press that has begun it, and what still waits for its answer. */
  private press = 0;
  private readonly waiting = new Map<
    string,
    { readonly command: number; readonly press: number; readonly at: number }
  >();

  /** Whether the request may go out. */
  begin(request: Message): boolean {
    const { isReleasing, releases: press } = engine.pointer;
    const command = commandOf(request);
    // Of the others nobody tells when they are done, or they go out several in a row.
    if (!isReleasing || !answerClass(command) || request.isStep()) return true;
    const key = `${command} ${JSON.stringify(request)}`;
    const asked = this.waiting.get(key);
    const now = engine.clock.now();
    if (asked && asked.press !== press && asked.at + patienceMs > now) return false;
    // Something new: after it, the same question may have another answer.
    if (press !== this.press) this.waiting.clear();
    this.press = press;
    this.waiting.set(key, { command, press, at: now });
    return true;
  }

  /** A message has come. Answers come in the order of the requests. */
  hear(command: number): void {
    for (const [key, one] of this.waiting) {
      if (one.command !== command) continue;
      this.waiting.delete(key);
      return;
    }
  }

  /** Something was refused, the line is cut, or the player has spent something. */
  forget(): void {
    this.waiting.clear();
  }
}
