import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import type { Sprite } from '#engine/display/Sprite';
import type { Label } from '#engine/ui/Label';
import { growWithScreen } from '#modules/heroes/hero/growWithScreen';
import { EffectUtil } from '#ui/animation/EffectUtil';
import type { SweaponCfgVo } from '../SweaponCfgVo.ts';
import type { SweaponVo } from '../SweaponVo.ts';

/** The name of the figure in its place: by it the next weapon replaces the former. */
const figureName = 'weapon';

export function showFigure(typeId: number, place: Sprite, scale = 1.2): void {
  const skin = ConfigManager.cfg_sweaponCache.get(typeId)?.skin;
  if (skin) EffectUtil.ScaleEffect(EffectUtil.ShowEffect(skin, place, true, 0, 0, undefined, figureName), scale);
}

/** Makes the figure larger on a higher screen, where the pages of weapons have more room. */
export function growFigure(page: Sprite, place: Sprite): void {
  growWithScreen(page, place, { height: 1076, room: 350 }, 1.6);
}

/** Shows a weapon's title, such as 倚天剑·3星 (二阶). */
export function showTitle(label: Label, { cfgStar, star, stage }: SweaponCfgVo | SweaponVo): void {
  label.text = `${cfgStar?.name ?? ''}·${star}星 (${StringUtil.numberToCN(stage)}阶)`;
  label.color = colorOf(cfgStar?.type_id ?? 0, true);
}

/** The colour of a weapon's quality. */
export function colorOf(typeId: number, isOnPicture = false): string {
  const quality = ConfigManager.cfg_itemCache.get(typeId)?.color;
  return isOnPicture ? ColorUtil.qualityOnPicture(quality) : ColorUtil.GetQualityToColor(quality);
}

/** The ground of a row in a list: two of them alternate. */
export const groundOf = (index: number) => `master/img_item_bg_${index % 2 === 0 ? 2 : 1}.png`;
