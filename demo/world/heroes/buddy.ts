/*
 * Runs the fates: groups of heroes that a player activates once all of them are in the roster.
 * Active fates give attributes and a score, and a high enough score lets the player raise a common
 * level that gives more. The state of a player holds only the active ids, the level and a hero
 * count; score and gains are worked out from it each time. `fateGains` offers the sum of it all to
 * other modules.
 */
import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { ColorUtil } from '#core/util/ColorUtil';
import { FateWork } from '#modules/heroes/buddy/BuddyDataCenter';
import { m_buddy_info_toc, m_buddy_operate_toc, m_buddy_operate_tos } from '#modules/heroes/buddy/buddyMessages';
import { personNamed } from '../../content/people.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { attack, attributeCells, type Gain, hp, magicDefence, physicalDefence, speed } from '../items/attributes.ts';
import { refusal } from '../refusal.ts';
import { findsAllAtOnce } from '../stages.ts';
import { rosterOf } from './heroes.ts';

// ---- fates ----

const { QUALITY_PURPLE: purple, QUALITY_ORANGE: orange, QUALITY_RED: red } = ColorUtil;

/**
 * The order matters: the position of a story gives its fate's id and its second attribute. New
 * stories belong at the end, as one put in between would shift the ids of those after it.
 */
const stories: readonly [name: string, color: number, ...heroes: string[]][] = [
  ['桃园结义', red, '刘备', '关羽', '张飞'],
  ['五虎上将', red, '关羽', '张飞', '赵云', '马超', '黄忠'],
  ['三顾茅庐', red, '刘备', '诸葛亮'],
  ['连环美人', red, '董卓', '吕布', '貂蝉'],
  ['奇谋百出', orange, '曹操', '郭嘉'],
  ['虎卫双雄', orange, '典韦', '许褚'],
  ['龙凤呈祥', orange, '刘备', '孙尚香'],
  ['威震逍遥', orange, '张辽', '甘宁'],
  ['江东基业', orange, '孙策', '孙权'],
  ['既生瑜亮', orange, '周瑜', '诸葛亮'],
  ['江东二乔', purple, '大乔', '小乔'],
  ['顾曲周郎', purple, '周瑜', '小乔'],
  ['神亭酣战', purple, '孙策', '太史慈'],
  ['父子同心', purple, '关羽', '关平'],
  ['隆中佳偶', purple, '诸葛亮', '黄月英'],
  ['拔矢啖睛', purple, '曹操', '夏侯惇'],
  ['刮骨疗毒', purple, '关羽', '华佗'],
  ['裸衣酣战', purple, '许褚', '马超'],
  ['火烧连营', purple, '陆逊', '刘备'],
  ['黄天当立', purple, '张角', '于吉'],
];

const typeOf = (name: string) => personNamed(name).id;

/** How much a fate gives of its second attribute. */
function amountOf(code: number, size: number, heroCount: number): number {
  // For a size of 900, health gives 10800 and a defence 450. Speed ignores size and thus colour:
  // three heroes give 12.
  if (code === hp) return 12 * size;
  return code === speed ? 4 * heroCount : size / 2;
}

const fates = stories.map(([name, color, ...heroes], index) => {
  // Colour and number of heroes both count: a colour number of 5 with three heroes gives 100 * 3 *
  // 3 = 900, and by the same rule a score of 90.
  const size = 100 * (color - 2) * heroes.length;
  // Takes turns through the four attributes, so the fifth story has health again, like the first.
  const second = [hp, physicalDefence, magicDefence, speed][index % 4];
  const gains: Gain[] = [
    [attack, size],
    [second, amountOf(second, size, heroes.length)],
  ];
  return { id: index + 1, name, color, types: heroes.map(typeOf), score: 10 * (color - 2) * heroes.length, gains };
});

// ---- the level that they add up to ----

const lastLevel = 12;
/**
 * This is the total score needed to leave a level, not a price that is deducted: 40 at level 0,
 * 480 at level 11. The last level has no next one and gives 0.
 */
const scoreFor = (level: number) => (level < lastLevel ? 40 * (level + 1) : 0);
/**
 * The gains of a level replace those of the one before and are not added to them. Level 3 gives
 * 450 attack, 5400 health and 180 physical defence; level 0 gives nothing.
 */
