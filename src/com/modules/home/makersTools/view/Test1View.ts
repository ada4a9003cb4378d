import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { test1UI } from '#res/test/test1UI';
import { followPointer } from '#ui/controls/followPointer';

/** Half the width in which pictures can be seen: beyond it they are gone. */
const reach = 360;
const leastScale = 0.5;

/** For trying a carousel: pictures that are dragged along, and grow towards the middle. */
export class Test1View extends test1UI {
  private x0!: number;

  protected override initUI(): void {
    for (const image of this.images) image.skin = 'common/item_shop_bg.png';
    this.layOut();
  }

  protected override addClick(): void {
    this.list.on(EventType.MOUSE_DOWN, this, (event: StageEvent) => {
      this.x0 = event.stageX;
      const stop = () => {};
      followPointer(this.list, event, ({ stageX }) => this.drag(stageX), stop, stop);
    });
  }

  private get images() {
    return [this.img1, this.img2, this.img3, this.img4, this.img5, this.img6, this.img7];
  }

  /** Moves the pictures with the finger. Small ones are further away, and move less. */
  private drag(x: number): void {
    for (const image of this.images) image.x += (x - this.x0) * image.scaleX;
    this.x0 = x;
    this.layOut();
  }

  private layOut(): void {
    for (const image of this.images) {
      const share = 1 - Math.abs(image.x - reach) / reach;
      image.visible = share >= 0;
      const scale = leastScale + Math.floor(50 * Math.max(0, share)) / 100;
      image.scale(scale);
      image.zOrder = scale;
    }
  }
}
