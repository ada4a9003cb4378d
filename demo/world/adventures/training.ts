import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_item, p_kv } from '#core/net/sharedRecords';
import { groupSize, TrainingDataCenter } from '#modules/adventures/training/TrainingDataCenter';
import {
  m_training_info_toc,
  m_training_info_tos,
  m_training_operate_toc,
  m_training_operate_tos,
} from '#modules/adventures/training/trainingMessages';
import { m_training_fight_toc } from '#modules/campaign/fight/fightMessages';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { people } from '../../content/people.ts';
import { type Answers, feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { Battle } from '../campaign/battle.ts';
import type { Combatant } from '../campaign/combatants.ts';
import { amountCells, cellOf, type Price, pay, refund, reward, rewardCells, shortage, stacksOf } from '../costs.ts';
import { nationOf } from '../fighters.ts';
import { teamsOf } from '../heroes/lineUp.ts';
import { pairsOf } from '../pairs.ts';
import { refusal } from '../refusal.ts';
import { numbered } from '../rows.ts';
import { type FightMode, firstSide, otherSide, ownSide } from '../sides.ts';
import { hasPlayedToday, stageOf } from '../stages.ts';

const { COST_GOLD, COST_SILVER, COST_HERO_EXP, ITEM_HERO_STAGE_BIG, ITEM_HERO_STAGE_SMALL, EQUIP_WAKEFUL } = ItemConst;
const { MATCH_TYPE_TRAINING: matchType } = GameConst;

// ---- nations and passes ----

const nations = [1, 2, 3, 4];
export const passesPerNation = 20;
const stages = passesPerNation / groupSize;
const soldiersOf = nations.map((nation) => people.filter((person) => nationOf(person) === nation).slice(0, 7));

const passes = nations.flatMap((nation) =>
  Array.from({ length: passesPerNation }, (_, index) => ({
    nation,
    pass: index + 1,
    stage: Math.floor(index / groupSize),
  })),
);

/** The level of the enemies. Each group of passes has the same people, but better trained. */
const levelIn = (stage: number) => 20 + 20 * stage;
const monsterId = (nation: number, stage: number, index: number) => 1_080_000 + nation * 100 + stage * 10 + index;
const monsters = nations.flatMap((nation) =>
  Array.from({ length: stages }, (_, stage) =>
    soldiersOf[nation - 1].map(({ id: hero_id, name }, index) => ({
      type_id: monsterId(nation, stage, index),
      hero_id,
      skin: String(hero_id),
      level: levelIn(stage),
      scale: 0,
      name,
    })),
  ).flat(),
);

const groupAt = (idAt: (place: number) => number) => ({
  monster_id_1: idAt(1),
  monster_id_2: idAt(2),
  monster_id_3: idAt(3),
  monster_id_4: idAt(4),
  monster_id_5: idAt(5),
  monster_id_6: idAt(6),
});

/** Which of a nation's soldiers stands on a place, in the first or second half of a pass. */
const soldierAt = (pass: number, half: number, place: number) => (place + pass + half) % 7;

const groupId = (nation: number, pass: number, half: number) => nation * 1000 + pass * 10 + half;
const groups = passes.flatMap(({ nation, pass, stage }) =>
  [1, 2].map((half) => ({
    id: groupId(nation, pass, half),
    ...groupAt((place) => monsterId(nation, stage, soldierAt(pass, half, place))),
  })),
);

const gainsOf = (pass: number): Price[] => [
  [COST_HERO_EXP, 100 * (5 + pass)],
  [COST_SILVER, 10_000 + 2000 * pass],
  [ITEM_HERO_STAGE_SMALL, 5 + pass],
];
/** What every fifth pass brings besides. */
const extraOf = (pass: number): Price[] =>
  pass % groupSize === 0
    ? [
        [COST_GOLD, 10 * pass],
        [ITEM_HERO_STAGE_BIG, pass],
      ]
    : [];

// ---- generals ----

const generals = (
  [
    ['关羽', 5, '青龙偃月刀下，可敢一战？', [EQUIP_WAKEFUL, 5]],
    ['黄月英', 3, '机关之术，愿倾囊相授。', [ITEM_HERO_STAGE_SMALL, 30]],
    ['张辽', 4, '兵贵神速，随我操练！', [ITEM_HERO_STAGE_BIG, 8]],
    ['华佗', 4, '强身健体，方能久战。', [COST_HERO_EXP, 4000]],
    ['曹操', 5, '治世之能臣，乱世之奸雄。', [COST_GOLD, 60]],
    ['小乔', 3, '将军辛苦，歇息片刻吧。', [COST_SILVER, 80_000]],
  ] as const
).map(([name, color, bubble, gain], index) => ({
  id: index + 1,
  name,
  color,
  bubble,
  gain: gain as Price,
  hero: people.find((person) => person.name === name) ?? people[index],
}));

const trainingsPerDay = 3;
const redrawsPerDay = 10;
const redrawPrice = 20;

// ---- the player's day ----

const trainsFrom = 45;

export const trainingOf = perPlayer((player) => {
  const isNew = stageOf(player).level < trainsFrom;
  return {
    cleared: new Map(nations.map((nation) => [nation, isNew ? 0 : [8, 4, 13, 6][nation - 1]])),
    general: 1,
    trained: isNew ? 0 : 7,
  };
});

const dayOf = perDay((player, isFirst) => {
  const isDone = isFirst && hasPlayedToday(player);
  return { trainings: isDone ? 0 : trainingsPerDay, redraws: redrawsPerDay, passed: Number(isDone) };
});

/** The day on which the running fight has begun, and for which it counts. */
const running = perPlayer((player) => ({ day: dayOf(player) }));

/** The price of drawing the rewards anew. The first time is free. */
const priceOf = (redraws: number) =>
  new p_item({ type_id: COST_GOLD, num: redraws === redrawsPerDay ? 0 : redrawPrice });

function stateOf(player: Player) {
  const { general, trained } = trainingOf(player);
  const { trainings, redraws } = dayOf(player);
  return {
    cur_id: general,
    remain_fetch_times: trainings,
    remain_refresh_times: redraws,
    lottery_times: trained,
    cost: priceOf(redraws),
  };
}

const info = (player: Player) => {
  const { cleared } = trainingOf(player);
  const list = pairsOf(cleared);
  return new m_training_info_toc({ ...stateOf(player), today_pass: dayOf(player).passed, list });
};

function operate(player: Player, op_type: number): Answers {
  const training = trainingOf(player);
  const day = dayOf(player);
  const next = () => {
    training.general = (training.general % generals.length) + 1;
    return new m_training_operate_toc({ ...stateOf(player), op_type });
  };
  if (op_type === 0) {
    if (day.trainings <= 0) return refusal('历练次数不足');
    day.trainings--;
    training.trained++;
    const { gain } = generals[training.general - 1];
    return [...reward(player, [gain]), next()];
  }
  if (day.redraws <= 0) return refusal('刷新次数不足');
  const { type_id, num } = priceOf(day.redraws);
  const cost: Price[] = num > 0 ? [[type_id, num]] : [];
  const paid = pay(player, cost);
  if (!paid) return shortage(player, cost);
  day.redraws--;
  return [...paid, next()];
}

// ---- fights ----

/** How strong the enemies of a pass are, as a share of the player's side. */
const strengthOf = (pass: number) => 0.5 + 0.025 * pass;

const teamAt = (player: Player, teamIds: readonly number[], half: number): Combatant[] =>
  ownSide(player, matchType, teamsOf(player).get(teamIds[half] ?? 0));

/** The fights of this mode. Each pass is fought twice, by another team each time. */
export const trainingFights: FightMode = {
  begin(player, nation) {
    running(player).day = dayOf(player);
    return trainingOf(player).cleared.get(nation)! < passesPerNation ? [] : refusal('已通关全部关卡');
  },
  own: (player, teamIds) => teamAt(player, teamIds, 0),
  foes: (player, nation, teamIds) => foesOf(player, nation, teamAt(player, teamIds, 0), 1),
  more(player, nation, teamIds) {
    const own = teamAt(player, teamIds, 1);
    return [new Battle(own, foesOf(player, nation, own, 2), `training ${nation}`)];
  },
  nameOf: (nation) => `${['', '魏', '蜀', '吴', '群'][nation]}国精兵`,
  end(player, nation, { isWon: is_success }) {
    const training = trainingOf(player);
    const pass = training.cleared.get(nation)! + 1;
    const [gains, extra] = is_success ? [gainsOf(pass), extraOf(pass)] : [[], []];
    if (is_success) {
      training.cleared.set(nation, pass);
      running(player).day.passed = pass;
    }
    return [
      ...refund(player, [...gains, ...extra]),
      new m_training_fight_toc({
        is_success,
        today_pass: dayOf(player).passed,
        rewards: stacksOf(gains),
        ext_rewards: stacksOf(extra),
        info: new p_kv({ key: nation, val: training.cleared.get(nation)! }),
      }),
    ];
  },
};

/** The enemies of a half of a pass. They are the ones that the player has seen when he arranged his teams. */
function foesOf(player: Player, nation: number, own: readonly Combatant[], half: number): Combatant[] {
  const pass = trainingOf(player).cleared.get(nation)! + 1;
  const level = levelIn(Math.floor((pass - 1) / groupSize));
  const first = firstSide(player, matchType, groupId(nation, pass, half), own);
  return otherSide(first, pass + half, strengthOf(pass)).map((one) => {
    const person = soldiersOf[nation - 1][soldierAt(pass, half, one.place! + 1)];
    return { ...one, person, level };
  });
}

/** Training against the armies of four nations. */
export const training = feature()
  .system(id.TRAINING, { name: '天下试炼', about: '四国武将，各显其能。', level: trainsFrom, pass: 96 })
  .trial(id.TRAINING, '四国精兵，分别操练', COST_HERO_EXP, COST_GOLD)
  .help(
    90,
    '天下试炼',
    '每日开启一个阵营的试炼，四日一轮回。',
    '每关分首战与次战，需要派出两支队伍分别迎战。',
    '每通过五关，可获得额外奖励。',
  )
  .table(tables.cfg_monster, monsters)
  .table(tables.cfg_monster_group, groups)
  .table(tables.cfg_lineup_num, [{ match_type: matchType, num: 2, maxnum: 6 }])
  .table(tables.cfg_pvp_map, [
    { mapId: TrainingDataCenter.MAP_ID, match_type: matchType, scenename: 'camp', name: '天下试炼' },
  ])
  .table(
    tables.cfg_training,
    passes.map(({ nation, pass, stage }) => ({
      type: nation,
      pass,
      icon: monsterId(nation, stage, pass % 7),
      first_group_id: groupId(nation, pass, 1),
      second_group_id: groupId(nation, pass, 2),
      ...rewardCells(gainsOf(pass)),
      ...amountCells('ext_reward_', extraOf(pass)),
    })),
  )
  .table(
    tables.cfg_training_type,
    // Without numbers, as each pass brings more than the one before.
    nations.map((type) => ({
      type,
      open_day: type,
      ...numbered(
        'rewards_',
        gainsOf(1).map(([reward]) => cellOf([reward, 1])),
      ),
    })),
  )
  .table(
    tables.cfg_training_day,
    nations.map((day) => ({ day, type: day })),
  )
  .table(
    tables.cfg_training_random,
    generals.map(({ hero, gain, ...general }) => ({ ...general, icon: String(hero.id), reward_1: cellOf(gain) })),
  )
  .answer(m_training_info_tos, (_, player) => info(player))
  .answer(m_training_operate_tos, ({ op_type }, player) => operate(player, op_type))
  .opensWith(ModuleCommand.OPEN_TRAINING_TEAM_DIALOG, () => matchType)
  .opensWith(ModuleCommand.OPEN_TRAINING_REWARD_TIPS_DIALOG, () => [[GoodsVO.GetVoByTypeId(COST_GOLD, 100)]])
  .opensWith(ModuleCommand.OPEN_TRAINING_REWARD_DIALOG, () => {
    return new m_training_fight_toc({ is_success: true, ext_rewards: stacksOf(extraOf(10)) });
  });
