import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import { warsHooks } from './warsHooks.ts';
import type { p_war_my_team } from './warsMessages.ts';
import { warTraits } from './warTraits.ts';

/** A greater war keeps this one from going on. The player is asked whether he wants to watch it. */
export function isTruce(warType: number): boolean {
  const { isCrossServer, isCampaign } = warTraits(warType);
  if (GuideMgr.ins.isGuideing || isCrossServer || isCampaign) return false;
  if (warType === GameConst.MATCH_TYPE_WAR && warsHooks.kingWar.is_fighting) {
    TipsUtil.kingWarJionTips();
    return true;
  }
  return TipsUtil.CheckCAndShowCsgdWarJionTips();
}

/** The server leads the player's teams: he can't. */
export function isOutOfHand(warType: number): boolean {
  const isHosted = warsHooks.isHosted(warType);
  if (isHosted) TipsUtil.showTips('托管中不可操作！');
  return isHosted;
}

/** Whether the player may let the fallen fight again. */
export function canRevive(warType: number): boolean {
  return !warTraits(warType).isCampaign && !warsHooks.isHosted(warType);
}

/** Those that fight no more until they are revived or have rested; with a city, only those that lie there. */
export function fallenTeams(warType: number, cityId: number): p_war_my_team[] {
  const { WAR_TEAM_STATUS_DEAD, WAR_TEAM_STATUS_REST } = WarCodes;
  return WarState.of(warType).teams.list.filter(
    ({ city_id, status }) =>
      (cityId === 0 || city_id === cityId) && (status === WAR_TEAM_STATUS_DEAD || status === WAR_TEAM_STATUS_REST),
  );
}

/** It was revived as often as one fight allows. */
export function isSpent(warType: number, { cur_revive_times }: p_war_my_team): boolean {
  return cur_revive_times >= WarState.of(warType).teams.max_revive_times;
}

/** Nobody who has fallen in the city can be revived any more. */
export function areSpent(warType: number, cityId: number): boolean {
  const fallen = fallenTeams(warType, graveOf(warType, cityId));
  return fallen.length > 0 && fallen.every((team) => isSpent(warType, team));
}

/** Where the fallen of a city lie. Between servers they rest at home. */
const graveOf = (warType: number, cityId: number) => (warTraits(warType).isCrossServer ? 0 : cityId);

/** Whether somebody can be revived who has fallen in the city. */
export function hasFallen(warType: number, cityId: number): boolean {
  const fallen = fallenTeams(warType, graveOf(warType, cityId));
  return canRevive(warType) && fallen.some((team) => !isSpent(warType, team));
}

/** Offers to let the fallen fight again; those of one city, or with 0 all. */
export function reviveTeams(wartype: number, cityId: number): void {
  if (isOutOfHand(wartype)) return;
  const cityid = graveOf(wartype, cityId);
  if (warTraits(wartype).isCampaign) TipsUtil.showTips('请选择空闲部队');
  else DispatchManager.dispatchEvent(ModuleCommand.OPEN_WAR_HERO_FU_HUO_DIALOG, { cityid, wartype });
}
