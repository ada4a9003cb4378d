import { TweenUtil } from '#core/util/TweenUtil';
import { ease } from '#engine/core/ease';
import type { Tween } from '#engine/core/Tween';
import type { RichText } from '#engine/ui/RichText';

/** What a text is to show in the end, and what it is about. */
interface Goal {
  readonly html: string;
  readonly owner: unknown;
  readonly roll: Tween | null;
}

const goals = new WeakMap<RichText, Goal>();
const rollMs = 400;
const number = /\d+(?:\.\d+)?/g;

const wordsOf = (html: string) => html.replace(number, '0');

/** Shows a new text. If only its numbers differ from the one before, and both are about the same thing, these roll. */
export function rollNumbers(text: RichText, html: string, owner: unknown): void {
  const last = goals.get(text);
  // Screens are drawn anew while it rolls.
  if (last?.html === html && last.owner === owner) return;
  last?.roll?.clear();
  const isGrown = last?.owner === owner && wordsOf(text.innerHTML) === wordsOf(html);
  if (!isGrown) text.innerHTML = html;
  goals.set(text, { html, owner, roll: isGrown ? roll(text, html) : null });
}

function roll(text: RichText, html: string): Tween {
  const before = text.innerHTML.match(number)!.map(Number);
  return TweenUtil.runNumber(text, 0, 1, rollMs, ease.linear, (share) => {
    let place = 0;
    text.innerHTML = html.replace(number, (goal) => {
      const start = before[place++];
      // Colours have numbers, too, whose zeros have to stay.
      if (start === Number(goal)) return goal;
      return (start + (Number(goal) - start) * share).toFixed(goal.split('.')[1]?.length ?? 0);
    });
  });
}
