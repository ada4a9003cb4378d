import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { EquipDataCenter } from './EquipDataCenter.ts';

export const canAwaken = ({ goods }: GoodsVO) => EquipDataCenter.instance.isJueXing(goods) > 0;

/** Opens the dialog in which the piece awakens, unless its hero couldn't wear it any more. */
export function awaken(vo: GoodsVO): void {
  if (!canAwaken(vo)) {
    TipsUtil.showTips('条件未达成');
    return;
  }
  if (warnsOfLevel(vo)) return;
  DispatchManager.dispatchEvent(ModuleCommand.OPEN_GOODS_JUE_XING_DIALOG, vo);
  DispatchManager.dispatchEvent(ModuleCommand.CLOSE_GOOD_TIPS);
}

/** Tells the player when the wearer's level is too low for what the piece becomes. */
export function warnsOfLevel({ typeId, hero_id }: GoodsVO): boolean {
  const target = ConfigManager.cfg_itemCache.get(ConfigManager.cfg_equip_awakeCache.get(typeId)?.target_item_id ?? 0);
  const hero = HeroDataCenter.instance.getHero(hero_id);
  if (!target || !hero || hero.level >= target.min_hero_lv) return false;
  const level = ColorUtil.GetColorHtml(target.min_hero_lv, ColorUtil.FONT_RED);
  const text = `该装备觉醒后需要武将${HtmlUtil.Space()}${level}${HtmlUtil.Space()}级才能穿戴，<br/>请卸下装备后再进行觉醒操作。`;
  TipsUtil.showDialog(null, text, '提 示', null, { btnType: TipsUtil.TYPE_CANCEL });
  return true;
}
