/*
 * Draws one entry of a chapter: what its next step costs, what that step gives, its stars and its
 * buttons. UpdateItem gets the entry as data and the chapter as the list's parameter, and keeps
 * both for the taps. The whole look follows from two answers, whether the entry is done and
 * whether it shows stars; showButton then settles the button. Learning and wishing go through ask,
 * with different operations.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_kv } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { StarListItem } from '#modules/items/stars/StarListItem';
import { ZhenTuUpdateItemUI } from '#res/zhentu/ZhenTuUpdateItemUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { costGoods } from '../chartCosts.ts';
import { entryRow, lastEntryLevel } from '../chartRows.ts';
import { gainText } from '../gainText.ts';
import { ZhenTuDataCenter } from '../ZhenTuDataCenter.ts';
import type { ZhenTuVo } from '../ZhenTuVo.ts';
import { ZhenTuUpdateGoodsItem } from './ZhenTuUpdateGoodsItem.ts';

/** An entry of a chart, which is learnt once and then gets stars. */
export class ZhenTuUpdateItem extends ZhenTuUpdateItemUI {
  private entry!: p_kv | null;
  private chart!: ZhenTuVo | null;
  private costs!: UIList<ZhenTuUpdateGoodsItem>;
  private stars!: UIList<StarListItem>;

  protected override initData(): void {
    this.entry = this.chart = null;
  }

  protected override initUI(): void {
    this.costs = UIList.SetUIList(this, this.goodsBox, ZhenTuUpdateGoodsItem);
    this.costs.SetSpace(14);
    this.goodsBox.scale(0.86);
    this.stars = UIList.SetUIList(this, this.starBox, StarListItem);
  }

  protected override addClick(): void {
    const { OP_TYPE_ACTIVE, OP_TYPE_ADD } = ZhenTuDataCenter;
    // The first learning and later stars send the same operation; the request carries no level.
    this.addOnClick(this, this.goBtn, () => {
      GameSoundManager.instance.musicIdPlay(MusicUtil.ZHEN_TU_UPDATE);
      this.ask(OP_TYPE_ACTIVE);
    });
    this.addOnClick(this, this.likeImg, () => this.ask(OP_TYPE_ADD));
    this.addOnClick(this, this.showBtn, () => {
      if (this.entry) this.dispatchEvent(ModuleCommand.OPEN_ZHEN_TU_MISSION_ATTR_DIALOG, this.entry.key);
    });
  }

  private ask(operation: number): void {
    const { entry, chart } = this;
    // Does nothing until UpdateItem has brought an entry and its chapter.
    if (entry && chart) ZhenTuDataCenter.instance.m_zhentu_upgrade_tos(operation, chart.chapter, entry.key);
  }

  UpdateItem({ data: entry, parameter: chart }: UIListItemData<p_kv, ZhenTuVo>): void {
    const { key, val: level } = entry;
    const top = lastEntryLevel(key);
    const row = entryRow(key, level);
    // Kept before the check of the row, so that the taps belong to the new entry even if it has no
    // row.
    this.entry = entry;
    this.chart = chart;
    if (!row) return;
    // An entry is done at its last level, or already at level 1 while the chapter gives no stars.
    // With 6 levels, level 1 is done without stars, but with them not before level 6.
    const isDone = level > 0 && (level >= top || !chart.isCanUpdateStar());
    // An entry with a single level has no stars to show, even in a chapter that gives them.
    const hasStars = top > 1 && level > 0 && chart.isCanUpdateStar();
    this.titleNameTxt.text = row.name;
    // Tells the cost cells whether missing items may be composed, and whether to hide the amounts
    // as paid. It goes in before the array that fills them.
    this.costs.parameter = { composes: chart.isAuto, isPaid: isDone };
    this.costs.array = costGoods(row);
    // A finished entry shows what it gives now, any other what its next level will give.
    this.attrTxt.innerHTML = gainText(isDone ? row : entryRow(key, level + 1));
    this.isMaxImg.visible = isDone;
    this.isMaxImg.skin = UrlConfig.getResUIUrl('zhenTu', `${hasStars ? 'maxStar' : 'active'}.png`);
    this.showBtn.visible = hasStars;
    this.likeImg.visible = !isDone;
    this.likeImg.skin = UrlConfig.getResUIUrl('zhenTu', `like_${chart.isWished(key) ? 0 : 1}.png`);
    // The first level is no star, so 6 levels make 5 places. At level 3 the places 0 and 1 are
    // below 2, which gives two stars and three empty places.
    this.stars.array = hasStars ? Array.from({ length: top - 1 }, (_, place) => place < level - 1 || null) : [];
    this.showButton(chart, level, isDone);
  }

  private showButton(chart: ZhenTuVo, level: number, isDone: boolean): void {
    // The entry cannot be null here, as UpdateItem sets it before it calls this method.
    const isReady = !isDone && chart.isReady(this.entry!);
    const step = level === 0 ? '激活' : '升星';
    this.goBtn.visible = !isDone;
    this.goBtn.disabled = !isReady;
    // In automatic mode the label gets a prefix; otherwise a space is put between its two
    // characters.
    this.goBtn.label = chart.isAuto ? `一键${step}` : [...step].join(' ');
    this.lightButton(this.goBtn, isReady);
    this.SetRedPoint(this.goBtn, isReady, this.goBtn.width - 18, -2);
  }
}
