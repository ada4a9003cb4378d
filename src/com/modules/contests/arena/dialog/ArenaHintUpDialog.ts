/*
 * Shows the notice of a new best rank that waits in `ArenaDataCenter`. `onOpen` reads `hintUpInfo`
 * and `unlocked_item` and then resets both, so one opening uses them up.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { ArenaHintUpDialogUI } from '#res/arena/ArenaHintUpDialogUI';
import { ArenaDataCenter } from '../ArenaDataCenter.ts';

/** Tells the player of a new best rank, its reward, and the item that it has unlocked in the shop. */
export class ArenaHintUpDialog extends ArenaHintUpDialogUI {
  protected override initUI(): void {
    this.topIns.setTitleIcon('reward_title_1034.png');
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
    this.addOnClick(this, this.unlockTxt, () => {
      this.close();
      SystemAccess.gotoSystemPanelById(PanelEventConstants.OTHER_SHOP, ShopVO.ARENA_REWARD_SHOP);
    });
  }

  override onOpen(): void {
    const { instance: arena } = ArenaDataCenter;
    // Without a waiting notice, nothing is filled in and `unlocked_item` is kept.
    if (!arena.hintUpInfo) return;
    const { cur_rank, his_min_rank, reward_gold } = arena.hintUpInfo;
    this.txtCur.text = String(cur_rank);
    // A first rank has no former one to compare it with.
    this.changeBox.visible = his_min_rank > 0;
    this.labChange.text = String(his_min_rank - cur_rank);
    // Comes after the new text, so that the arrow goes by the label's present width: x 100 and
    // width 40 put it at 145.
    this.imgUp.x = this.labChange.x + this.labChange.width + 5;
    this.goodItem.SetItemData(GameConst.ITEM_TYPE_GOLD, reward_gold);
    arena.hintUpInfo = null;
    const unlocked = ConfigManager.cfg_itemCache.get(arena.unlocked_item);
    // An id that the table doesn't know gives `undefined` and hides the line, so the text built
    // from the missing name below isn't seen.
    this.unlockTxt.visible = unlocked !== undefined && GlobalConfig.showRecharge;
    this.unlockTxt.text = `排名商店已解锁【${unlocked?.name}】，前往看看`;
    arena.unlocked_item = 0;
  }
}
