import { ConfigManager } from '#core/config/ConfigManager';
import { StringUtil } from '#core/util/StringUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { goodsHooks } from '#modules/items/goods/goodsHooks';

const everybody = '全体';

/** Something that a commander's piece gives. */
export interface Gain {
  /** Who gets the gain: all heroes, or those of a career. */
  readonly whose: string;
  /** The attribute's name, with those who get it. */
  readonly name: string;
  readonly attribute: FightAttrVO;
}

/** What a piece gives as the world stands now. */
export function gainsOf(kind: number, color: number): Gain[] {
  const level = goodsHooks.worldLevel();
  const row = [...ConfigManager.cfg_csm_war_equip_allattrCache.values()].find(
    (one) => one.type === kind && one.color === color && one.min_level <= level && level <= one.max_level,
  );
  const gains = (prefix: string, whose: string) =>
    FightAttrMgr.instance
      .parseAttrVo(row, prefix)
      .map((attribute) => ({ whose, name: whose + attribute.name, attribute }));
  return [...gains('all_attr_', everybody), ...gains('attr_', `${StringUtil.getJobTxt(row?.career ?? 0)}型武将`)];
}

export const isForAll = ({ whose }: Gain) => whose === everybody;

/** Adds gains up by their names, in the order in which these first stand. */
export function sumOf(gains: readonly Gain[]): Gain[] {
  const sums = new Map<string, Gain>();
  for (const gain of gains) {
    const sum = sums.get(gain.name);
    if (sum) sum.attribute.val += gain.attribute.val;
    else sums.set(gain.name, { ...gain, attribute: gain.attribute.clone() });
  }
  return [...sums.values()];
}

/** The differences between two lists of gains, by their names. */
export function changesBetween(before: readonly Gain[], after: readonly Gain[]): Gain[] {
  const lost = before.map((gain) => {
    const loss = gain.attribute.clone();
    loss.val = -loss.val;
    return { ...gain, attribute: loss };
  });
  return sumOf([...lost, ...after]).filter(({ attribute }) => attribute.val !== 0);
}
