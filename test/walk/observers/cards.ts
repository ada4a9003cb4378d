import { screenInFront } from '#core/sight';
import type { Sprite } from '#engine/display/Sprite';
import { TextControl } from '#engine/text/TextControl';
import { Button } from '#engine/ui/Button';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { TextInput } from '#engine/ui/TextInput';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { BaseView } from '#ui/dialogs/BaseView';
import { answeringIn, isOn, isSmall, pathAt, placesOn, wayTo } from '../../screens/answering.ts';
import { visibleIn } from '../../screens/visible.ts';
import type { ObserverFor } from '../Observer.ts';

/** What looks like one button is one: not only the picture or the letters on a card take taps. */
export const cards: ObserverFor = (game, isFull) => {
  const answering = answeringIn(game);
  return {
    onPage() {
      const front = screenInFront();
      // Fuller worlds have more of the same cards.
      if (!front || isFull) return [];
      const { question: answers } = answering;
      return visibleIn(front).flatMap((card) => {
        const part = isCard(card) && !answers(card) ? onlyPart(card, answers) : null;
        const isDeaf =
          part !== null &&
          placesOn(card).some((place) => {
            const path = pathAt(place);
            return path.includes(card) && !path.some(answers) && isSeenAt(card, place);
          });
        return isDeaf ? [`"${wayTo(card)}" takes taps on its ${part.name || part.constructor.name} alone`] : [];
      });
    },
  };
};

const isCard = (node: Sprite) => isSmall(node) && (node instanceof BaseView || isPlate(node));

/** Words on a ground of their own. */
const isPlate = ({ width, children: [ground, words, ...more] }: Sprite) =>
  ground instanceof Image && ground.width === width && words instanceof Label && more.length === 0;

function onlyPart(card: Sprite, answers: (node: Sprite) => boolean): Sprite | null {
  const [part, ...others] = visibleIn(card).slice(1).filter(answers);
  return part && others.length === 0 && !standsAlone(part, card) ? part : null;
}

/** Buttons and fields are seen as such, words in a text are a link, and heads and items tell about themselves. */
function standsAlone(part: Sprite, card: Sprite): boolean {
  if (part instanceof Button || part instanceof TextInput) return true;
  if (part instanceof TextControl) return !isPlate(card);
  const view = viewOf(part);
  return view !== card && !(view instanceof GoodsItem && view.OnClickCallback);
}

const viewOf = (node: Sprite): Sprite => (node instanceof BaseView || !node.parent ? node : viewOf(node.parent));

const isSeenAt = (card: Sprite, place: Parameters<typeof isOn>[1]) =>
  visibleIn(card).some((node) => (node instanceof Image || node instanceof TextControl) && isOn(node, place));
