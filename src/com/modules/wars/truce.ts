import { GameConst } from '#core/constants/GameConst';
import { TipsUtil } from '#ui/TipsUtil';
import { GuideMgr } from '../guide/GuideMgr.ts';
import { warsHooks } from './warsHooks.ts';
import { warTraits } from './warTraits.ts';

/** A greater war keeps this one from going on. The player is asked whether he wants to watch it. */
export function isTruce(warType: number): boolean {
  if (GuideMgr.ins.isGuideing || warTraits(warType).isCrossServer) return false;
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
