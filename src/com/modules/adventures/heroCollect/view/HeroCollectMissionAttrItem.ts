/*
 * Fills one row for a boss with a title that names his day, up to four attributes, and a mark once
 * he is beaten.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { HeroCollectMissionAttrItemUI } from '#res/heroCollect/HeroCollectMissionAttrItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroCollectDataCenter } from '../HeroCollectDataCenter.ts';

/** A boss's attributes: green when they are won. */
export class HeroCollectMissionAttrItem extends HeroCollectMissionAttrItemUI {
  UpdateItem({ data: boss }: UIListItemData<ConfigManager.cfg_hero_collect_boss>): void {
    const isWon = HeroCollectDataCenter.instance.isBeaten(boss);
    const attributes = FightAttrMgr.instance.parseAttrVo(boss);
    this.lbTitle.text = `第${boss.days}个BOSS奖励属性:`;
    // The labels are walked, not the attributes: with two attributes the last two labels become
    // empty, which also wipes the text of an earlier boss. A fifth attribute wouldn't be shown.
    for (const [index, label] of [this.lbAttr1, this.lbAttr2, this.lbAttr3, this.lbAttr4].entries()) {
      const attribute = attributes[index];
      label.text = attribute ? `${attribute.name}：${attribute.valStringLimitLen}` : '';
      label.color = isWon ? ColorUtil.FONT_GREEN : ColorUtil.FONT_NORAML;
    }
    this.imgWon.visible = isWon;
  }
}
