import { XingTuPointUI } from '#res/xingTu/XingTuPointUI';
import { ElementStroke } from './ElementStroke.ts';
import { middleOfStar } from './XingTuPointView.ts';

/** A point that can be moved and renumbered. */
export class XingTuTestEditorItem extends XingTuPointUI {
  id!: number;
  type!: number;

  private stroke!: ElementStroke | null;

  protected override initData(): void {
    this.stroke = null;
    this.anchor(0.5, middleOfStar);
  }

  show(id: number, type: number): void {
    this.id = id;
    this.type = type;
    this.img.skin = `xingTu/point${type}.png`;
    this.txtAttr.text = String(id);
  }

  /** Frames the chosen point. The dot in the frame is the place that gets printed. */
  set isSelected(value: boolean) {
    this.stroke ??= this.addChild(new ElementStroke());
    this.stroke.setStrokeSize(this.width, this.height, this.width / 2, this.height * middleOfStar);
    this.stroke.visible = value;
  }
}
