import { MiscConst } from '#core/constants/MiscConst';
import { legionHooks } from '#modules/people/role/legionHooks';
import { DataCenter } from '#modules/start/login/DataCenter';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';

/** Asks before the player goes straight to another legion, as he loses his title in the present one. */
export function askToMove(familyId: number, isCrossWar = false): void {
  const legion = FamilyDataCenter.instance;
  if (legion.isOwner) {
    TipsUtil.showDialog(null, '军团长无法转团');
    return;
  }
  if (legionHooks.isHosted()) {
    TipsUtil.showDialog(null, '部队正在国战中，请稍候申请');
    return;
  }
  const left = MiscConst.max_family_transfer_count - legion.family_transfer_count;
  const question =
    left > 0
      ? `每日仅有${left}次快速更换军团的机会，是否确定更换？`
      : '今日次数已用完，请明日再来，或者前往军团大厅采用常规退出军团，再加入新军团的方式。';
  const move = () => {
    if (left > 0) legion.m_family_transfer_join_tos(familyId, isCrossWar);
  };
  // The question closes if the player's legion changes meanwhile, such as by an earlier press.
  TipsUtil.showDialog(null, question, '提示', move, { about: () => DataCenter.myFamilyId });
}
