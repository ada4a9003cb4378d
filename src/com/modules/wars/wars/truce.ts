import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { TipsUtil } from '#ui/TipsUtil';
import { warsHooks } from './warsHooks.ts';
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

/** Offers to let the fallen fight again; those of one city, or with 0 all. Between servers they rest at home. */
export function reviveTeams(wartype: number, cityId: number): void {
  if (isOutOfHand(wartype)) return;
  const { isCampaign, isCrossServer } = warTraits(wartype);
  const cityid = isCrossServer ? 0 : cityId;
  if (isCampaign) TipsUtil.showTips('请选择空闲部队');
  else DispatchManager.dispatchEvent(ModuleCommand.OPEN_WAR_HERO_FU_HUO_DIALOG, { cityid, wartype });
}
