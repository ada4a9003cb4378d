import { type p_goods, p_hero, p_hero_profile, type p_hero_soul, type p_maze_hero } from '#core/net/sharedRecords';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import { HeroSoulDataCenter } from '#modules/heroes/heroSoul/HeroSoulDataCenter';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIListItemData } from '#ui/lists/UIListItemData';

type HeroRecord = p_hero | p_hero_profile | p_maze_hero;

/** What the entries of another player's list share. */
export interface OwnerOfHeroes {
  readonly level: number;
}

/** Heroes that stand in another player's list come as entries of it, which know his level. */
export type HeroToShow = HeroRecord | UIListItemData<HeroRecord, Partial<OwnerOfHeroes> | null>;

/** A hero with everything that it has, whoever it belongs to. */
export interface ShownHero {
  readonly hero: p_hero;
  readonly equips: readonly GoodsVO[];
  readonly soul: p_hero_soul | null;
  /** The level of the owner's role, for the tips of what the hero wears; 0 when nobody knows it. */
  readonly roleLevel: number;
}

export function shownHeroOf(value: HeroToShow): ShownHero {
  if (value instanceof UIListItemData) return { ...shownHeroOf(value.data), roleLevel: value.parameter?.level ?? 0 };
  if (value instanceof p_hero) return ownHero(value);
  const worn = { equips: wornTogether(value.equips), roleLevel: 0 };
  if (value instanceof p_hero_profile) return { hero: value.hero_info, soul: value.hero_soul, ...worn };
  return { hero: value.hero, soul: null, ...worn };
}

/** The pieces of one hero. They know one another, as their tips count the suits among them. */
function wornTogether(records: readonly p_goods[]): GoodsVO[] {
  const pieces = GoodsVO.GetGoodsList(records);
  for (const piece of pieces) piece.wornTogether = pieces;
  return pieces;
}

/** One of the player's heroes. In the temple he has the gear and the souls of his main hero. */
function ownHero(hero: p_hero): ShownHero {
  const wearer = HeroDataCenter.getTempleMainHero(hero.hero_id)?.hero_id ?? hero.hero_id;
  return {
    hero,
    equips: HeroEquipManager.instance.getAllEquips(wearer),
    soul: HeroSoulDataCenter.instance.get_p_hero_soul(wearer),
    roleLevel: 0,
  };
}
