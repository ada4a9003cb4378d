import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForgeSuitEquipItemUI } from '#res/forge/ForgeSuitEquipItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { UIUtil } from '#ui/UIUtil';
import { ForgeDataCenter } from '../ForgeDataCenter.ts';

/** What a master is measured by: the kind of forging, and the level that all pieces have to reach. */
interface MasterMeasure {
  readonly type: number;
  readonly level: number;
}

/** A worn piece, and how far it is from the master's next level. */
export class ForgeSuitItem extends ForgeSuitEquipItemUI {
  private bar!: UIProgressBar;

  protected override initUI(): void {
    this.bar = UIProgressBar.SetUIProgressBar(this, this.progressBar);
  }

  UpdateItem({ data: piece, parameter: { type, level } }: UIListItemData<GoodsVO, MasterMeasure>): void {
    const { instance: smithy } = ForgeDataCenter;
    this.colorBg.skin = `forge/equip_color_${piece.color}.png`;
    this.icon.skin = piece.skin;
    UIUtil.showName(this.nameTxt, piece);
    const isForgeable = smithy.getEquipMaxForgeLevel(type, piece.typeId) > 0;
    this.progressBar.visible = isForgeable;
    this.showtips.visible = !isForgeable;
    this.bar.SetProgress(smithy.levelOf(type, piece), level);
  }
}
