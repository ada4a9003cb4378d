import { engine } from '#engine/Engine';
import { commandOf, type Message, wordsOf } from './codec.ts';
import { answerClass } from './messageRegistry.ts';

/** Whoever hears nothing for so long may ask again. */
const patienceMs = 3000;

/**
 * The requests of the player's latest press. An equal request of the next press isn't sent while the first has no
 * answer: the server would do the same thing twice, or refuse what it has just granted.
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
    // Only requests of a press are held back, and only those that get an answer and aren't meant to be repeated
    // quickly.
    if (!isReleasing || !answerClass(command) || request.isStep()) return true;
    const key = wordsOf(request);
    const asked = this.waiting.get(key);
    const now = engine.clock.now();
    if (asked && asked.press !== press && asked.at + patienceMs > now) return false;
    // The player has done something else: the earlier requests may be answered differently now, so they may be sent
    // again.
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
