import { screenInFront } from '#core/sight';
import type { Sprite } from '#engine/display/Sprite';
import { Image } from '#engine/ui/Image';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { answeringIn, isOn, isSmall, pathAt, placesOn, wayTo } from '../../screens/answering.ts';
import { barsOf } from '../../screens/crowding.ts';
import { visibleIn } from '../../screens/visible.ts';
import type { Faults, ObserverFor } from '../Observer.ts';

/** Nothing catches the taps of what can be seen below it: neither what does nothing itself, nor the clear edges of a card. */
export const covers: ObserverFor = (game, isFull) => {
  const answering = answeringIn(game);
  return {
    onPage() {
      const front = screenInFront();
      // Fuller worlds have more of the same controls.
      if (!front || isFull) return [];
      const { question: answers } = answering;
      const controls = visibleIn(front).filter((node) => node !== front && answers(node) && isOpenTo(node));
      return controls.flatMap((control) => findCovers(control, answers, answering.isCell));
    },
  };
};

/**
 * Whether taps anywhere on the node are meant for it. Nodes with an area of their own, or that leave their edges to
 * others, say otherwise.
 */
const isOpenTo = (node: Sprite): boolean =>
  node.width * node.height > 0 && isSmall(node) && !node.hitArea && !node.mouseThrough && isReachable(node);
const isReachable = (node: Sprite): boolean => node.mouseEnabled && (!node.parent || isReachable(node.parent));

function findCovers(control: Sprite, answers: (node: Sprite) => boolean, isCell: (node: Sprite) => boolean): Faults {
  const window = windowOf(control);
  return placesOn(pictureOf(control)).flatMap((place) => {
    const path = pathAt(place);
    // What is scrolled below the edge of its window comes out again.
    if (path.includes(control) || !path.includes(window)) return [];
    const above = path.slice(
      0,
      path.findIndex((node) => node.contains(control)),
    );
    const other = above.find(answers);
    if (!other) return [`"${wayTo(path[0])}" lies over "${wayTo(control)}" and does nothing`];
    const isClear = isCell(other) && other.parent === control.parent && !isOn(pictureOf(other), place);
    return isClear ? [`"${wayTo(other)}" takes taps of "${wayTo(control)}" where it can't be seen`] : [];
  });
}

/** The part of the screen in which it is moved about, or its dialog. */
const windowOf = ({ parent }: Sprite): Sprite =>
  !parent || barsOf(parent).length > 0 || parent instanceof BaseDialog ? parent! : windowOf(parent);

/** What a card is seen by: its edges may be clear. */
function pictureOf(card: Sprite): Sprite {
  const isGround = ({ visible, x, y, width, height }: Sprite) =>
    visible && Math.min(x, y) >= 0 && width <= card.width && height <= card.height && width > 0.6 * card.width;
  return card.children.find((child) => child instanceof Image && isGround(child)) ?? card;
}
