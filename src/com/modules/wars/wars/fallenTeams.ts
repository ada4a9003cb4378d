import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { tellIfHosted } from './obstacles.ts';
import { WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import { warsHooks } from './warsHooks.ts';
import type { p_war_my_team } from './warsMessages.ts';
import { warTraits } from './warTraits.ts';

/** Whether the player can revive teams in this war at all. */
export function canRevive(warType: number): boolean {
  return !warTraits(warType).isCampaign && !warsHooks.isHosted(warType);
}

/** Teams that have fallen or rest, and can't fight before they are revived; of one city, or of all with 0. */
export function fallenTeams(warType: number, cityId: number): p_war_my_team[] {
  const { WAR_TEAM_STATUS_DEAD, WAR_TEAM_STATUS_REST } = WarCodes;
  return WarState.of(warType).teams.list.filter(
    ({ city_id, status }) =>
      (cityId === 0 || city_id === cityId) && (status === WAR_TEAM_STATUS_DEAD || status === WAR_TEAM_STATUS_REST),
  );
}

/** Whether a team was revived as often as allowed in one fight. */
export function isSpent(warType: number, { cur_revive_times }: p_war_my_team): boolean {
  return cur_revive_times >= WarState.of(warType).teams.max_revive_times;
}

/** Whether all teams that have fallen in the city were revived as often as allowed. */
export function areSpent(warType: number, cityId: number): boolean {
  const fallen = fallenTeams(warType, graveOf(warType, cityId));
  return fallen.length > 0 && fallen.every((team) => isSpent(warType, team));
}

/**
 * Where to look for the teams that have fallen in a city. In wars between servers they rest at home, so all of them count.
 */
const graveOf = (warType: number, cityId: number) => (warTraits(warType).isCrossServer ? 0 : cityId);

/** Whether a team that has fallen in the city can be revived. */
export function hasRevivable(warType: number, cityId: number): boolean {
  const fallen = fallenTeams(warType, graveOf(warType, cityId));
  return canRevive(warType) && fallen.some((team) => !isSpent(warType, team));
}

/** Opens the dialog that revives teams: those of one city, or all with 0. */
export function reviveTeams(wartype: number, cityId: number): void {
  if (tellIfHosted(wartype)) return;
  const cityid = graveOf(wartype, cityId);
  if (warTraits(wartype).isCampaign) TipsUtil.showTips('请选择空闲部队');
  else DispatchManager.dispatchEvent(ModuleCommand.OPEN_WAR_HERO_FU_HUO_DIALOG, { cityid, wartype });
}
