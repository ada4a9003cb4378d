import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_pre_fight_event } from '#core/net/sharedRecords';
import { TrialDataCenter } from '#modules/adventures/trial/TrialDataCenter';
import {
  m_climb_tower_attr_toc,
  m_climb_tower_attr_tos,
  m_climb_tower_fight_result_toc,
  m_climb_tower_info_tos,
  m_climb_tower_power_tos,
  m_climb_tower_reset_toc,
  m_climb_tower_reset_tos,
  m_climb_tower_reward_toc,
  m_climb_tower_reward_tos,
  m_climb_tower_sweep_toc,
  m_climb_tower_sweep_tos,
} from '#modules/adventures/trial/trialMessages';
import { ForeverPrivilegeVo } from '#modules/shop/foreverPrivilege/ForeverPrivilegeVo';
import { type Answers, feature, type Player } from '../../server/World.ts';
import { Battle } from '../campaign/battle.ts';
import { deliver, type Price, refund, reward, stacksOf, summed } from '../costs.ts';
import { refusal } from '../refusal.ts';
import { withBonus } from '../shop/foreverPrivilege.ts';
import { leaveRecord } from '../sides.ts';
import {
  boxesReached,
  type Climb,
  clear,
  climbOf,
  finishedFloor,
  freeStars,
  info,
  mostResets,
  resetsOf,
  waiting,
} from './trialClimb.ts';
import { climbs, powers } from './trialFights.ts';
import {
  bonusOf,
  bonusPrices,
  boxesOf,
  difficulties,
  experienceFor,
  floorRows,
  formationEvery,
  passAt,
  passes,
  passRow,
  rewardsOf,
  tipRows,
} from './trialTower.ts';

const { FOREVER_PRIVILEG_TRIAL } = ForeverPrivilegeVo;

// ---- what finished floors give ----

/** Takes the boxes of a floor that the player has reached and not taken yet. */
function openBoxes(climb: Climb, floor: number): Price[] {
  const taken = climb.boxes.get(floor) ?? 0;
  const reached = boxesReached(climb, floor);
  climb.boxes.set(floor, Math.max(taken, reached));
  return boxesOf(floor).slice(taken, reached).flat();
}

/** Gives the player the box that waits, if there is one: he doesn't lose it by sweeping on or beginning anew. */
function giveBox(player: Player): Message[] {
  const climb = climbOf(player);
  const { floor, box } = waiting(climb);
  return box ? reward(player, openBoxes(climb, floor)) : [];
}

/** Gives the player the box that waits. Floating lines tell of it, as he has just read what lies in it. */
function takeBox(player: Player): Answers {
  const climb = climbOf(player);
  const { floor, box } = waiting(climb);
  if (!box) return refusal('没有可以领取的宝箱');
  return [...deliver(player, openBoxes(climb, floor)), new m_climb_tower_reward_toc(), info(player)];
}

function buyBonus(player: Player, star: number): Answers {
  const climb = climbOf(player);
  const { bonusFloor } = waiting(climb);
  const index = bonusPrices.indexOf(star);
  if (!bonusFloor || index < 0) return refusal('没有可以购买的属性');
  if (freeStars(climb) < star) return refusal('星数不足');
  const [code, value] = bonusOf(bonusFloor, index);
  climb.bonuses.set(code, value + (climb.bonuses.get(code) ?? 0));
  climb.spentStars += star;
  climb.bonusFloor = bonusFloor;
  return [new m_climb_tower_attr_toc({ star }), info(player)];
}

// ---- sweeps ----

/**
 * The type of a sweep that ends with the floor, and leaves its box to the player. Longer sweeps take the boxes along.
 */
const ofFloor = 0;

/** Whether a sweep goes on to a pass, by the type of the sweep. */
const reaches: readonly ((climb: Climb, pass: number, first: number) => boolean)[] = [
  (_, pass, first) => passAt(pass)!.floor === passAt(first)!.floor,
  ({ best }, pass) => best[pass - 1] === 3,
  () => true,
];

function sweep(player: Player, sweep_type: number): Answers {
  const climb = climbOf(player);
  const old_pass = climb.run.length;
  const box = giveBox(player);
  const gains = new Map<number, number>();
  for (let pass = old_pass + 1; pass <= climb.best.length; pass++) {
    if (!reaches[sweep_type]?.(climb, pass, old_pass + 1)) break;
    const difficulty = climb.best[pass - 1];
    clear(player, difficulty);
    const floor = finishedFloor(climb);
    const boxes = floor && sweep_type !== ofFloor ? openBoxes(climb, floor) : [];
    for (const [item, count] of [...rewardsOf(pass, difficulty), ...boxes]) {
      gains.set(item, count + (gains.get(item) ?? 0));
    }
  }
  const new_pass = climb.run.length;
  if (new_pass === old_pass) return box.length > 0 ? [...box, info(player)] : refusal('没有可以扫荡的关卡');
  const brought = withBonus(player, FOREVER_PRIVILEG_TRIAL, [...gains]);
  const rewards = stacksOf(brought.gains);
  return [
    ...box,
    ...refund(player, brought.gains),
    ...brought.news,
    new m_climb_tower_sweep_toc({ sweep_type, old_pass, new_pass, rewards }),
    info(player),
  ];
}

