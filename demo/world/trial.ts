/*
 * Runs a tower whose passes are climbed in order, by fighting or by sweeping passes that were
 * cleared before. `climbOf` holds the player's state; fights, sweeps and resets change it and then
 * send a new `info`. In a fight, `begin` admits only the next pass, `foes` sets up the enemy, and
 * `end` judges the battle, records a victory through `clear` and pays. The tables are built from
 * the same passes and rewards, so what they list agrees with what is paid.
 */
import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_item, p_kv, p_pre_fight_event } from '#core/net/sharedRecords';
import {
  m_climb_tower_fight_result_toc,
  m_climb_tower_info_toc,
  m_climb_tower_info_tos,
  m_climb_tower_power_toc,
  m_climb_tower_power_tos,
  m_climb_tower_reset_toc,
  m_climb_tower_reset_tos,
  m_climb_tower_sweep_toc,
  m_climb_tower_sweep_tos,
} from '#modules/trial/trialMessages';
import { people } from '../content/people.ts';
import { type Answers, feature, type Player, perPlayer } from '../server/World.ts';
import { attack } from './attributes.ts';
import type { Battle } from './battle.ts';
import { cellOf, type Price, refund } from './costs.ts';
import { refusal } from './refusal.ts';
import { roleOf } from './role.ts';
import { numbered, rowsOf } from './rows.ts';
import { type FightMode, otherSide, ownSide } from './sides.ts';

// ---- the tower ----

const floors = 45;
/** Each fifth floor belongs to a single boss. */
const passesOf = (floor: number) => (floor % 5 === 0 ? 1 : 3);

/**
 * Floors 1 to 4 hold passes 1 to 12, floor 5 only pass 13, and all 45 floors make 117 passes.
 * Passes count from 1 and array indexes from 0, hence the shift here and in `passAt`.
 */
const passes = Array.from({ length: floors }, (_, index) => index + 1)
  .flatMap((floor) => Array.from({ length: passesOf(floor) }, () => floor))
  .map((floor, index) => ({ pass: index + 1, floor, boss: people[(index * 7 + 3) % people.length]! }));
const passAt = (pass: number) => passes[pass - 1];

/** The harder, the more stars, the stronger the enemy, and the less time to win. */
const difficulties = [
  { prefix: 'simple', strength: 0.55, rounds: 15, condition: '1' },
  { prefix: 'normal', strength: 0.7, rounds: 10, condition: '2|10' },
  { prefix: 'hard', strength: 0.85, rounds: 7, condition: '2|7' },
] as const;

/**
 * Difficulty runs from 1 to 3. Pass 20 at 3 gives 3 + 1 = 4 of the first item and (1000 + 2000) *
 * 3 = 9000 silver.
 */
const rewardsOf = (pass: number, difficulty: number): Price[] => [
  [ItemConst.COST_JIAN_LIAN_SHI_1, difficulty + Math.floor(pass / 20)],
  [ItemConst.COST_SILVER, (1000 + 100 * pass) * difficulty],
];

/** The formation of some bosses weakens whoever isn't experienced enough. */
const formationEvery = 6;
/**
 * Pass 6 asks for level 70, pass 12 for 100, and from pass 16 on the cap of 120 holds.
 */
const experienceFor = (pass: number) => Math.min(120, 40 + 5 * pass);

// ---- the player's run ----

interface Climb {
  /** The difficulty of each pass that was cleared in this run, from the first one on. */
  run: number[];
  /** The best difficulty of each pass that was ever cleared. */
  readonly best: number[];
  /**
   * Never falls, not even on a reset: a run raises it only by beating it.
   */
  weekStars: number;
  resets: number;
}

const mostResets = 2;

/**
 * A returning player has cleared 7 passes but stands at 4 in his run, so 5 to 7 are left to sweep.
 * `slice` copies, so that pushing to `run` leaves `best` alone. His 15 stars give rank 60 - 15 =
 * 45.
 */
export const climbOf = perPlayer((player): Climb => {
  const best = player.isNewcomer ? [] : [3, 3, 2, 3, 2, 1, 1];
  return { run: best.slice(0, 4), best, weekStars: starsOf(best), resets: 0 };
});

const starsOf = (run: readonly number[]) => run.reduce((sum, difficulty) => sum + difficulty, 0);
/** The more stars, the better. */
const rankOf = ({ weekStars }: Climb) => Math.max(1, 60 - weekStars);

