/*
 * Shows an offer as lit or grey, depending on whether its id is in the server's unlock list, and
 * opens the place of sale on a tap. UpdateItem stores the goal that the tap handler reads later.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { hooks } from '#core/hooks';
import { SystemAccess } from '#core/SystemAccess';
import { textColor } from '#core/util/palette';
import { AllBuySystemIconUI } from '#res/allBuy/AllBuySystemIconUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { AllBuyDataCenter } from '../AllBuyDataCenter.ts';

/** An offer that counts: a tap leads to where it is sold. */
export class AllBuySysItem extends AllBuySystemIconUI {
  private goal!: ConfigManager.cfg_combination_goal;

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      const { id, sys_id, child_id } = this.goal;
      // Some offers are gone once the player has bought all of them.
      const isGone = AllBuyDataCenter.instance.GetIConState(id) && hooks.menu.isEventClosed(sys_id);
      // Both conditions are needed for the tip: a bought offer whose event is still open leads to
      // its panel, and so does one that hasn't been bought.
      if (isGone) TipsUtil.showTips('已解锁');
      else SystemAccess.gotoSystemPanelById(sys_id, child_id);
    });
  }

  UpdateItem({ data: goal }: UIListItemData<ConfigManager.cfg_combination_goal>): void {
    const isBought = AllBuyDataCenter.instance.GetIConState(goal.id);
    this.goal = goal;
    this.iconImg.skin = `allBuy/${goal.icon}.png`;
    // Grey, light and text are set for both states, so an item that receives another row keeps
    // nothing of the former one.
    this.iconImg.gray = !isBought;
    this.SetLight('allbuy_dian', this.iconImg, isBought);
    this.descTxt.text = goal.desc.replace('<br/>', '\n');
    this.stateTxt.text = isBought ? '已解锁' : '前往购买';
    this.stateTxt.color = isBought ? textColor.good : textColor.onPaperQuiet;
  }
}
