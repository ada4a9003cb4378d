import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Deed } from './tasks.ts';

/** Where each deed is done. */
export const places: Readonly<Record<Deed, number>> = {
  fight: id.FIGHT_ROUND,
  collect: id.GUA_JI,
  raid: id.GUA_JI,
  recruit: id.LOTTERY_NORMAL,
  forge: id.FORGE,
  train: id.ACT_HERO_LIST,
  give: id.FRIEND,
  duel: id.RANDOM_PVP,
  wonDuel: id.RANDOM_PVP,
  duelInARow: id.RANDOM_PVP,
};
export const linkTo = (deed: Deed) => `${places[deed]}|0`;
