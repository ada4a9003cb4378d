import { Sprite } from '#engine/display/Sprite';
import type { Image } from '#engine/ui/Image';

/** From the middle of one icon to that of the next. */
const step = 80;

/** Icons over a fighter, side by side: the middle of the row stands over him. */
export class SoulRow extends Sprite {
  /** Returns how many there are now. */
  addIcon(icon: Image): number {
    this.addChild(icon);
    return this.layOut();
  }

  layOut(): number {
    const { children } = this;
    const isOdd = children.length % 2 === 1;
    const middle = Math.floor(children.length / 2);
    for (const [index, icon] of children.entries()) {
      // Of an even number none stands in the middle: the inner two are nearer to each other.
      if (isOdd) icon.x = step * (index - middle);
      else icon.x = (step / 2) * (index < middle ? index - middle : index - middle + 1);
    }
    return children.length;
  }
}
