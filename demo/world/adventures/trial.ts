import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import type { Message } from '#core/net/codec';
import { p_kv, p_kv3, p_pre_fight_event } from '#core/net/sharedRecords';
import { entryOf } from '#engine/core/entryOf';
import { TrialDataCenter } from '#modules/adventures/trial/TrialDataCenter';
import {
  m_climb_tower_attr_toc,
  m_climb_tower_attr_tos,
  m_climb_tower_fight_result_toc,
  m_climb_tower_info_toc,
  m_climb_tower_info_tos,
  m_climb_tower_power_toc,
  m_climb_tower_power_tos,
  m_climb_tower_reset_toc,
  m_climb_tower_reset_tos,
  m_climb_tower_reward_toc,
  m_climb_tower_reward_tos,
  m_climb_tower_sweep_toc,
  m_climb_tower_sweep_tos,
} from '#modules/adventures/trial/trialMessages';
import { ForeverPrivilegeVo } from '#modules/shop/foreverPrivilege/ForeverPrivilegeVo';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { type Answers, feature, type Player, perDay, perPlayer, perWeek } from '../../server/World.ts';
import { Battle } from '../campaign/battle.ts';
import type { Combatant } from '../campaign/combatants.ts';
import { battalionAgainst } from '../campaign/garrisons.ts';
import { deliver, type Price, refund, reward, stacksOf, summed } from '../costs.ts';
import { endings, ranks, usualRewards } from '../endings.ts';
import { attackIncrease, hpIncrease } from '../items/attributes.ts';
import { pairsOf } from '../pairs.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { attractPedlar } from '../shop/failedShop.ts';
import { withBonus } from '../shop/foreverPrivilege.ts';
import { vipExtra } from '../shop/payment.ts';
import { type FightMode, firstSide, leaveRecord, ownSide, sideLedBy, sumOf } from '../sides.ts';
import { endOfWeek } from '../time.ts';
import {
  bonusOf,
  bonusPrices,
  boxesOf,
  difficulties,
  experienceFor,
  floorRows,
  formationEvery,
  hasFormation,
  longPast,
  passAt,
  passes,
  passesOf,
  passRow,
  rewardsOf,
  strengthAt,
  suppression,
  tacticAt,
  tipRows,
} from './trialTower.ts';

const { FOREVER_PRIVILEG_TRIAL } = ForeverPrivilegeVo;

// ---- the player's run ----

interface Climb {
  /** The difficulties at which the passes of this run were cleared, from the first pass on. */
  run: number[];
  /** The best difficulty at which each pass was ever cleared. */
  readonly best: number[];
  /** The most stars of any run. */
  bestStars: number;
  /** How many boxes of each floor were taken. They stay taken in later runs. */
  readonly boxes: Map<number, number>;
  /** The bonuses of this run. `spentStars` are the stars that they have cost. */
  bonuses: Map<number, number>;
  spentStars: number;
  /** The last floor whose bonus the player has chosen. */
  bonusFloor: number;
}

export const climbOf = perPlayer((player): Climb => {
  const best = player.isNewcomer ? [] : [3, 3, 2, 3, 2, 1, 1];
  const run = best.slice(0, 4);
  const bought = { bonuses: new Map<number, number>(), spentStars: 0, bonusFloor: player.isNewcomer ? 0 : 1 };
  return { run, best, bestStars: starsOf(best), boxes: new Map(), ...bought };
});

const resetsOf = perDay(() => ({ count: 0 }));
const mostResets = (player: Player) => 1 + vipExtra(player, PaymentDataCenter.CLIMB_TOWER_RESET_TIMES);

/** The most stars that the player had in a run this week. */
export const weekOf = perWeek((player, isFirst) => ({ stars: isFirst ? climbOf(player).bestStars : 0 }));
endings.push({ name: '无双试炼周榜', endFor: endOfWeek, lists: [usualRewards(RankKeys.RANK_KEY_CLIMB_TOWER)] });

const starsOf = (run: readonly number[]) => run.reduce((sum, difficulty) => sum + difficulty, 0);

