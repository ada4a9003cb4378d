import { ConfigManager } from '#core/config/ConfigManager';
import { StringUtil } from '#core/util/StringUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { goodsHooks } from '#modules/items/goods/goodsHooks';

/** Something that a commander's piece gives. */
export interface Gain {
  /** With those who get it: all heroes, or those of a career. */
  readonly name: string;
  readonly attribute: FightAttrVO;
}

/** What a piece gives as the world stands now. */
export function gainsOf(kind: number, color: number): Gain[] {
  const level = goodsHooks.worldLevel();
  const row = [...ConfigManager.cfg_csm_war_equip_allattrCache.values()].find(
    (one) => one.type === kind && one.color === color && one.min_level <= level && level <= one.max_level,
  );
  const gains = (prefix: string, who: string) =>
    FightAttrMgr.instance.parseAttrVo(row, prefix).map((attribute) => ({ name: who + attribute.name, attribute }));
  return [...gains('all_attr_', '全体'), ...gains('attr_', `${StringUtil.getJobTxt(row?.career ?? 0)}型武将`)];
}

/** One gain for each name, in the order in which they first stand. */
export function sumOf(gains: readonly Gain[]): Gain[] {
  const sums = new Map<string, Gain>();
  for (const { name, attribute } of gains) {
    const sum = sums.get(name);
    if (sum) sum.attribute.val += attribute.val;
    else sums.set(name, { name, attribute: attribute.clone() });
  }
  return [...sums.values()];
}

/** What changes from some gains to others, by their names. */
export function changesBetween(before: readonly Gain[], after: readonly Gain[]): Gain[] {
  const lost = before.map(({ name, attribute }) => {
    const loss = attribute.clone();
    loss.val = -loss.val;
    return { name, attribute: loss };
  });
  return sumOf([...lost, ...after]).filter(({ attribute }) => attribute.val !== 0);
}