function info(player: Player): m_climb_tower_info_toc {
  const { run, best, weekStars, resets } = climbOf(player);
  const stars = starsOf(run);
  // The condition concerns the pass ahead: with 5 passes cleared, pass 6 is next and its condition
  // is sent.
  const next = run.length + 1;
  const max_progress = experienceFor(next);
  const condition = new p_pre_fight_event({ event_type: 1, progress: roleOf(player).attr.level, max_progress });
  return new m_climb_tower_info_toc({
    cur_pass: run.length,
    cur_star: stars,
    remain_star: stars,
    week_star: weekStars,
    history_week_star: weekStars,
    reset_times: resets,
    max_reset_times: mostResets,
    history_max_pass: best.length,
    pass_status: run.map((val, index) => new p_kv({ key: index + 1, val })),
    event_list: next % formationEvery === 0 ? [condition] : [],
  });
}

function clear(climb: Climb, difficulty: number): void {
  // `push` returns the new length, which is the number of the pass just cleared, so passes must be
  // cleared strictly in order. After 4 passes, difficulty 1 clears pass 5: `run` notes 1, while a
  // `best` of 2 stays.
  const pass = climb.run.push(difficulty);
  climb.best[pass - 1] = Math.max(difficulty, climb.best[pass - 1] ?? 0);
  climb.weekStars = Math.max(climb.weekStars, starsOf(climb.run));
}

const asItems = (prices: readonly Price[]) => prices.map(([type_id, num]) => new p_item({ type_id, num }));

// ---- fights ----

const difficultyOf = ([type = 1]: readonly number[]) => difficulties[type - 1] ?? difficulties[0];
/**
 * Winning too late counts as a defeat: at difficulty 3, a battle of 7 rounds is won and one of 8
 * isn't.
 */
const isWon = (battle: Battle, choices: readonly number[]) =>
  battle.isWon && battle.rounds.length <= difficultyOf(choices).rounds;

/** The tower's part of fights. */
export const climbs: FightMode = {
  begin(player, target) {
    // Without `passAt`, the number after the last pass would count as the next one.
    const isNext = target === climbOf(player).run.length + 1 && passAt(target);
    return isNext ? [] : refusal('请先通过前方关卡！');
  },
  foes(player, target, choices) {
    const [first, ...others] = otherSide(ownSide(player, []), target, difficultyOf(choices).strength);
    return [{ ...first!, person: passAt(target)!.boss }, ...others];
  },
  nameOf: (target) => `第${target}关`,
  end(player, target, battle, choices, isWatched) {
    const climb = climbOf(player);
    const [type = 1] = choices;
    // Has to be read before `clear`, which may raise the week's stars and so change the rank.
    // After a defeat both ranks are equal.
    const old_rank = rankOf(climb);
    const is_success = isWon(battle, choices);
    const gains = is_success ? rewardsOf(target, type) : [];
    if (is_success) clear(climb, type);
    const result = { is_success, is_fight_pass: !isWatched, new_pass: target, type, old_rank, new_rank: rankOf(climb) };
    return [
      ...refund(player, gains),
      info(player),
      new m_climb_tower_fight_result_toc({ ...result, rewards: asItems(gains) }),
    ];
  },
};

function powers(player: Player, new_pass: number): m_climb_tower_power_toc {
  const { power } = roleOf(player).attr;
  return new m_climb_tower_power_toc({
    new_pass,
    pass_power: difficulties.map(({ strength }) => Math.round(power * strength)),
  });
}

// ---- sweeps ----

/** Whether a sweep goes on to a pass, by its type. */
const reaches: readonly ((climb: Climb, pass: number, first: number) => boolean)[] = [
  (_, pass, first) => passAt(pass)!.floor === passAt(first)!.floor,
  ({ best }, pass) => best[pass - 1] === 3,
  () => true,
];

/**
 * Clears passes beyond the current run at their best difficulty, and sums the gains by item. With
 * 4 of 7 passes done and bests of 2, 1 and 1 ahead, type 0 takes 5 and 6, the rest of floor 2;
 * type 2 takes 5 to 7; type 1 stops at once and is refused, as is an unknown type.
 */