/** The last floor that the player has finished in this run. */
function lastFloor({ run }: Climb): number {
  const floor = passAt(run.length)?.floor ?? 0;
  return passAt(run.length + 1)?.floor === floor ? floor - 1 : floor;
}

/**
 * The floor that the player has just finished, and whose box comes before the next pass; 0 in the middle of a floor.
 */
const finishedFloor = (climb: Climb) => (passAt(climb.run.length)?.floor === lastFloor(climb) ? lastFloor(climb) : 0);

/** How many boxes of a floor the player has reached: as many as its passes have stars on average. */
const boxesReached = ({ run }: Climb, floor: number) =>
  Math.floor(starsOf(run.filter((_, index) => passAt(index + 1)!.floor === floor)) / passesOf(floor));

const freeStars = ({ run, spentStars }: Climb) => starsOf(run) - spentStars;

/** What the player has to look at before he climbs on: a box, and then the bonuses. */
function waiting(climb: Climb) {
  const floor = finishedFloor(climb);
  const reached = boxesReached(climb, floor);
  const hasBox = floor > 0 && reached > (climb.boxes.get(floor) ?? 0);
  const last = lastFloor(climb);
  return { floor, box: hasBox ? reached : 0, bonusFloor: last > climb.bonusFloor && !hasBox ? last : 0 };
}

/** The player's place this week. */
const rankOf = (player: Player) => ranks.placeOf(RankKeys.RANK_KEY_CLIMB_TOWER, player);

function info(player: Player): m_climb_tower_info_toc {
  const climb = climbOf(player);
  const { run, best, bestStars, boxes, bonuses } = climb;
  const { box, bonusFloor } = waiting(climb);
  const stars = starsOf(run);
  const next = run.length + 1;
  const max_progress = experienceFor(next);
  const { level } = roleOf(player).attr;
  const progress = Math.min(level, max_progress);
  const condition = new p_pre_fight_event({ event_type: 1, progress, max_progress });
  return new m_climb_tower_info_toc({
    cur_pass: run.length,
    cur_star: stars,
    remain_star: freeStars(climb),
    week_star: weekOf(player).stars,
    history_week_star: bestStars,
    reset_times: resetsOf(player).count,
    max_reset_times: mostResets(player),
    history_max_pass: best.length,
    floor_reward_id: box,
    floor_reward_list: pairsOf(boxes),
    attr_list: pairsOf(bonuses),
    floor_attr: bonusFloor ? bonusPrices.map((price, index) => offer(price, bonusOf(bonusFloor, index))) : [],
    pass_status: run.map((val, index) => new p_kv({ key: index + 1, val })),
    event_list: hasFormation(next) && level < max_progress + longPast ? [condition] : [],
  });
}

const offer = (key: number, [val, three]: readonly [code: number, value: number]) => new p_kv3({ key, val, three });

function clear(player: Player, difficulty: number): void {
  const climb = climbOf(player);
  const week = weekOf(player);
  const pass = climb.run.push(difficulty);
  climb.best[pass - 1] = Math.max(difficulty, climb.best[pass - 1] ?? 0);
  const stars = starsOf(climb.run);
  climb.bestStars = Math.max(climb.bestStars, stars);
  week.stars = Math.max(week.stars, stars);
}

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

// ---- fights ----

const difficultyOf = ([type = 1]: readonly number[]) => difficulties[type - 1];
const isWon = (battle: Battle, choices: readonly number[]) =>
  battle.isWon && battle.rounds.length <= difficultyOf(choices).rounds;

/**
 * The heroes by which the enemies of a pass are measured: those with whom the player first came to it or to an earlier
 * pass, whichever were stronger. So no later pass is easier.
 */
function comersTo(player: Player, target: number): readonly Combatant[] {
  const own = ownSide(player, GameConst.MATCH_TYPE_CLIMB_TOWER);
  return passes.slice(0, target).reduce<readonly Combatant[]>((before, { pass }) => {
    const stronger = sumOf(before, 'power') > sumOf(own, 'power') ? before : own;
    return firstSide(player, GameConst.MATCH_TYPE_CLIMB_TOWER, pass, stronger);
  }, []);
}

const tries = 9;
const hardest = [difficulties.length];

