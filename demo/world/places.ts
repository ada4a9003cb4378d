import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import type { Deed } from './tasks.ts';

/** The system in which players do each deed. */
export const places: Readonly<Record<Deed, number>> = {
  login: id.WELFARE,
  fight: id.FIGHT_ROUND,
  collect: id.GUA_JI,
  raid: id.QUICK_FIGHT,
  recruit: id.LOTTERY_NORMAL,
  forge: id.FORGE,
  train: id.HERO_INFO,
  grow: id.HERO_INFO,
  give: id.FRIEND,
  hunt: id.TREASURE,
  donate: id.FAMILY,
  muster: id.WAR,
  march: id.WAR,
  duel: id.RANDOM_PVP,
  wonDuel: id.RANDOM_PVP,
  duelInARow: id.RANDOM_PVP,
  assist: id.CROSS_TEAM,
};
/** The page of that system, where it isn't the first one. */
const pages: Partial<Record<Deed, number>> = {
  train: HeroDataCenter.TAB_LEVEL,
  grow: HeroDataCenter.TAB_LEVEL,
  donate: FamilyDataCenter.SUB_ID_FAMILY_MISSION,
};
export const linkTo = (deed: Deed) => `${places[deed]}|${pages[deed] ?? 0}`;
