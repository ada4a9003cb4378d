import { screenInFront } from '#core/sight';
import type { Sprite } from '#engine/display/Sprite';
import { Button } from '#engine/ui/Button';
import { wayTo } from '../../screens/answering.ts';
import { visibleIn } from '../../screens/visible.ts';
import type { ObserverFor } from '../Observer.ts';

const dot = 'redPoint';

/** A red point calls to something that can be had, never to a button that is grey. Pictures are grey where nothing shines yet. */
export const dots: ObserverFor = (_game, isFull) => ({
  onPage() {
    const front = screenInFront();
    if (!front || isFull) return [];
    const calling = visibleIn(front).filter(
      ({ name, parent }) => name === dot && parent instanceof Button && parent.label,
    );
    return calling.filter(isGrey).map(({ parent }) => `"${wayTo(parent!)}" is grey and has a red point`);
  },
});

const isGrey = ({ parent }: Sprite): boolean => parent !== null && (parent.gray || isGrey(parent));
