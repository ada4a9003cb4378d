import { EventType } from '#engine/core/EventType';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import type { Point } from '#engine/geom/Point';
import type { Align } from '#engine/text/flowText';
import { CommonQiPaoTipsViewUI } from '#res/common/CommonQiPaoTipsViewUI';

const tailFromSide = 36;
const bob = { distance: 5, ms: 800 };

interface BubbleLook {
  align?: Align;
  width?: number;
  height?: number;
}

/** A speech bubble that bobs beside something. Its place is the tip of its tail. Taps go to what it covers. */
export class CommonQiPaoTipsView extends CommonQiPaoTipsViewUI {
  /** Any press on the screen ends it, once it has been there for this many ms. */
  isClickHide!: boolean;
  clickHideTime!: number;
  private createTime!: number;
  private _isReverseH!: boolean;
  private restY!: number;

  protected override initData(): void {
    this.isClickHide = this._isReverseH = false;
    this.clickHideTime = 1000;
    this.createTime = engine.clock.now();
    this.mouseEnabled = false;
  }

  protected override initUI(): void {
    this.pointTail();
  }

  protected override addEvent(): void {
    engine.stage.on(EventType.MOUSE_DOWN, this, this.onPress);
  }

  private onPress(): void {
    if (this.isClickHide && engine.clock.now() - this.createTime > this.clickHideTime) this.destroy();
  }

  // ---- look ----

  /** The tail is at the right. */
  get isReverseH(): boolean {
    return this._isReverseH;
  }

  set isReverseH(value: boolean) {
    this._isReverseH = value;
    this.tipBg.scaleX = value ? -1 : 1;
    this.pointTail();
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    if (this.isViewBuilt) this.pointTail();
  }

  private pointTail(): void {
    this.pivot(this._isReverseH ? this.width - tailFromSide : tailFromSide, this.height);
  }

  setDesc(desc: string, align: Align = 'center'): void {
    this.txtDesc.align = align;
    this.txtDesc.text = desc;
  }

  // ---- movement ----

  startTween(): void {
    this.restY = this.y;
    this.doTween(-1);
  }

  /** Ends the movement: the bubble rests where it began. */
  clearTween(): void {
    Tween.clearAll(this);
    this.y = this.restY ?? this.y;
  }

  private doTween(way: number): void {
    const turn = () => this.doTween(-way);
    Tween.to(this, { y: this.restY + way * bob.distance }, bob.ms, { onComplete: turn });
  }

  protected override onClose(): void {
    engine.stage.off(EventType.MOUSE_DOWN, this, this.onPress);
  }

  /** Shows a bubble above everything. */
  static show(desc: string, pos: Point, { align, width, height }: BubbleLook = {}): CommonQiPaoTipsView {
    const bubble = new CommonQiPaoTipsView();
    bubble.size(width ?? bubble.width, height ?? bubble.height);
    bubble.setDesc(desc, align);
    bubble.pos(pos.x, pos.y);
    engine.stage.addChild(bubble);
    bubble.startTween();
    return bubble;
  }
}
