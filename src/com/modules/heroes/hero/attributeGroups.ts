import type { ConfigManager } from '#core/config/ConfigManager';
import type { p_hero, p_hero_fight, p_kv } from '#core/net/sharedRecords';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { HeroDataCenter } from './HeroDataCenter.ts';
import { heroHooks } from './heroHooks.ts';
import { amountIn } from './heroPower.ts';
import type { AttributeLine } from './view/HeroSumValueItem.ts';

type Row = ConfigManager.fightAttr;

/** Attributes that are listed and explained together. */
export interface AttributeGroup {
  readonly title: string;
  /** The attributes of the group with a hero's values. */
  linesOf(hero: p_hero): AttributeLine[];
  /** The attributes of the group that are explained to the player. */
  rowsOf(hero: p_hero): Row[];
}

const rowsOfType = (showType: number): Row[] =>
  [...FightAttrMgr.instance.getFightAttrList(showType)].sort((a, b) => a.sort - b.sort);

// ---- base attributes ----

export const baseRows = () => rowsOfType(HeroDataCenter.ATTR_SHOW_TYPE_NORAML);

const baseValue = (fight: p_hero_fight, { attrKey }: Row) =>
  FightAttrMgr.getIncValue(amountIn(fight, attrKey), amountIn(fight, `${attrKey}_inc`));

export const baseLinesOf = (fight: p_hero_fight): AttributeLine[] =>
  baseRows().map((row) => ({ attrName: row.attrDesc, attrValue: baseValue(fight, row) }));

const base: AttributeGroup = {
  title: '基础属性',
  linesOf: ({ fight }) => baseRows().map((row) => lineOf(row, baseValue(fight, row))),
  rowsOf: ({ fight }) => baseRows().filter((row) => baseValue(fight, row) !== 0),
};

// ---- attributes that stand in lists ----

/** Heroes that the maze lends come without the attributes of lists. */
const isHidden = ({ hero_id }: p_hero) => heroHooks.isMazeHero(hero_id);

function ownValue(fight: p_hero_fight, { attrKey, attrID, get_type }: Row, list: readonly p_kv[]): number {
  if (get_type === FightAttrMgr.TYPE_FIGHT_NORMAL) return amountIn(fight, attrKey);
  return list.findLast(({ key }) => key === attrID)?.val ?? 0;
}

const lineOf = ({ attrID, attrDesc }: Row, value: number): AttributeLine => ({
  attrName: attrDesc,
  attrValue: FightAttrMgr.instance.getAttrVO(attrID, value)?.valString ?? '',
});

const nationRows = () => rowsOfType(HeroDataCenter.ATTR_SHOWT_TYPE_NATION);

const nation: AttributeGroup = {
  title: '阵营属性',
  rowsOf: nationRows,
  linesOf: (hero) => nationRows().map((row) => lineOf(row, isHidden(hero) ? 0 : nationValue(hero, row))),
};

/** What a hero has of its own takes the place of what all heroes begin with. */
function nationValue({ fight }: p_hero, row: Row): number {
  const own = ownValue(fight, row, fight.nat_attrs);
  return own > 0 ? own : Math.max(0, row.initVal);
}

const advancedRows = () => rowsOfType(HeroDataCenter.ATTR_SHOWT_TYPE_STRENGTH);

const advanced: AttributeGroup = {
  title: '高级属性',
  rowsOf: advancedRows,
  // What a hero has of its own is added to what all begin with.
  linesOf: (hero) =>
    advancedRows().map((row) =>
      lineOf(row, isHidden(hero) ? 0 : row.initVal + ownValue(hero.fight, row, hero.fight.ext_attrs)),
    ),
};

export const attributeGroups: readonly AttributeGroup[] = [base, nation, advanced];
