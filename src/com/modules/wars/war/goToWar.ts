import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { DataCenter } from '#modules/start/login/DataCenter';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarDataCenter } from './WarDataCenter.ts';

/** Leads to the national war. Players without a legion can't fight there: they are led to a legion first. */
export function goToWar(place: { city_id: number } | null = null, onLeave = () => {}): void {
  if (GuideConst.isWar) {
    DispatchManager.dispatchEvent(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, WarDataCenter.instance.getNearBornCity());
    onLeave();
  } else if (DataCenter.myFamilyId > 0) {
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_WAR_WORLD_SCENE_DIALOG, place);
    onLeave();
  } else askForLegion(onLeave);
}

/** Leads who has no legion to those that he could join. */
export function askForLegion(onLeave = () => {}): void {
  TipsUtil.showDialog(null, '加入军团后,才能参与国战,是否前往加入军团?', '提示', () => {
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_FAMILY_NOT_JOIN_DIALOG, null);
    onLeave();
  });
}
