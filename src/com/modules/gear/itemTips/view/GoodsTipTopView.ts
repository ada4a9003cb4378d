/*
 * Fills the head of a tip from one item. The picture and name are set directly, while linesAbout
 * picks the two lines by kind, and its answer may stop after the first or second entry.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GoodsTipTopUI } from '#res/bag/GoodsTipTopUI';
import { ownedText } from '../ownedText.ts';

/** The head of an item's tip: picture, name, and two lines about its kind. */
export class GoodsTipTopView extends GoodsTipTopUI {
  SetData(vo: GoodsVO): void {
    const { item, color } = vo;
    this.bg.skin = UrlConfig.getResUIUrl('bag', `tips_color_${color}.png`);
    this.nameTxt.text = item.name;
    this.goodsItem.clickEnable = false;
    this.goodsItem.SetData(vo);
    this.goodsItem.HideGoodsNum();
    // Not covered as a claimed reward: that belongs to the cell that was tapped.
    this.goodsItem.setReward(false);
    // The sections below tell the levels.
    if (vo.IsEquip || vo.isEquipDebris) this.goodsItem.SetLevel(0);
    // A missing second line becomes empty text and a missing colour white, so nothing from a
    // former item stays.
    const [first, second = '', secondColor = ColorUtil.FONT_WHITE] = linesAbout(vo);
    this.typeTxt.text = first;
    this.countTxt.text = second;
    this.countTxt.color = secondColor;
  }
}

function linesAbout(vo: GoodsVO): [string, string?, string?] {
  const { item } = vo;
  const kindName = ItemConst.GetKindName(item.kind);
  if (vo.IsEquip || vo.isEquipDebris) {
    return [`类型：${kindName}`, item.min_hero_lv > 0 ? `武将 ${item.min_hero_lv} 级可穿戴` : ''];
  }
  if (vo.isHeroSoul) return [kindName];
  if (vo.isRoleEquip) return [`品级：${vo.stage}`];
  // Equipment, debris, hero souls and the lord's pieces have returned by now; what remains tells
  // how many the player owns.
  const count = ownedText(item);
  if (!vo.IsRide || item.hero_limit <= 0) return [count];
  const rider = ConfigManager.cfg_hero_baseCache.get(item.hero_limit);
  // The mount is bound to a hero who has no base row, so the line names no one and keeps the
  // default white.
  if (!rider) return [count, '【专属武将】'];
  return [count, `【${rider.name}专属】`, HeroDataCenter.getColorHexStrByHeroOrCfgHero(rider)];
}