function holdersOf(target: number, comers: readonly Combatant[], strength: number): Combatant[] {
  const { boss } = passAt(target)!;
  const tactic = tacticAt(target);
  return tactic ? battalionAgainst(comers, tactic, boss.name, strength) : sideLedBy(boss, comers, target, strength);
}

/**
 * The strength at which the enemies of a pass win half of their fights against a side. Some line-ups are worth more
 * than their numbers.
 */
function findMatch(own: Combatant[], target: number): number {
  const winsAgainst = (strength: number) => {
    const foes = holdersOf(target, own, strength);
    const fights = Array.from({ length: tries }, (_, luck) => new Battle(own, foes, `match ${luck}`));
    return fights.filter((battle) => isWon(battle, hardest)).length > tries / 2;
  };
  let weaker = 0.5;
  let stronger = 2;
  while (stronger - weaker > 0.02) {
    const strength = (weaker + stronger) / 2;
    if (winsAgainst(strength)) weaker = strength;
    else stronger = strength;
  }
  return weaker;
}

const matches = perPlayer(() => new Map<number, number>());

function matchAt(player: Player, target: number): number {
  const known = matches(player);
  const match = entryOf(known, target, () => findMatch([...comersTo(player, target)], target));
  // Enemies with a tactic beat the usual line-up, but don't become stronger against one that suits them.
  return tacticAt(target) ? Math.min(1, 1.2 * match) : match;
}

/** The fights of the tower. */
export const climbs: FightMode = {
  begin(player, target, [type = 1]) {
    if (!difficulties[type - 1]) return refusal('请选择难度');
    const isNext = target === climbOf(player).run.length + 1 && passAt(target);
    return isNext ? [] : refusal('请先通过前方关卡！');
  },
  own(player) {
    const { bonuses, run } = climbOf(player);
    const next = run.length + 1;
    const isHeld = hasFormation(next) && roleOf(player).attr.level < experienceFor(next);
    const raised = (value: number, code: number, less = 0) =>
      Math.round(value * (1 + ((bonuses.get(code) ?? 0) - less) / 10_000));
    return ownSide(player, GameConst.MATCH_TYPE_CLIMB_TOWER).map((one) => ({
      ...one,
      attack: raised(one.attack, attackIncrease, isHeld ? suppression : 0),
      hp: raised(one.hp, hpIncrease),
    }));
  },
  foes(player, target, choices) {
    const strength = strengthAt(target, difficultyOf(choices)) * matchAt(player, target);
    return holdersOf(target, comersTo(player, target), strength);
  },
  nameOf: (target) => `第${target}关`,
  end(player, target, battle, choices, isWatched) {
    const [type = 1] = choices;
    const old_rank = rankOf(player);
    const is_success = isWon(battle, choices);
    const { gains, news } = withBonus(player, FOREVER_PRIVILEG_TRIAL, is_success ? rewardsOf(target, type) : []);
    if (is_success) clear(player, type);
    const result = {
      is_success,
      is_fight_pass: !isWatched,
      new_pass: target,
      type,
      old_rank,
      new_rank: rankOf(player),
    };
    return [
      ...refund(player, gains),
      ...news,
      info(player),
      new m_climb_tower_fight_result_toc({ ...result, rewards: stacksOf(gains) }),
      ...(is_success && hasMoreToShow(climbOf(player)) ? [] : attractPedlar(player, is_success)),
    ];
  },
};

/**
 * Whether something has to be shown before the next pass: the box and the bonuses of a finished floor, or a hint about
 * the next enemy.
 */
const hasMoreToShow = (climb: Climb) => finishedFloor(climb) > 0 || tacticAt(climb.run.length + 1) !== undefined;

function powers(player: Player, new_pass: number): m_climb_tower_power_toc {
  const power = sumOf(comersTo(player, new_pass), 'power');
  return new m_climb_tower_power_toc({
    new_pass,
    pass_power: difficulties.map((difficulty) => Math.round(power * strengthAt(new_pass, difficulty))),
  });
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
    const rewards = stacksOf(rewardsOf(5, 2));
    return new m_climb_tower_fight_result_toc({
      is_success: true,
      new_pass: 5,
      type: 2,
      old_rank: 45,
      new_rank: 43,
      rewards,
    });
  });
