import { Sprite } from '#engine/display/Sprite';
import { Image } from '#engine/ui/Image';
import { showSettings } from './showSettings.ts';

const turn = { ms: 20, degrees: 2 };

/** An empty figure that stands in the place of a model while it loads. */
export class Placeholder extends Sprite {
  private readonly spinner: Image;

  constructor() {
    super();
    const figure = this.addChild(new Image(showSettings.emptyFigure));
    figure.anchor(0.5, 1);
    this.spinner = this.addChild(new Image(showSettings.spinner));
    this.spinner.anchor(0.5);
    this.spinner.pos(0, -100);
    this.timer.loop(turn.ms, this, this.updateLoading);
  }

  private updateLoading(): void {
    this.spinner.rotation += turn.degrees;
  }
}
