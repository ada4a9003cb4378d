/*
 * Draws one fighter's row in the fight statistics: picture, name, amount and bar. UpdateItem gets
 * the fighter's record as data, and the kind of value with the side's best as parameter. The kind
 * picks both the amount that is read and the skin of the bar, so one row class serves each kind.
 */
import { isOthers } from '#battle/actors';
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_actor_stat } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { FightStatisticsItemUI } from '#res/fight/FightStatisticsItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { amountOf, rowOf, type StatKind } from '../statistics.ts';

export interface StatLook {
  kind: StatKind;
  /** The side's best value: the length of the full bar. */
  max: number;
}

/** What a fighter has done, as a bar beside that of his side's best one. */
export class FightStatisticsItem extends FightStatisticsItemUI {
  private progress!: UIProgressBar;

  protected override initUI(): void {
    this.progress = UIProgressBar.SetUIProgressBar(this, this.expProgressUI);
  }

  UpdateItem({ data: stat, parameter: { kind, max } }: UIListItemData<p_actor_stat, StatLook>): void {
    const { actor_sn, hero_type_id } = stat;
    const hero = ConfigManager.cfg_hero_baseCache.get(hero_type_id);
    // Without a hero row, colour 1 serves for both the background and the name.
    const color = hero?.color ?? 1;
    const value = amountOf(stat, kind);
    this.bg.skin = `${UrlConfig.COMMON_PATH}itemBg${color}.png`;
    this.headImg.skin = isOthers(actor_sn) ? `${UrlConfig.COMMON_PATH}img_power.png` : UrlConfig.getHeroHeadByCfg(hero);
    this.labName.text = rowOf(stat)?.name ?? '神兵';
    this.labName.color = ColorUtil.GetQualityToColor(color);
    this.labHurt.text = StringUtil.numberToString(value, 2);
    // Where nobody has achieved anything, 0 equals max too, hence the first check. Fighters who
    // tie for the best are all marked.
    this.imgMvp.visible = value > 0 && value === max;
    this.progress.bar.skin = `fightStat/progress${kind}.png`;
    this.progress.SetValue(value, max);
  }
}
