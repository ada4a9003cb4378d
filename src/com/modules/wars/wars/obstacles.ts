import { GameConst } from '#core/constants/GameConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { warsHooks } from './warsHooks.ts';
import { warTraits } from './warTraits.ts';

/** Whether a greater war keeps the player from acting in this one. If so, he is asked whether he wants to go there. */
export function tellIfGreaterWar(warType: number): boolean {
  const { isCrossServer, isCampaign } = warTraits(warType);
  if (GuideMgr.ins.isGuideing || isCrossServer || isCampaign) return false;
  if (warType === GameConst.MATCH_TYPE_WAR && warsHooks.kingWar.is_fighting) {
    TipsUtil.kingWarJionTips();
    return true;
  }
  return TipsUtil.CheckCAndShowCsgdWarJionTips();
}

/** Whether the server leads the player's teams. If so, he is told that he can't give orders. */
export const tellIfHosted = (warType: number): boolean => !warsHooks.checkCanOp(warType);
