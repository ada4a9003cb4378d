import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_monster } from '#core/net/sharedRecords';
import { ChaosDataCenter } from '#modules/adventures/chaos/ChaosDataCenter';
import {
  m_chaos_copy_info_toc,
  m_chaos_copy_info_tos,
  m_chaos_copy_monster_toc,
  m_chaos_copy_monster_tos,
  m_chaos_copy_reward_toc,
} from '#modules/adventures/chaos/chaosMessages';
import { m_fight_simp_result_toc } from '#modules/campaign/fight/fightMessages';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { people } from '../../content/people.ts';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, refund, rewardCells, stacksOf } from '../costs.ts';
import { careerOf, nationOf } from '../fighters.ts';
import { refusal } from '../refusal.ts';
import { type FightMode, firstSide, otherSide, ownSide } from '../sides.ts';
import { stageOf } from '../stages.ts';
import { endOfWeek, now, thisWeek } from '../time.ts';

const { COST_GOLD, COST_SILVER, COST_HERO_EXP, ITEM_HERO_STAGE_BIG, EQUIP_WAKEFUL } = ItemConst;
const { MATCH_TYPE_CHAOS_FB: matchType } = GameConst;

// ---- levels, chapters, passes ----

const levels = 10;
/** How many passes each chapter of a level has. */
const passCounts = [5, 6, 7];
const chapterUnit = 1000;

const chapters = numbersFrom(1, levels).flatMap((level) =>
  passCounts.map((passes, index) => ({ level, chapter: index + 1, passes })),
);
const passes = chapters.flatMap(({ level, chapter, passes: count }) =>
  numbersFrom(1, count).map((pass) => ({ level, chapter, pass })),
);
type Pass = (typeof passes)[number];

/** The people of the armies, by chapter. Higher levels have the same people, but better trained. */
const armies = [4, 2, 1].map((nation) => people.filter((person) => nationOf(person) === nation).slice(0, 9));
const levelIn = ({ level, chapter }: { level: number; chapter: number }) => 40 + 8 * level + 2 * chapter;
const monsterId = (level: number, chapter: number, index: number) => 3_010_000 + 100 * level + 10 * chapter + index;
const monsters = chapters.flatMap(({ level, chapter }) =>
  armies[chapter - 1].map(({ id: hero_id, name }, index) => ({
    type_id: monsterId(level, chapter, index),
    hero_id,
    skin: String(hero_id),
    level: levelIn({ level, chapter }),
    scale: 0,
    name,
  })),
);
/** Who holds a pass, by their places: as in the player's line-ups, the careers for the front come first. */
const armyOf = ({ chapter, pass }: Pass) => {
  const army = armies[chapter - 1];
  const men = Array.from({ length: 6 }, (_, turn) => (pass + turn) % army.length);
  return men.sort((one, other) => careerOf(army[one]) - careerOf(army[other]));
};

/** How many heroes may fight for a pass: the later it comes, the fewer. */
const fightersFor = ({ pass }: Pass) => Math.max(4, 6 - Math.floor(pass / 3));

const gainsOf = ({ level, chapter, pass }: Pass): Price[] => [
  [COST_HERO_EXP, 100 * (2 * level + pass)],
  [COST_SILVER, 5000 * level + 1000 * pass],
  [ITEM_HERO_STAGE_BIG, chapter],
];
const chapterGift = (level: number, chapter: number): Price[] => [
  [COST_GOLD, 20 * level + 10 * chapter],
  [ITEM_HERO_STAGE_BIG, 5 * chapter],
  [EQUIP_WAKEFUL, chapter],
];
const levelGift = (level: number): Price[] => [
  [COST_GOLD, 100 * level],
  [EQUIP_WAKEFUL, 5 + level],
  [COST_HERO_EXP, 2000 * level],
  [COST_SILVER, 100_000 * level],
];

// ---- rules, which change with each period ----

const ofNation = 1;
const ofSex = 3;
const rules = [
  { type: ofNation, param: 2, desc: '蜀国武将需上阵1至4名', min_num: 1, max_num: 4 },
  { type: ofNation, param: 1, desc: '魏国武将需上阵1至3名', min_num: 1, max_num: 3 },
  { type: ofSex, param: 2, desc: '女性武将最多上阵2名', min_num: 0, max_num: 2 },
  { type: ofSex, param: 1, desc: '男性武将需上阵3至6名', min_num: 3, max_num: 6 },
];
/** What heroes on some places gain, in percent. */
const buffs = [
  { places: [1, 4], attack: 20, hp: 0, desc: '一、四号位武将攻击提升20%' },
  { places: [2, 5], attack: 0, hp: 20, desc: '二、五号位武将生命提升20%' },
  { places: [3, 6], attack: 10, hp: 10, desc: '三、六号位武将攻击与生命提升10%' },
];
const buffAt = (period: number) => period % buffs.length;
const withIds = <Row>(rows: readonly Row[]) => rows.map((row, index) => ({ id: index + 1, ...row }));