function startAnew(player: Player): Answers {
  const climb = climbOf(player);
  const resets = resetsOf(player);
  if (resets.count >= mostResets(player)) return refusal('重置次数不足');
  resets.count++;
  const box = giveBox(player);
  Object.assign(climb, { run: [], bonuses: new Map(), spentStars: 0, bonusFloor: 0 });
  return [...box, new m_climb_tower_reset_toc(), info(player)];
}

/**
 * The level of the role from which every player can sweep to his best pass with one tap. Before, this takes a VIP
 * level.
 */
const sweepLevel = 60;

/** A run in which two floors were just finished with all stars, for a look at the dialogs. */
const twoFloors = passes.filter(({ floor }) => floor <= 2).map(() => difficulties.length);

/** The trial tower: pass by pass, at the difficulty that the player chooses. */
export const trial = feature()
  .system(id.TRIAL, { name: '无双试炼', about: '层层闯关，越高奖励越丰。', level: 10 })
  .sparseTable(tables.cfg_sys_openlv, [
    { eventId: id.TRIAL, childId: 100, systemName: '无双试炼', openLevel: sweepLevel },
  ])
  .trial(id.TRIAL, '逐层登塔，挑战名将', ItemConst.COST_JIAN_LIAN_SHI_1, ItemConst.COST_GOLD)
  .help(
    49,
    '无双试炼',
    '逐层挑战守将，每次通关均可获得奖励。',
    '每通过一层，可用星星换取一项全队属性加成，本次挑战内有效。',
    '扫荡多层后，只能换取最后一层的属性加成。',
    '扫荡按各关历史最高星数结算，想得更多星，请亲自挑战。',
    '失败不消耗次数，可调整阵容后再战。',
  )
  .sparseTable(tables.cfg_climb_tower, passes.map(passRow))
  .table(tables.cfg_climb_tower_floor, floorRows)
  .table(tables.cfg_monster_tips, tipRows)
  .table(tables.victoryMacro, [
    { type: 1, desc: '击败全部敌人', value: '' },
    { type: 2, desc: '{0}回合内获胜', value: '10' },
  ])
  .answer(m_climb_tower_info_tos, (_, player) => info(player))
  .answer(m_climb_tower_power_tos, ({ new_pass }, player) => powers(player, new_pass))
  .answer(m_climb_tower_sweep_tos, ({ sweep_type }, player) => sweep(player, sweep_type))
  .answer(m_climb_tower_reward_tos, (_, player) => takeBox(player))
  .answer(m_climb_tower_attr_tos, ({ star }, player) => buyBonus(player, star))
  .answer(m_climb_tower_reset_tos, (_, player) => startAnew(player))
  .opensWith(ModuleCommand.OPEN_TRIAL_DIFFICULT_DIALOG, () => passRow(passes[4]))
  .opensWith(ModuleCommand.OPEN_TRIAL_SKILL_DIALOG, () => passes[4].boss.id)
  .opensWith(ModuleCommand.OPEN_TRIAL_ALERT_DIALOG, (player) => {
    const held = passes[formationEvery - 1];
    const max_progress = experienceFor(held.pass);
    const condition = new p_pre_fight_event({ event_type: 1, progress: max_progress - 2, max_progress });
    // The warning only appears for a formation that weakens the player's heroes.
    TrialDataCenter.instance.info = Object.assign(info(player), { event_list: [condition] });
    return { cfg: passRow(held), index: 1 };
  })
  .opensWith(ModuleCommand.OPEN_TRIAL_BUFF_DIALOG, (player) => {
    Object.assign(climbOf(player), { run: [...twoFloors], boxes: new Map([[2, 3]]), bonusFloor: 1 });
    TrialDataCenter.instance.info = info(player);
    return null;
  })
  .opensWith(ModuleCommand.OPEN_TRIAL_GET_REWARD_DIALOG, (player) => {
    Object.assign(climbOf(player), { run: [...twoFloors], boxes: new Map() });
    TrialDataCenter.instance.info = info(player);
    return null;
  })
  .opensWith(ModuleCommand.OPEN_TRIAL_SWEEP_DIALOG, () => {
    const gains = [1, 2, 3, 4].flatMap((pass) => rewardsOf(pass, 3));
    const swept = { sweep_type: 1, old_pass: 0, new_pass: 4, rewards: stacksOf(summed(gains)) };
    TrialDataCenter.instance.sweepInfo = new m_climb_tower_sweep_toc(swept);
    return null;
  })
  .opensWith(ModuleCommand.OPEN_TRIAL_SUCCESS_DIALOG, (player) => {
    leaveRecord(
      GameConst.MATCH_TYPE_CLIMB_TOWER,
      new Battle(climbs.own!(player, [], []), climbs.foes(player, 5, [2]), 'look'),
    );
    const rewards = stacksOf(rewardsOf(6, 2));
    return new m_climb_tower_fight_result_toc({
      is_success: true,
      new_pass: 6,
      type: 2,
      old_rank: 45,
      new_rank: 43,
      rewards,
    });
  });
