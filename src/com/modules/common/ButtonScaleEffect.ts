import { EventType } from '#engine/core/EventType';
import { EffectAnimation } from '#engine/ui/EffectAnimation';

/** Lets a button give way under the finger. A child of the button, whose parts stay where they are. */
export class ButtonScaleEffect extends EffectAnimation {
  constructor() {
    super();
    this.tracks = {
      '': {
        lookScale: [
          [0, 1],
          [3, 0.9],
          [6, 1],
        ],
      },
    };
    this.playEvent = EventType.MOUSE_DOWN;
  }
}
