import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';

/** The fight with the boss of the day begins with the line-up. */
export function fightBoss(): void {
  const finishevent = ModuleCommand.OPEN_HERO_COLLECT_MISSION_RESULT_DIALOG;
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_HERO_COLLECT_MISSION_BOSS, 0, { finishevent });
}
