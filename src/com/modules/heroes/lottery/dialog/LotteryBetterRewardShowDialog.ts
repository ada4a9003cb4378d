/*
 * Joins two tables to fill one list: the show rows of a camp's draw kind give hero ids, and the
 * hero table turns these into the records that the cards get. The list is made in initUI, which
 * must run before onOpen fills it.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { never } from '#core/config/cells';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { LotteryBetterRewardShowUI } from '#res/lottery/LotteryBetterRewardShowUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { nations } from '../camps.ts';
import { LotteryDataCenter } from '../LotteryDataCenter.ts';
import { LotteryPoolHeroItem } from '../view/LotteryPoolHeroItem.ts';

/** The heroes who can be drawn from a nation's camp, or from all camps. */
export class LotteryBetterRewardShowDialog extends LotteryBetterRewardShowUI {
  private heroes!: UIList<LotteryPoolHeroItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.heroes = UIList.SetUIList(this, this.listBox, LotteryPoolHeroItem, this.onHero, false);
    this.heroes.SetSpace(13, 13);
  }

  override onOpen(nation: number): void {
    // A number outside 1 to 4, such as 0, shows all four camps; no single emblem fits then, so the
    // skin is empty.
    const shown = nations.includes(nation) ? [nation] : nations;
    this.imgNation.skin = shown.length === 1 ? `${UrlConfig.COMMON_PATH}nation_${nation}.png` : '';
    const rows = shown.flatMap((one) => {
      return ConfigManager.cfg_lottery_showCache.get(LotteryDataCenter.kindOfNation(one)) ?? [];
    });
    // An id that the hero table lacks drops out here. The sort works on a new array, not on the
    // table, and heroes of equal stars keep the order of their rows.
    this.heroes.array = rows
      .flatMap(({ hero_id }) => ConfigManager.cfg_hero_baseCache.get(hero_id) ?? [])
      .sort((a, b) => b.init_star - a.init_star);
  }

  private onHero({ data: { type_id, open_day } }: UIListItemData<ConfigManager.cfg_hero_base>): void {
    if (open_day === never) return;
    if (roleState.serverOpenedDay < open_day) TipsUtil.showTips(`该武将开服${open_day}天开放，敬请期待！`);
    TipsUtil.OpenHeroSingleInfoDialog(type_id);
  }
}
