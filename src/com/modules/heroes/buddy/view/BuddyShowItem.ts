/*
 * Draws one hero of a fate, in colour if the player has him and gray if not. `UpdateItem` combines
 * the config row of the type with the player's own hero and keeps the row for `showWay`, which
 * answers a tap. The same item serves the cards of `BuddyItem` and the celebration in
 * `BuddyActiveDialog`, which asks for the look on a picture.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { never } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { BuddyShowItemUI } from '#res/buddy/BuddyShowItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';

interface FateHeadLook {
  readonly isOnPicture?: boolean;
}

/** A hero of a fate. A tap on one that is missing tells where to find him. */
export class BuddyShowItem extends BuddyShowItemUI {
  private type!: ConfigManager.cfg_hero_base | undefined;

  protected override initData(): void {
    this.type = undefined;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.head, this.showWay);
  }

  UpdateItem({ data: typeId, parameter }: UIListItemData<number, FateHeadLook | null>): void {
    const type = ConfigManager.cfg_hero_baseCache.get(typeId);
    const hero = HeroDataCenter.instance.getHeroByTypeId(typeId);
    const isOnPicture = parameter?.isOnPicture === true;
    // A hero whom the player has brings his own colour; a missing one takes that of his type.
    const color = hero ? HeroDataCenter.getColorByHeroOrCfgHero(hero) : type?.color;
    this.type = type;
    this.head.setInfoByCfg(type, color);
    // One condition drives three things: a missing hero is gray, carries the mark and takes taps,
    // while the head of an owned one does not react.
    this.head.mouseEnabled = this.head.gray = this.missingImg.visible = hero === null;
    this.nameTxt.text = type?.name ?? '';
    this.nameTxt.color = isOnPicture ? ColorUtil.qualityOnPicture(color) : ColorUtil.GetQualityToColor(color);
    this.showScore(type?.buddy_score ?? 0, hero === null);
    // Must come after `showScore`, which sets the visibility by the score and would show the text
    // again.
    if (isOnPicture) this.sourcetxt.visible = false;
  }

  /** Shows how many points the hero adds to the score of the fates. */
  private showScore(score: number, isMissing: boolean): void {
    this.sourcetxt.text = `评分+${score}`;
    this.sourcetxt.color = isMissing ? ColorUtil.FONT_NORAML_2 : ColorUtil.FONT_GREEN;
    // The table may give points for whole fates only, and none for a single hero.
    this.sourcetxt.visible = score > 0;
  }

  /**
   * `never` is tested first, as the next branch would print it like a real day. With an `open_day`
   * of 5, a server on day 3 shows `开服5开放`, and from day 5 on the tap opens the ways to get the
   * hero's chips. A type without a config row does nothing.
   */
  private showWay(): void {
    const { type } = this;
    if (!type) return;
    if (type.open_day === never) TipsUtil.showTips('该武将暂未开放');
    else if (roleState.originalOpenedDay < type.open_day) TipsUtil.showTips(`开服${type.open_day}开放`);
    else this.dispatchEvent(ModuleCommand.OPEN_GOODS_PATH_DIALOG, GoodsVO.GetVoByTypeId(type.hero_chip_id));
  }
}
