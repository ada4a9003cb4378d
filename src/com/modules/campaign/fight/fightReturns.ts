/*
 * Picks the screen that opens once a fight is over, by the number of its match type. Wars between
 * servers are sorted out first by `fightHooks`. The other types are looked up in a table of
 * functions, which raise commands or open dialogs and run only when `openAfterFight` calls back.
 * The boolean result comes from the presence of an entry, not from what the entry did.
 */
import { ActBigType } from '#core/constants/ActBigType';
import { GameConst } from '#core/constants/GameConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { SystemAccess } from '#core/SystemAccess';
import { openAfterFight } from '#core/wayBack';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { GrowDailyMissionDataCenter } from '../growDailyMission/GrowDailyMissionDataCenter.ts';
import { fightHooks } from './fightHooks.ts';

const raise = DispatchManager.dispatchEvent;
const goToCity = () => raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_CITY);
/**
 * Asked anew at each return, because the access can change while the player fights.
 */
const areBossesOpen = () => SystemAccess.isOpen(PanelEventConstants.RANDOM_BOSS);

/** Where the player goes after a fight, by its match type. */
const returns: Readonly<Record<number, () => void>> = {
  // With 1, the maze doesn't go back into the fight that the player has just left.
  [GameConst.MATCH_TYPE_MAZE]: () => TipsUtil.onceOpenUI(ModuleCommand.OPEN_MAZE_DIALOG, 1),
  [GameConst.MATCH_TYPE_WAR]: () => raise(ModuleCommand.WAR_RETURN_FIGHT, GameConst.MATCH_TYPE_WAR),
  [GameConst.MATCH_TYPE_KING_WAR]: () => raise(ModuleCommand.WAR_RETURN_FIGHT, GameConst.MATCH_TYPE_KING_WAR),
  [GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR]: () => raise(ModuleCommand.FAMILY_TRIAL_WAR_RETURN_FIGHT),
  [GameConst.MATCH_TYPE_CS_RANDOM_PVP]: () => raise(ModuleCommand.OPEN_RANDOM_PVP_DIALOG),
  [GameConst.MATCH_TYPE_CHAOS_FB]: () => raise(ModuleCommand.CHAOS_COPY_FIGHT_FINISH_REBACK),
  [GameConst.MATCH_TYPE_TRAINING]: () => raise(ModuleCommand.OPEN_TRAINING_DIALOG),
  [GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM]: () => raise(ModuleCommand.OPEN_CHECKOPEN_TEAM_DIALOG),
  [GameConst.MATCH_TYPE_TM_BOSS_TEAM]: () => raise(ModuleCommand.OPEN_CROSSTEAM_DIALOG),

  [GameConst.MATCH_TYPE_DAILY_FB]() {
    // `??` replaces only null and undefined, so a remembered tab 0 stays 0.
    TipsUtil.onceOpenUI(ModuleCommand.OPEN_GROW_DAILY_MISSION_DIALOG, GrowDailyMissionDataCenter.tarTabIndex ?? 0);
  },
  [GameConst.MATCH_TYPE_RANDOM_BOSS]() {
    // While the bosses are open nothing is raised here, yet `returnFromFight` still answers true,
    // since the type has an entry.
    if (!areBossesOpen()) goToCity();
  },
  [GameConst.MATCH_TYPE_WORLD_BOSS]() {
    if (areBossesOpen()) TipsUtil.onceOpenUI(ModuleCommand.OPEN_WORLD_BOSS_DIALOG);
    else goToCity();
  },
  [GameConst.MATCH_TYPE_VIP_BOSS]() {
    if (fightHooks.isVipBossOfTrials()) raise(ModuleCommand.OPEN_TRIAL_DIALOG);
  },
  [GameConst.MATCH_TYPE_MONSTER_NIAN]() {
    goToCity();
    raise(ModuleCommand.OPEN_SPRING_SHOP_DIALOG, { child_id: fightHooks.pages.springMonster() });
  },
  [GameConst.MATCH_TYPE_DICE]() {
    goToCity();
    const page = { bigType: ActBigType.LIMIT_TIME, subType: fightHooks.pages.dice() };
    raise(ModuleCommand.OPEN_TIME_ACT_DIALOG, page);
  },
  [GameConst.MATCH_TYPE_HERO_COLLECT_MISSION_BOSS]() {
    goToCity();
    raise(ModuleCommand.OPEN_HERO_COLLECT_MISSION_DIALOG);
  },
};

/** Brings the player back to where a fight was started. Returns whether its mode has such a place. */
export function returnFromFight(matchType: number): boolean {
  // This check comes before the table, so these types reach neither `openAfterFight` nor
  // `returns`.
  if (fightHooks.isCrossServerWar(matchType)) {
    raise(ModuleCommand.CSGD_WAR_RETURN_FIGHT, matchType);
    return true;
  }
  // The second `?.` lets a type without an entry pass: the callback then does nothing instead of
  // throwing.
  openAfterFight(matchType, () => returns[matchType]?.());
  return matchType in returns;
}
