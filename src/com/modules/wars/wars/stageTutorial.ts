import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { WarState } from './WarState.ts';

/** Begins the tutorial of the wars: a staged fight for one of the capitals. Returns false if another guide is running. */
export function stageTutorial(war_type: number): boolean {
  if (!GuideMgr.ins.setGranchGuideId(GuideConst.warId1)) return false;
  GuideConst.setWarType();
  const cities = [...WarState.of(war_type).type.cityCfg.values()];
  const capital = cities.find(({ type }) => type === GameConst.WARS_CITY_TYPE_DU);
  const city_id = capital?.id ?? 0;
  DispatchManager.dispatchEvent(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id, war_type, isStaged: true });
  return true;
}
