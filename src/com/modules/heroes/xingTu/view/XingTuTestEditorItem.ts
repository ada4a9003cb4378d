import { XingTuPointUI } from '#res/xingTu/XingTuPointUI';
import { middleOfStar } from './XingTuPointView.ts';

/** A point that can be moved and renumbered. */
export class XingTuTestEditorItem extends XingTuPointUI {
  id!: number;
  type!: number;

  protected override initData(): void {
    this.anchor(0.5, middleOfStar);
  }

  show(id: number, type: number): void {
    this.id = id;
    this.type = type;
    this.img.skin = `xingTu/point${type}.png`;
    this.txtAttr.text = String(id);
  }

  set isSelected(value: boolean) {
    this.img.scale(value ? 1.2 : 1);
  }
}