function sweep(player: Player, sweep_type: number): Answers {
  const climb = climbOf(player);
  const old_pass = climb.run.length;
  const gains = new Map<number, number>();
  for (let pass = old_pass + 1; pass <= climb.best.length; pass++) {
    if (!reaches[sweep_type]?.(climb, pass, old_pass + 1)) break;
    const difficulty = climb.best[pass - 1]!;
    clear(climb, difficulty);
    for (const [item, count] of rewardsOf(pass, difficulty)) gains.set(item, count + (gains.get(item) ?? 0));
  }
  const new_pass = climb.run.length;
  if (new_pass === old_pass) return refusal('没有可以扫荡的关卡');
  const rewards = asItems([...gains]);
  return [
    ...refund(player, [...gains]),
    new m_climb_tower_sweep_toc({ sweep_type, old_pass, new_pass, rewards }),
    info(player),
  ];
}

function startAnew(player: Player): Answers {
  const climb = climbOf(player);
  if (climb.resets >= mostResets) return refusal('重置次数不足');
  climb.resets++;
  // Only the run is emptied: `best` and `weekStars` stay, so cleared passes can be swept again
  // from the first.
  climb.run = [];
  return [new m_climb_tower_reset_toc(), info(player)];
}

// ---- tables ----

const luckyBag = 40020001;

/**
 * Spreading `false` adds nothing, so only every sixth pass gets the formation's fields: pass 6 has
 * 20 * 6 = 120 and level 70.
 */
const passRow = ({ pass, floor, boss }: (typeof passes)[number]) => ({
  pass,
  floor,
  monster_id: boss.id,
  hero_tip: pass === 1 ? 1 : 0,
  scenename: floor % 2 ? 'scene1' : 'scene2',
  ...Object.fromEntries(difficulties.map(({ prefix, condition }) => [`${prefix}_victory_condition`, condition])),
  ...(pass % formationEvery === 0 && {
    debuff_attr_1: `${attack}|${20 * pass}`,
    event_name_1: `主公等级达到${experienceFor(pass)}级`,
    sys_id_1: `${PanelEventConstants.FIGHT_ROUND}|0`,
  }),
  ...Object.assign(
    {},
    ...difficulties.map(({ prefix }, index) => numbered(`${prefix}_rewards_`, rewardsOf(pass, index + 1).map(cellOf))),
  ),
});

/**
 * Backgrounds repeat every 6 floors: floor 1 has number 2, floor 5 has 6, and floor 6 has 1.
 */
const floorRow = (floor: number) => ({
  floor,
  sceneBg: `floor_${(floor % 6) + 1}`,
  simple_star: 1,
  normal_star: 2,
  hard_star: 3,
  simple_rewards_1: cellOf([ItemConst.COST_GOLD, 10 * floor]),
  normal_rewards_1: cellOf([luckyBag, 1]),
  hard_rewards_1: cellOf([luckyBag, 2]),
});

/** The trial tower: pass by pass, at the difficulty that the player chooses. */
export const trial = feature()
  .table(tables.cfg_climb_tower, rowsOf(tables.cfg_climb_tower, passes.map(passRow)))
  .table(
    tables.cfg_climb_tower_floor,
    Array.from({ length: floors }, (_, index) => floorRow(index + 1)),
  )
  .table(tables.cfg_monster_tips, [{ id: 1, desc: '击败守关名将，即可登上更高一层！', sysName: '' }])
  .table(tables.victoryMacro, [
    { type: 1, desc: '击败全部敌人', value: '' },
    { type: 2, desc: '{0}回合内获胜', value: '10' },
  ])
  .answer(m_climb_tower_info_tos, (_, player) => info(player))
  .answer(m_climb_tower_power_tos, ({ new_pass }, player) => powers(player, new_pass))
  .answer(m_climb_tower_sweep_tos, ({ sweep_type }, player) => sweep(player, sweep_type))
  .answer(m_climb_tower_reset_tos, (_, player) => startAnew(player))
  .opensWith(ModuleCommand.OPEN_TRIAL_DIFFICULT_DIALOG, () => passRow(passes[4]!))
  .opensWith(ModuleCommand.OPEN_TRIAL_ALERT_DIALOG, () => ({ cfg: passRow(passes[5]!), index: 1 }))
  .opensWith(ModuleCommand.OPEN_TRIAL_SUCCESS_DIALOG, () => {
    // Pass 5 at difficulty 2, matching `new_pass` and `type` below: 2 of the first item and 3000
    // silver.
    const rewards = asItems(rewardsOf(5, 2));
    return new m_climb_tower_fight_result_toc({
      is_success: true,
      new_pass: 5,
      type: 2,
      old_rank: 45,
      new_rank: 43,
      rewards,
    });
  });
