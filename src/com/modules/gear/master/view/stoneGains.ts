import { ColorUtil } from '#core/util/ColorUtil';
import type { RichText } from '#engine/ui/RichText';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import type { SweaponVo } from '../SweaponVo.ts';

/**
 * The attributes that weapons usually raise: attack, life, and more attack. They fill the lines for which a weapon
 * names none.
 */
export const usualCodes = [11, 12, 21];

/** A line for each attribute that a weapon gains by its stones, with what they have given so far. */
export function showStoneGains(lines: readonly RichText[], weapon: SweaponVo): void {
  const codes = codesOf(weapon);
  lines.forEach((line, index) => {
    const code = codes[index];
    const gained = weapon.sweapon.stone_attrs.find(({ key }) => key === code)?.val ?? 0;
    const attribute = FightAttrMgr.instance.getAttrVO(code, gained);
    const gain = ColorUtil.GetColorHtml(`+${attribute?.valString ?? 0}`, ColorUtil.FONT_GREEN);
    line.innerHTML = `${attribute?.name ?? ''}${gain}`;
  });
}

/**
 * The attributes that a weapon's stones raise. The last stage takes no stones any more, but what they have given stays.
 */
function codesOf(weapon: SweaponVo): number[] {
  const stones = MasterDataCenter.instance.stonesOfStage(weapon);
  const raised = stones.flatMap(({ item }) => FightAttrMgr.instance.getStrToAttrVO(item.ft_attr_1 ?? '')?.code ?? []);
  const gained = weapon.sweapon.stone_attrs.map(({ key }) => key).sort((a, b) => a - b);
  return [...new Set([...raised, ...gained, ...usualCodes])];
}