// ---- how far the player is ----

interface Copy {
  period: number;
  level: number;
  /** How many passes of the level are cleared. */
  cleared: number;
  readonly rewardedLevels: Set<number>;
  rewardedChapters: Set<number>;
  /** When a fight that has begun is over at the latest, in server seconds. */
  fightsUntil: number;
}

/** How many seconds a fight may last. */
const longestFight = 600;

/** The level of the role that opens this mode. */
const opensAt = 60;

const copies = perPlayer((player): Copy => {
  const start =
    stageOf(player).level < opensAt
      ? { level: 1, cleared: 0, rewardedLevels: new Set<number>() }
      : { level: 3, cleared: 3, rewardedLevels: new Set([1, 2]) };
  return { ...start, period: thisWeek(), rewardedChapters: new Set(), fightsUntil: 0 };
});

/**
 * How far the player has come this week. If he has cleared the last level, the new week brings the next one. A fight
 * that was begun before still counts for the old week.
 */
function copyOf(player: Player): Copy {
  const copy = copies(player);
  const period = thisWeek();
  if (copy.period !== period && now() >= copy.fightsUntil) {
    const isCleared = copy.cleared === passesOf(copy).length;
    const level = Math.min(levels, copy.level + Number(isCleared));
    Object.assign(copy, { period, level, cleared: 0, rewardedChapters: new Set() });
  }
  return copy;
}

const passesOf = ({ level }: { level: number }) => passes.filter((pass) => pass.level === level);
const codeOf = ({ chapter, pass }: Pass) => chapterUnit * chapter + pass;

/** How many passes the player has cleared, with those of earlier levels. */
export function chaosPassesOf(player: Player): number {
  const copy = copyOf(player);
  return passes.indexOf(passesOf(copy)[0]) + copy.cleared;
}

/** The level and the pass that come after so many cleared ones. */
export function chaosPassAfter(count: number): string[] {
  const next = passes[Math.min(count, passes.length - 1)];
  return [String(next.level), String(codeOf(next))];
}

function info(player: Player): m_chaos_copy_info_toc {
  const copy = copyOf(player);
  const own = passesOf(copy);
  const next = own[copy.cleared];
  return new m_chaos_copy_info_toc({
    cur_level: copy.level,
    cur_pass: codeOf(next ?? own.at(-1)!),
    cur_pass_status: next === undefined,
    cur_rule_id: (copy.period % rules.length) + 1,
    cur_buff_id: buffAt(copy.period) + 1,
    end_time: endOfWeek(),
    level_reward: [...copy.rewardedLevels],
    chapter_reward: [...copy.rewardedChapters],
  });
}

/** The rewards for clearing a chapter or a level for the first time. */
function firstClearings(player: Player, { chapter, level }: Pass): Message[] {
  const copy = copyOf(player);
  const next = passesOf(copy)[copy.cleared];
  const gifts: [type: number, gains: Price[]][] = [];
  if (next?.chapter !== chapter && !copy.rewardedChapters.has(chapter)) {
    copy.rewardedChapters.add(chapter);
    gifts.push([1, chapterGift(level, chapter)]);
  }
  if (!next && !copy.rewardedLevels.has(level)) {
    copy.rewardedLevels.add(level);
    gifts.push([2, levelGift(level)]);
  }
  return gifts.flatMap(([reward_type, gains]) => [
    ...refund(player, gains),
    new m_chaos_copy_reward_toc({ reward_type, gains: stacksOf(gains) }),
  ]);
}