const gainsAt = (level: number): Gain[] =>
  level > 0
    ? [
        [attack, 150 * level],
        [hp, 1800 * level],
        [physicalDefence, 60 * level],
      ]
    : [];

// ---- the player's ----

const hasAll = (player: Player, types: readonly number[]) =>
  types.every((type) => rosterOf(player).some(({ type_id }) => type_id === type));

/** The fates that the player has activated. A test account still has some that wait. */
const fatesOf = perPlayer((player) => {
  // Looked at once, when the player's state is made. Fates that are completed later wait for
  // `activate`.
  const ready = fates.filter(({ types }) => hasAll(player, types));
  return {
    active: new Set((findsAllAtOnce(player) ? ready.slice(0, -2) : ready).map((fate) => fate.id)),
    level: 0,
    heroes: rosterOf(player).length,
  };
});

/**
 * Keeps the order of `fates`, whatever the order in which the player activated them.
 */
const activeFates = (player: Player) => fates.filter((fate) => fatesOf(player).active.has(fate.id));
const scoreOf = (player: Player) => activeFates(player).reduce((sum, { score }) => sum + score, 0);

/** What all heroes gain by fates. */
export const fateGains = (player: Player): Gain[] => [
  ...activeFates(player).flatMap(({ gains }) => gains),
  ...gainsAt(fatesOf(player).level),
];

const infoOf = (player: Player) =>
  new m_buddy_info_toc({
    level: fatesOf(player).level,
    score: scoreOf(player),
    active_list: activeFates(player).map((fate) => fate.id),
  });

function activate(player: Player, buddy_id: number): Answers {
  const fate = fates.find((one) => one.id === buddy_id);
  const { active } = fatesOf(player);
  // An unknown id gets the same refusal as a fate that is already active.
  if (!fate || active.has(buddy_id)) return refusal('缘分已激活');
  if (!hasAll(player, fate.types)) return refusal('尚未集齐武将');
  active.add(buddy_id);
  // The information is built after the id has been added, so its score and list include the new
  // fate.
  return [new m_buddy_operate_toc({ op_type: FateWork.Activate, buddy_id }), infoOf(player)];
}

function raiseLevel(player: Player): Answers {
  const own = fatesOf(player);
  if (own.level >= lastLevel) return refusal('缘分已满级');
  // The score must reach the threshold but is not used up: going from level 2 to 3 takes 120 in
  // all, and the same points count again towards level 4.
  if (scoreOf(player) < scoreFor(own.level)) return refusal('缘分评分不足');
  own.level++;
  return new m_buddy_operate_toc({ op_type: FateWork.RaiseLevel, level: own.level });
}

/** Tells the player about fates after a new hero has come, as he may fulfil one. */
function tellOfHeroes(player: Player): Answers {
  const own = fatesOf(player);
  const count = rosterOf(player).length;
  if (count === own.heroes) return undefined;
  // Remembering the new count keeps the same news from being sent again on the next call.
  own.heroes = count;
  return infoOf(player);
}

/** Fates: heroes who belong together make all others stronger. */
export const buddy = feature()
  .system(id.BUDDY, { name: '缘分', about: '武将相聚，激活缘分加成。', level: 14 })
  .help(
    101,
    '武将缘分',
    '集齐一组缘分中的所有武将，即可激活该缘分，加成对所有武将有效。',
    '激活缘分可获得缘分评分，评分达到要求后可提升缘分等级。',
    '缘分一经激活，永久有效。',
  )
  .table(
    tables.cfg_buddy,
    fates.map(({ types, gains, ...fate }) => ({ ...fate, heroes: types.join('|'), ...attributeCells(gains) })),
  )
  .table(
    tables.cfg_buddy_level,
    numbersFrom(0, lastLevel).map((level) => ({ level, score: scoreFor(level), ...attributeCells(gainsAt(level)) })),
  )
  .enter(infoOf)
  .answer(m_buddy_operate_tos, ({ op_type, buddy_id }, player) =>
    op_type === FateWork.Activate ? activate(player, buddy_id) : raiseLevel(player),
  )
  .habit(new m_buddy_operate_tos({ op_type: FateWork.RaiseLevel }))
  .afterwards(tellOfHeroes)
  .opensWith(ModuleCommand.OPEN_ONE_BUDDY_DIALOG, () => typeOf('刘备'))
  .opensWith(ModuleCommand.OPEN_ACTIVE_BUDDY_DIALOG, () => 2);
