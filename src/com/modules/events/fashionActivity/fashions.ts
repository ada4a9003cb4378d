/*
 * Answers what fashions there are, which of them the role owns or wears, and what they are worth.
 * The rows come from the config and ownership from the role's profile, and nothing is cached here,
 * so each call tells the present state.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { LookType } from '#core/constants/LookType';
import { roleState } from '#core/roleState';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { RoleDataCenter } from '#modules/people/role/RoleDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';

export type Fashion = ConfigManager.cfg_fashion;

const allFashions = (): Fashion[] => [...ConfigManager.cfg_fashionCache.values()].sort((a, b) => a.id - b.id);

export const isOwned = ({ fashion_id }: Fashion) =>
  RoleDataCenter.instance.getIsActive(LookType.TYPE_BODY_SHOW, fashion_id);

export const isWorn = ({ fashion_id }: Fashion) => fashion_id === roleState.myappearance;

/** The fashions that the role could wear; some are for both sexes. */
export const wardrobe = (): Fashion[] =>
  allFashions().filter(({ sex, is_show }) => is_show === 1 && (sex === 0 || sex === DataCenter.sex));

export const attributesOf = (fashion: Fashion): FightAttrVO[] => FightAttrMgr.instance.parseAttrVo(fashion);

export function powerOf(fashion: Fashion): number {
  return attributesOf(fashion).reduce((sum, { code, val, val_type }) => {
    // An attribute without a row weighs nothing.
    const weight = ConfigManager.cfg_fightAttrByIdCache.get(code)?.score ?? 0;
    // Values of other types are in hundredths: with weight 2, a normal 50 adds 100, but 500 of
    // another type adds 2 × 5 = 10.
    return sum + weight * (val_type === FightAttrVO.VAL_TYPE_NORMAL ? val : val / 100);
  }, 0);
}

/** What all owned fashions add together, general attributes apart from those of divine weapons. */
export function attributeSums(): { general: FightAttrVO[]; weapons: FightAttrVO[] } {
  const general = new Map<number, FightAttrVO>();
  const weapons = new Map<number, FightAttrVO>();
  for (const fashion of allFashions().filter(isOwned)) {
    // Holds places counted from 1: a 2 sends the second attribute, index 1, to the weapons.
    const ofWeapons = numberList(fashion.shenbinshow);
    for (const [index, attribute] of attributesOf(fashion).entries()) {
      const sums = ofWeapons.includes(index + 1) ? weapons : general;
      const sum = sums.get(attribute.code);
      // Only the clone made for the first of a code grows, so parsed attributes keep their values.
      if (sum) sum.val += attribute.val;
      else sums.set(attribute.code, attribute.clone());
    }
  }
  const sorted = (sums: Map<number, FightAttrVO>) => [...sums.values()].sort((a, b) => a.code - b.code);
  return { general: sorted(general), weapons: sorted(weapons) };
}
