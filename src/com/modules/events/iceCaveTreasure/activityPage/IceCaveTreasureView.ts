import { ActSubType } from '#core/constants/ActSubType';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { isCovered } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { IceCaveTreasureViewUI } from '#res/iceCaveTreasure/IceCaveTreasureViewUI';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ActivityPage } from '../../timeActivity/ActivityPage.ts';
import { IceCaveTreasureDataCenter, letterOf } from '../IceCaveTreasureDataCenter.ts';
import { IceItem } from '../view/IceItem.ts';

/** The size of the wall, and the step from block to block where five are in a row. */
const wall = { size: 600, step: 120 };
const reached =
  '您已可以领取【通关礼包】！也可以击破更多冰块获得更多的字母升级您的礼包等级！（点击已获得的字母可以通过付费重抽）';

/** The wall of ice, to be broken block by block. */
export class IceCaveTreasureView extends ActivityPage(IceCaveTreasureViewUI) {
  static readonly subTypes = [ActSubType.ICE_CAVE_TREASURE];
  private blocks!: readonly IceItem[];
  /** Whether the player has read once what waits at the last row. */
  private knowsOfGift!: boolean;

  protected override initData(): void {
    this.blocks = [];
    this.knowsOfGift = false;
  }

  protected override initUI(): void {
    this.hammerImg.skin = UrlConfig.getGoodsIconByTypeId(ItemConst.ICE_HAMMER);
    IceCaveTreasureDataCenter.instance.m_ice_cave_treasure_info_tos();
    IceCaveTreasureDataCenter.instance.m_ice_cave_treasure_gift_info_tos();
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.CLICK_LAST_ICE_CAVE_ITEM, this, this.tellOfGift);
  }

  private tellOfGift(): void {
    // The last letter may come late. Whoever has turned the page finds the gift's button lit when he is back.
    if (this.knowsOfGift || !this.visible || isCovered(this)) return;
    this.knowsOfGift = true;
    TipsUtil.showDialog(this, reached, '提示', null, { btnType: AlertDialog.TYPE_OK });
  }

  protected override addClick(): void {
    const command = ModuleCommand;
    this.addOnClick(this, this.giftBtn, () => {
      this.dispatchEvent(command.OPEN_ICE_CAVE_TREASURE_PREVIEW_GIFT_DIALOG);
    });
    this.addOnClick(this, this.buyHammerBtn, () => {
      this.dispatchEvent(command.OPEN_ICE_CAVE_TREASURE_BUY_HAMMER_DIALOG);
    });
    this.addOnClick(this, this.drawGiftBtn, () => {
      const { canDrawRewards } = IceCaveTreasureDataCenter.instance;
      if (canDrawRewards) this.dispatchEvent(command.OPEN_ICE_CAVE_TREASURE_GIFT_INFO_DIALOG);
      else TipsUtil.showTips('未达到领取条件！');
    });
  }

  /** Builds a wall of as many blocks as the server has in it. */
  private buildWall(): void {
    const { columns } = IceCaveTreasureDataCenter.instance;
    const rows = columns[0]?.row_states.length ?? 0;
    if (columns.length * rows === this.blocks.length) return;
    this.iceList.destroyChildren();
    const step = wall.size / Math.max(columns.length, rows);
    this.blocks = Array.from({ length: columns.length * rows }, (_, index) => {
      const block = this.iceList.addChild(new IceItem());
      const [column, row] = [index % columns.length, Math.floor(index / columns.length)];
      block.stand(column, row);
      block.scale(step / wall.step);
      block.pos(column * step, row * step);
      return block;
    });
  }

  protected override Refresh(): void {
    super.Refresh();
    this.buildWall();
    const { canDrawRewards, bestLetter, columns } = IceCaveTreasureDataCenter.instance;
    for (const block of this.blocks) block.show();
    this.drawGiftBtn.gray = !canDrawRewards;
    this.SetRedPoint(this.drawGiftBtn, canDrawRewards, 108, -8);
    this.hammerNum.text = `x${GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.ICE_HAMMER)}`;
    const none = columns.length > 0 ? '暂无' : '';
    this.stringNum.text = bestLetter.count > 0 ? `${letterOf(bestLetter.letter)} x${bestLetter.count}` : none;
  }
}
