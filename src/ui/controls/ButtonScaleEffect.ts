import { EventType } from '#engine/core/EventType';
import { EffectAnimation } from '#engine/ui/EffectAnimation';
import type { Tracks } from '#engine/ui/Timeline';

/** Smaller by a tenth after three frames, and back after three more. */
const press: Tracks = {
  '': {
    lookScale: [
      [0, 1],
      [3, 0.9],
      [6, 1],
    ],
  },
};

/** Lets a button give way under the finger. A child of the button, whose parts stay where they are. */
export class ButtonScaleEffect extends EffectAnimation {
  constructor() {
    super();
    this.tracks = press;
    this.playEvent = EventType.MOUSE_DOWN;
  }
}