/** The fights of this mode. */
export const chaosFights: FightMode = {
  begin(player, target) {
    copies(player).fightsUntil = 0;
    const copy = copyOf(player);
    const next = passesOf(copy)[copy.cleared];
    if (!next || codeOf(next) !== target) return refusal('请先通关上一关卡');
    copy.fightsUntil = now() + longestFight;
    return [];
  },
  own(player, _, sent) {
    const { places, attack, hp } = buffs[buffAt(copyOf(player).period)];
    const raised = (value: number, percent: number) => Math.round(value * (1 + percent / 100));
    return ownSide(player, matchType, sent).map((one) =>
      places.includes(one.place! + 1) ? { ...one, attack: raised(one.attack, attack), hp: raised(one.hp, hp) } : one,
    );
  },
  foes(player, target) {
    const pass = passes.find((one) => one.level === copyOf(player).level && codeOf(one) === target)!;
    const own = firstSide(player, matchType, passes.indexOf(pass)).slice(0, fightersFor(pass));
    const army = armyOf(pass).map((index) => armies[pass.chapter - 1][index]);
    // The army is always as strong as the few who may fight it, however many people are in it.
    const strength = (0.4 + 0.02 * pass.pass + 0.05 * pass.chapter) * (own.length / army.length);
    const soldiers = otherSide(own, target, strength);
    return army.map((person, place) => ({
      ...soldiers[place % soldiers.length],
      person,
      place,
      level: levelIn(pass),
    }));
  },
  nameOf: (target) => `第${target % chapterUnit}关`,
  end(player, target, { isWon: is_success }) {
    const copy = copyOf(player);
    const pass = passesOf(copy).find((one) => codeOf(one) === target)!;
    const gains = is_success ? gainsOf(pass) : [];
    if (is_success) copy.cleared++;
    const gifts = is_success ? firstClearings(player, pass) : [];
    copy.fightsUntil = 0;
    // The progress comes before the result, as the screens after that show it.
    return [
      ...refund(player, gains),
      info(player),
      ...gifts,
      new m_fight_simp_result_toc({ match_type: matchType, is_success, rewards: stacksOf(gains) }),
    ];
  },
};

/** The land of chaos: passes that ask for other line-ups, chapter by chapter. */
export const chaos = feature()
  .system(id.CHAOS, { name: '混沌之地', about: '限定阵容，考验谋略。', level: opensAt, floor: 3 })
  .trial(id.CHAOS, '深入险境，夺取珍宝', ITEM_HERO_STAGE_BIG, COST_GOLD)
  .help(
    81,
    '混沌之地',
    '每期开放一个难度，依次通关全部章节。',
    '布阵须满足本期规则，每关只派出其中部分武将。',
    '首次通关章节与难度，可获得额外奖励。',
  )
  .table(tables.cfg_monster, monsters)
  .table(tables.cfg_pvp_map, [
    { mapId: ChaosDataCenter.MAP_ID, match_type: matchType, scenename: 'fire', name: '混沌之地' },
  ])
  .table(
    tables.cfg_chaos_base,
    passes.map((pass) => ({
      ...pass,
      skin: String(monsterId(pass.level, pass.chapter, armyOf(pass)[0])),
      monsters: armyOf(pass)
        .map((index) => monsterId(pass.level, pass.chapter, index))
        .join('|'),
      min_heroes: fightersFor(pass),
      ...rewardCells(gainsOf(pass)),
    })),
  )
  .table(
    tables.cfg_chaos_reward,
    chapters.map(({ level, chapter }) => ({
      level,
      chapter,
      ...rewardCells(chapterGift(level, chapter)),
    })),
  )
  .table(
    tables.cfg_chaos_level_reward,
    numbersFrom(1, levels).map((level) => ({
      level,
      ...rewardCells(levelGift(level)),
    })),
  )
  .table(tables.cfg_chaos_rule, withIds(rules))
  .table(tables.cfg_chaos_buff, withIds(buffs.map(({ places, desc }) => ({ sn_list: places.join('|'), desc }))))
  .answer(m_chaos_copy_info_tos, (_, player) => info(player))
  .answer(m_chaos_copy_monster_tos, ({ cur_level, cur_pass }) => {
    const pass = passes.find((one) => one.level === cur_level && codeOf(one) === cur_pass);
    const list = pass ? armyOf(pass).map((index) => monsterId(cur_level, pass.chapter, index)) : [];
    return new m_chaos_copy_monster_toc({ cur_level, cur_pass, list: list.map((one) => new p_monster({ id: one })) });
  })
  .opensWith(ModuleCommand.OPEN_CHAOS_FIGHT_DIALOG, (player) => {
    ChaosDataCenter.instance.setChaosCopyInfo(info(player));
    const pass = passes[3];
    return {
      ...pass,
      ...rewardCells(gainsOf(pass)),
      min_heroes: 5,
      monsters: armyOf(pass)
        .map((index) => monsterId(1, 1, index))
        .join('|'),
    };
  })
  .opensWith(ModuleCommand.OPEN_CHAOS_REWARD_DIALOG, () => {
    const gains = stacksOf(chapterGift(3, 1));
    // The window shows the chapters when it closes.
    ChaosDataCenter.instance.m_chaos_copy_info_tos();
    ChaosDataCenter.instance.rewardList.push(new m_chaos_copy_reward_toc({ reward_type: 1, gains }));
    return null;
  })
  .opensWith(ModuleCommand.OPEN_CHAOS_REWARD_TIPS_DIALOG, () => [GoodsVO.GetPItemToVos(stacksOf(chapterGift(3, 1)))]);
