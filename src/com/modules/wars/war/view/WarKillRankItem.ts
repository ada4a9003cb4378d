/*
 * Shows a row of the kill ranking: place, player, legion, kills and a chest that depends on the
 * reward band of the place. UpdateItem keeps the row in vo, and both click handlers read it later.
 * One opens the player's details, the other sends the place along with an event for the chest.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { bandOf } from '#modules/people/rank/places';
import type { RankItemVO } from '#modules/people/rank/RankItemVO';
import { WarKillRankItemUI } from '#res/war/WarKillRankItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';

type Bands = readonly ConfigManager.cfg_rank_rewards[];

const bestChest = 5;

/** The better the places, the finer their chest. */
export function chestOf(bands: Bands, place: number): string {
  const band = bandOf(bands, place);
  // The position in bands counts down from 5: index 0 gives box_lv_5, index 3 gives box_lv_2, and
  // from index 4 on Math.max holds it at 1. A place outside the bands gets 1 too. The bands must
  // therefore run from the best places to the worst.
  return UrlConfig.getResUIUrl('war', `box_lv_${band ? Math.max(1, bestChest - bands.indexOf(band)) : 1}.png`);
}

export class WarKillRankItem extends WarKillRankItemUI {
  private vo!: RankItemVO | null;

  protected override initData(): void {
    this.vo = null;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.maskThis, this.showPlayer);
    this.addOnClick(this, this.boxImg, () =>
      this.dispatchEvent(ModuleCommand.SHOW_WAR_KILL_RANK_BOX, this.vo!.order_id),
    );
  }

  private showPlayer(): void {
    // Before a row has come, role_id falls back to 0, and details are opened only for ids above 0.
    const { role_id = 0 } = this.vo ?? {};
    if (role_id === roleState.myRoleID) TipsUtil.showTips('不能查看自己');
    else if (role_id > 0) TipsUtil.openRoleOtherInfo(role_id);
  }

  UpdateItem({ data: vo, parameter: bands }: UIListItemData<RankItemVO, Bands>): void {
    this.vo = vo;
    this.boxImg.skin = chestOf(bands, vo.order_id);
    this.rankTxt.text = String(vo.order_id);
    this.roleNameTxt.text = vo.role_name || '虚位以待';
    this.familyTxt.text = vo.secnd_name || '无';
    this.killCountTxt.text = String(vo.sort_val);
  }
}
