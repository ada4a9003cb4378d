/*
 * Shows one chest of the hero rewards and lets the player take it. The data centre tells whether
 * the chest has been taken or can be taken now, and the picture, button and light follow from
 * that. A tap asks the data centre again, then sends the request, says that the chest is taken, or
 * leads to the purchase of the privileges.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ForeverPrivilegeBoxItemUI } from '#res/foreverPrivilege/ForeverPrivilegeBoxItemUI';
import { emphasize } from '#ui/controls/emphasize';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ForeverPrivilegeDataCenter } from '../ForeverPrivilegeDataCenter.ts';

/** A chest with a hero for players who have all privileges. */
export class ForeverPrivilegeBoxItem extends ForeverPrivilegeBoxItemUI {
  private chest!: ConfigManager.cfg_forever_privilege_rewards;

  protected override addClick(): void {
    this.addOnClick(this, this.btnGet, this.take);
  }

  UpdateItem({ data: chest }: UIListItemData<ConfigManager.cfg_forever_privilege_rewards>): void {
    this.chest = chest;
    const { instance: privileges } = ForeverPrivilegeDataCenter;
    const isFetched = privileges.isFetched(chest.rewards_id);
    this.nameTxt.text = chest.name;
    // A chest that has been taken shows the "get" picture; otherwise a `create_day_limit` of 7,
    // for example, selects img_box_day_7.png.
    this.dayImg.skin = `foreverPrivilege/img_box_day_${isFetched ? 'get' : chest.create_day_limit}.png`;
    const canFetch = privileges.getCanFetch(chest.rewards_id);
    emphasize(this.btnGet, canFetch || isFetched);
    this.btnGet.gray = isFetched;
    this.btnGet.greyFor(this, !canFetch);
    this.btnGet.label = isFetched ? '已领取' : '领 取';
    this.SetLight('Forever_wujiang', this.heroImg, canFetch);
    this.markButton(this.btnGet, canFetch);
  }

  private take(): void {
    const { instance: privileges } = ForeverPrivilegeDataCenter;
    const { rewards_id } = this.chest;
    // This check has to come first: having all privileges doesn't rule out a chest that is already
    // taken, and the next branch would request it again.
    if (privileges.isFetched(rewards_id)) TipsUtil.showTips('奖励已领取');
    else if (privileges.is_active) privileges.m_forever_privilege_fetch_tos(rewards_id);
    else TipsUtil.showDialog(this, '购买全部终身特权后可领取', '提示', this.goToPrivileges, { okName: '前往购买' });
  }

  private goToPrivileges(): void {
    this.dispatchEvent(ModuleCommand.CLOSE_FOREVER_PRIVILEGE_HERO_DIALOG);
    this.dispatchEvent(ModuleCommand.OPEN_FOREVER_PRIVILEGE_DIALOG);
  }
}
