/*
 * Opens screens that start a fight and pushes results of that fight to the client: a defeat has to
 * leave the screen open, a victory has to close it. A single test does so for each row of its
 * table, which names the opening event, the class of the screen and the result message of its
 * mode. Both results reach the same open screen one after the other.
 */
import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { sampleFor } from '#demo/play/sampleFor';
import { ChaosFightDialog } from '#modules/adventures/chaos/dialog/ChaosFightDialog';
import { CrossTeamUnlockDialog } from '#modules/adventures/crossTeam/dialog/CrossTeamUnlockDialog';
import { HeroCollectMissionFightTipDialog } from '#modules/adventures/heroCollect/dialog/HeroCollectMissionFightTipDialog';
import { TrainingFightDialog } from '#modules/adventures/training/dialog/TrainingFightDialog';
import { VipBossFightTipDialog } from '#modules/adventures/vipBoss/dialog/VipBossFightTipDialog';
import { m_arena_fight_result_toc } from '#modules/contests/arena/arenaMessages';
import { ArenaLineupDialog } from '#modules/contests/arena/dialog/ArenaLineupDialog';
import { LimitTimeDiceNPCListDialog } from '#modules/events/dice/dialog/LimitTimeDiceNPCListDialog';
import { useDemoWorld } from '#test/demoGame';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import {
  m_dice_fight_result_toc,
  m_fight_simp_result_toc,
  m_hero_collect_boss_fight_result_toc,
  m_team_boss_fight_result_toc,
  m_training_fight_toc,
  m_vip_boss_fight_result_toc,
} from './fightMessages.ts';

const demo = useDemoWorld();
const { MATCH_TYPE_CHAOS_FB, MATCH_TYPE_TM_BOSS_TEAM } = GameConst;
const { OPEN_CHAOS_FIGHT_DIALOG, OPEN_TRAINING_FIGHT_DIALOG, OPEN_CROSSTEAM_UNLOCK_DIALOG } = ModuleCommand;
const { OPEN_VIP_BOSS_FIGHT_TIP_DIALOG, OPEN_HERO_COLLECT_MISSION_TIPS_DIALOG } = ModuleCommand;
const { OPEN_ARENA_LINEUP_DIALOG, OPEN_LIMIT_TIMEDICE_NPC_LIST_DIALOG } = ModuleCommand;

// A fourth entry is written into the result as its match type; the other rows leave it to the
// message class to tell which fight was won.
test.each([
  [OPEN_CHAOS_FIGHT_DIALOG, ChaosFightDialog, m_fight_simp_result_toc, MATCH_TYPE_CHAOS_FB],
  [OPEN_TRAINING_FIGHT_DIALOG, TrainingFightDialog, m_training_fight_toc],
  [OPEN_CROSSTEAM_UNLOCK_DIALOG, CrossTeamUnlockDialog, m_team_boss_fight_result_toc, MATCH_TYPE_TM_BOSS_TEAM],
  [OPEN_VIP_BOSS_FIGHT_TIP_DIALOG, VipBossFightTipDialog, m_vip_boss_fight_result_toc],
  [OPEN_HERO_COLLECT_MISSION_TIPS_DIALOG, HeroCollectMissionFightTipDialog, m_hero_collect_boss_fight_result_toc],
  [OPEN_ARENA_LINEUP_DIALOG, ArenaLineupDialog, m_arena_fight_result_toc],
  [OPEN_LIMIT_TIMEDICE_NPC_LIST_DIALOG, LimitTimeDiceNPCListDialog, m_dice_fight_result_toc],
] as const)('%s offers a fight until the player’s heroes have won it', (event, screen, Result, match_type?: number) => {
  const game = demo.enter();
  // The event may be that of any row, so no single argument type fits; never is accepted for all
  // of them.
  game.raise(event, sampleFor(event, game.player) as never);
  game.stage.wait(500);
  const isOpenAfter = (is_success: boolean) => {
    // Object.assign copies undefined as well, so rows with three entries send a result whose
    // match_type is undefined.
    game.server.push(Object.assign(new Result(), { is_success, match_type }));
    game.stage.wait(500);
    return game.findAll(screen as unknown as new () => BaseDialog).length > 0;
  };
  // Elements are evaluated from left to right, so the defeat comes first. The other way round, the
  // screen would already be closed when the defeat arrives.
  expect([isOpenAfter(false), isOpenAfter(true)]).toEqual([true, false]);
});
