import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import type { Message } from '#core/net/codec';
import { p_item, p_rank_entity, p_rank_row } from '#core/net/sharedRecords';
import { FamilyCastDataCenter, opened } from '#modules/legion/familyCast/FamilyCastDataCenter';
import {
  m_family_cast_box_tos,
  m_family_cast_do_tos,
  m_family_cast_fetch_tos,
  m_family_cast_info_toc,
  m_family_cast_info_tos,
  m_family_cast_role_toc,
  m_family_cast_role_tos,
  p_family_cast_box,
  p_family_cast_fetch,
  p_family_cast_pos,
} from '#modules/legion/familyCast/familyCastMessages';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { random } from '../../art/random.ts';
import { type Answers, feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import {
  amountCells,
  cellOf,
  type Price,
  pay,
  refund,
  reward,
  rewardCells,
  shortage,
  summed,
  times,
} from '../costs.ts';
import { wayInto } from '../items/items.ts';
import { armySupplies, castingStone } from '../items/itemTypes.ts';
import { wasHereToday } from '../people/presence.ts';
import { rankingFor } from '../people/rankingFor.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { hasPlayedToday } from '../stages.ts';
import { legionRankings } from './legionRankings.ts';
import { hasFounded, type Legion, legionFor, partings } from './legions.ts';

const { COST_GOLD, COST_SILVER, COST_HERO_EXP, ITEM_HERO_STAGE_SMALL } = ItemConst;
const stonesPerDay = 30;
const highest = 6;
const parts = [1, 2, 3, 4, 5, 6];
const levels = [0, ...parts];
const needOf = (level: number) => 100 + 60 * level;
const dial = [1, 2, 3, 4, 5];
const evening = 20;

export const perCast: readonly Price[] = [
  [COST_SILVER, 2000],
  [COST_HERO_EXP, 100],
];
/**
 * How much experience the legion gains by a stone, by a level of a part, and by the statue when it is finished for the
 * day.
 */
const expPerStone = 10;
const expOfPart = (level: number) => 100 * (level + 1);
const expOfStatue = (level: number) => 500 * level;
const perLevel = (level: number): Price[] => [
  [COST_GOLD, 20 + 10 * level],
  [ITEM_HERO_STAGE_SMALL, 5 + 2 * level],
];
/** The boxes of a level: how many there are, and what each holds. 0 stands for any number. */
const boxesOf = (level: number): (readonly [num: number, reward: Price])[] => [
  [1, [COST_GOLD, 200 * level]],
  [2, [armySupplies, level]],
  [3, [COST_GOLD, 50 * level]],
  [0, [COST_HERO_EXP, 2000 * level]],
];
const boxCount = 15;

const castOf = perPlayer((player) => ({
  dice: random(`cast ${player.id}`),
  /** The statues of all legions that the player has been in. */
  statues: new Map<Legion | undefined, p_family_cast_pos[]>(),
  /** The highest level of each part whose reward the player has taken. */
  fetched: new Map(parts.map((pos) => [pos, hasPlayedToday(player) && pos < 3 ? 2 : 1])),
}));

/** How many points a stone brings on average. */
const pointsPerStone = 3;

const dayOf = perDay((player, isFirst) => {
  const spent = isFirst && hasPlayedToday(player) ? stonesPerDay : 0;
  const here = othersOf(player).filter(({ role_id }) => wasHereToday(player, role_id));
  const earlier = here.slice(0, isFirst ? 7 : 0);
  return {
    spent,
    free: spent > 0 ? 0 : 1,
    /** What the members have done today. Some have cast before the player came. */
    deeds: new Map([
      [player.id, pointsPerStone * spent],
      ...earlier.map(({ role_id }, index): [number, number] => [role_id, 10 * (8 - index)]),
    ]),
    boxes: [] as p_family_cast_box[],
  };
});

const othersOf = (player: Player) =>
  legionFor(player)?.info.members.filter(({ role_id }) => role_id !== player.id) ?? [];

/** The statue of the player's legion. If he has founded the legion, it begins at 0. */
function statueAt(player: Player): p_family_cast_pos[] {
  const legion = legionFor(player);
  const isNew = hasFounded(player);
  const { statues } = castOf(player);
  const statue =
    statues.get(legion) ??
    parts.map((pos) => new p_family_cast_pos({ pos, level: isNew || pos > 2 ? 1 : 2, exp: isNew ? 0 : 20 * pos }));
  statues.set(legion, statue);
  return statue;
}

const levelOf = (player: Player) => Math.min(...statueAt(player).map(({ level }) => level));

/** How many points make a level of the statue. */
const levelPoints = 200;
const powerPerPoint = 11_500;

/** How far the statue of a legion is, as points and in words. Stronger legions have better ones. */
export function statueOf(player: Player, { info }: Legion): { points: number; texts: string[] } {
  const isOwn = info.family_id === legionFor(player)?.info.family_id;
  const done = Math.min(...statueAt(player).map(({ level, exp }) => level + exp / needOf(level)));
  const points = Math.round(isOwn ? done * levelPoints : info.power / powerPerPoint);
  const level = Math.min(highest, Math.floor(points / levelPoints));
  return { points, texts: [String(level), String(points)] };
}

const isEvening = () => new Date().getHours() >= evening;

/**
 * The boxes of the evening. They come when the statue is finished for the day, which also brings the legion experience.
 */
function boxes(player: Player): p_family_cast_box[] {
  const day = dayOf(player);
  if (isEvening() && day.boxes.length === 0) {
    legionFor(player)?.gain(expOfStatue(levelOf(player)));
    day.boxes = numbersFrom(1, boxCount).map((box_id) => new p_family_cast_box({ box_id }));
  }
  return isEvening() ? day.boxes : [];
}

const info = (player: Player) =>
  legionFor(player) &&
  new m_family_cast_info_toc({
    level: levelOf(player),
    pos_info: statueAt(player),
    box_info: boxes(player),
  });

function roleInfo(player: Player): m_family_cast_role_toc {
  const { spent, free, deeds } = dayOf(player);
  return new m_family_cast_role_toc({
    cost_num: spent,
    contribute: deeds.get(player.id) ?? 0,
    free_times: free,
    fetch_list: [...castOf(player).fetched].map(([pos, fetch_level]) => new p_family_cast_fetch({ pos, fetch_level })),
  });
}

const states = (player: Player): Message[] => [info(player) ?? [], roleInfo(player)].flat();

// ---- casting ----

/**
 * A part of the statue if it can be cast. None gets more than one level ahead of the whole; when all are at the highest
 * level, casting only counts for the player himself.
 */
function openPart(player: Player, pos: number): p_family_cast_pos | undefined {
  const part = statueAt(player)[pos - 1];
  return part && (part.level === highest || part.level <= levelOf(player)) ? part : undefined;
}

function add(player: Player, part: p_family_cast_pos, exp: number, roleId: number): void {
  const { deeds } = dayOf(player);
  deeds.set(roleId, (deeds.get(roleId) ?? 0) + exp);
  if (part.level === highest) return;
  part.exp += exp;
  if (part.exp >= needOf(part.level)) {
    part.exp -= needOf(part.level);
    part.level++;
  }
}

function castStones(player: Player, { pos, cost_num, multiple }: m_family_cast_do_tos): Answers {
  const day = dayOf(player);
  const part = openPart(player, pos);
  const legion = legionFor(player);
  if (!legion) return refusal('请先加入军团');
  if (isEvening()) return refusal('今日铸像阶段已结束');
  if (![1, 5, 10].includes(cost_num) || !dial.includes(multiple)) return refusal('铸造数量有误');
  if (!part) return refusal('请先锻造其他部位');
  const isFree = day.free > 0;
  const stones = isFree ? 1 : cost_num;
  if (!isFree && day.spent + stones > stonesPerDay) return refusal('今日铸造石已达上限');
  const price: Price[] = isFree ? [] : [[castingStone, stones]];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  add(player, part, stones * multiple, player.id);
  if (isFree) day.free--;
  else day.spent += stones;
  return [...paid, ...refund(player, times(perCast, stones)), legion.gain(expPerStone * stones), ...states(player)];
}

function takeRewards(player: Player, wanted: readonly number[]): Answers {
  const { fetched } = castOf(player);
  const legion = legionFor(player);
  if (!legion) return refusal('请先加入军团');
  const gains: Price[] = [];
  let exp = 0;
  for (const { pos, level } of statueAt(player)) {
    if (!wanted.includes(pos)) continue;
    for (let done = fetched.get(pos)!; done < level; done++) {
      gains.push(...perLevel(done));
      exp += expOfPart(done);
    }
    // In another legion the player may have had a higher level already.
    fetched.set(pos, Math.max(level, fetched.get(pos)!));
  }
  if (gains.length === 0) return refusal('当前没有可领取奖励');
  return [...reward(player, summed(gains)), legion.gain(exp), ...states(player)];
}

partings.push({ name: '军团铸像', claim: (player) => takeRewards(player, parts) });

// ---- the evening ----

function open(player: Player, boxId: number, who: { role_id: number; role_name: string }): Price | undefined {
  const all = boxes(player);
  const box = all.find(({ box_id }) => box_id === boxId);
  if (!box || box.status === opened) return undefined;
  const held = boxesOf(levelOf(player));
  const isLeft = ([num, [typeId, count]]: (typeof held)[number]) =>
    num === 0 ||
    num > all.filter(({ rewards }) => rewards.some((one) => one.type_id === typeId && one.num === count)).length;
  const left = held.filter(isLeft);
  const [, gain] = left[Math.floor(castOf(player).dice.between(0, left.length))];
  Object.assign(box, { status: opened, ...who, rewards: [new p_item({ type_id: gain[0], num: gain[1] })] });
  return gain;
}

function openOwn(player: Player, boxId: number): Answers {
  if (boxes(player).some(({ role_id }) => role_id === player.id)) return refusal('今日已开启过宝箱');
  const { role_name } = roleOf(player).base;
  const gain = open(player, boxId, { role_id: player.id, role_name });
  return gain ? [...reward(player, [gain]), info(player)!] : refusal('该宝箱已被开启');
}

/** Lets the other members act: by day they cast, and in the evening they open boxes. */
function membersAct(player: Player): Answers {
  const others = othersOf(player);
  // A legion may consist of its founder alone, or of members without names.
  if (others.length === 0) return undefined;
  const { dice } = castOf(player);
  const { role_id, role_name } = dice.pick(others);
  if (!isEvening()) {
    const part = openPart(player, dice.pick(parts));
    if (part) add(player, part, 10 * dice.pick(dial), role_id);
    return info(player);
  }
  const all = boxes(player);
  const hasOpened = all.some((box) => box.role_id === role_id);
  // The last boxes are left for the player.
  const closed = all.filter(({ status }) => status !== opened);
  if (hasOpened || closed.length <= 3) return undefined;
  open(player, dice.pick(closed).box_id, { role_id, role_name });
  return info(player);
}

// ---- ranking ----

/** The ranking of what the members have done today. */
legionRankings.set(RankKeys.RANK_KEY_FAMILY_MEMBER_CAST, (player) => {
  const { deeds, spent } = dayOf(player);
  const rows = (legionFor(player)?.info.members ?? [])
    .filter(({ role_id }) => deeds.get(role_id))
    .map((member) => {
      const { role_id, role_name, role_level, vip_level, head, head_frame, prefix, power } = member;
      const points = deeds.get(role_id)!;
      return new p_rank_row({
        entity_id: role_id,
        entity_name: role_name,
        sort_val: points,
        entity_exts: [points, role_id === player.id ? spent : Math.ceil(points / pointsPerStone)],
        entity_info: new p_rank_entity({ role_level, vip_level, head, head_frame, prefix, power }),
      });
    })
    .sort((a, b) => b.sort_val - a.sort_val);
  rows.forEach((row, index) => {
    row.order_id = index + 1;
  });
  return rankingFor(player.id, rows);
});

/** The statue of the legion. Its members cast it by day, and in the evening it has boxes for them. */
export const familyCast = feature()
  .help(
    147,
    '军团铸像',
    '每日20点前可消耗铸造石为军团铸像。',
    '锤停之处决定铸造效果。',
    '20点后铸像显灵，每位成员可开启一个宝箱。',
  )
  .sparseTable(tables.cfg_item, [
    {
      type_id: castingStone,
      name: '铸造石',
      icon: 'gem_4',
      color: 4,
      big_type: 1,
      bag_page_id: 2,
      trans_attr: '0',
      params_list: '0',
      desc: '为军团铸像时使用。',
      get_path: String(wayInto(ShopVO.FAMILY_SHOP)),
    },
  ])
  .table(
    tables.cfg_family_cast_level,
    parts.map((level) => ({ level, exp: expOfStatue(level) })),
  )
  .sparseTable(
    tables.cfg_family_cast_pos,
    levels.map((level) => ({
      level,
      need_exp: needOf(level),
      add_family_exp: expOfPart(level),
      ...rewardCells(perLevel(level)),
      cost_item: castingStone,
      max_num: stonesPerDay,
      ...amountCells('single_reward_', perCast),
      family_exp: expPerStone,
    })),
  )
  .table(
    tables.cfg_family_cast_dial,
    dial.map((value) => ({ id: value, value })),
  )
  .table(
    tables.cfg_family_cast_box,
    parts.flatMap((level) =>
      boxesOf(level).map(([num, gain], index) => ({ level, sort: index + 1, num, reward_1: cellOf(gain) })),
    ),
  )
  .answer(m_family_cast_info_tos, (_, player) => info(player))
  .answer(m_family_cast_role_tos, (_, player) => roleInfo(player))
  .answer(m_family_cast_do_tos, (request, player) => castStones(player, request))
  .answer(m_family_cast_fetch_tos, ({ pos, is_all }, player) => takeRewards(player, is_all ? parts : [pos]))
  .answer(m_family_cast_box_tos, ({ box_id }, player) => openOwn(player, box_id))
  .happens(240, membersAct)
  .opensWith(ModuleCommand.OPEN_FAMILY_CAST_PLAY_DIALOG, () => 3)
  .opensWith(ModuleCommand.OPEN_FAMILY_CAST_SHOW_DIALOG, () => {
    // The real boxes only exist in the evening.
    const boxes = numbersFrom(1, 9).map((box_id) => new p_family_cast_box({ box_id }));
    const rewards = [new p_item({ type_id: COST_GOLD, num: 200 })];
    Object.assign(boxes[1], { status: opened, role_id: 5002, role_name: '陆听澜', rewards });
    FamilyCastDataCenter.instance.cast_box_list = boxes;
    return null;
  });
