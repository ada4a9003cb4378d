import { Label } from '#engine/ui/Label';
import type { ObserverFor } from '../Observer.ts';

const linesOf = ({ drawnText }: Label) => new Set(drawnText.runs.map(({ baseline }) => baseline)).size;

/** Names and numbers stand in one line as long as they have their usual length. */
export const lines: ObserverFor = (game, isFull) => {
  const isBroken = (label: Label) => !label.wordWrap && linesOf(label) > label.text.split('\n').length;
  const findBroken = () =>
    isFull
      ? []
      : game
          .findAll(Label)
          .filter(isBroken)
          .map(({ text }) => `breaks "${text}"`);
  return { onPage: findBroken, onTap: findBroken };
};
