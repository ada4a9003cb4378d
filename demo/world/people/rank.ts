/*
 * Makes the ranking lists afresh whenever they are asked for and answers the requests about them:
 * whole lists, the champions of the halls, the daily worship and a player's best hero. A key leads
 * through the table of rankings to a source of rows; counted scores may then replace the values,
 * and only after that are the rows sorted, narrowed to a scope and numbered. Lists, places,
 * leaders and champions all start from these numbered rows. The state kept between calls is the
 * cache of other players' best heroes and each player's set of halls worshipped today.
 */
import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { type p_hero, p_rank_entity, p_rank_row, p_role_profile } from '#core/net/sharedRecords';
import { entryOf } from '#engine/core/entryOf';
import { ownServer, RankVO } from '#modules/people/rank/RankVO';
import {
  m_ranking_list_toc,
  m_ranking_list_tos,
  m_ranking_simple_toc,
  m_ranking_simple_tos,
  m_ranking_worship_toc,
  m_ranking_worship_tos,
  p_rank_simple,
} from '#modules/people/rank/rankMessages';
import { m_role_best_hero_toc, m_role_best_hero_tos } from '#modules/people/role/roleMessages';
import { random } from '../../art/random.ts';
import { feature, type Player, perDay } from '../../server/World.ts';
import { ladderOf } from '../contests/arenaLadder.ts';
import { type Price, reward } from '../costs.ts';
import { placeRows, ranks, usualRewards } from '../endings.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { ownHeroes } from '../heroes/ownHeroes.ts';
import { legionRankings } from '../legion/legionRankings.ts';
import { type Legion, legionFor, serverOf } from '../legion/legions.ts';
import { everybody } from '../others.ts';
import { refusal } from '../refusal.ts';
import { ownLegion, roleOf } from '../role.ts';
import { homeServer } from '../servers.ts';
import { findsAllAtOnce } from '../stages.ts';
import { wasHereToday } from './presence.ts';
import { heroesOf, metIn } from './profile.ts';
import { rankingFor } from './rankingFor.ts';
import { type Ranking, rankings } from './rankings.ts';

/** The rankings with champions, in the order of the city's hall. */
const halls = [
  RankKeys.RANK_KEY_POWER,
  RankKeys.RANK_KEY_MAIN_BATTLE,
  RankKeys.RANK_KEY_BEST_HERO,
  RankKeys.RANK_KEY_ARENA,
  RankKeys.RANK_KEY_FAMILY_POWER,
  RankKeys.RANK_KEY_CLIMB_TOWER,
  // No player has a score in this list yet.
  RankKeys.RANK_KEY_TUJIAN,
];

// ---- rows ----

const entityOf = ({ level, vip_level, head, head_frame, prefix, power, server_id, title }: p_role_profile) =>
  new p_rank_entity({ role_level: level, vip_level, head, head_frame, prefix, power, server_id, title });

/**
 * Later fields win: attr replaces fields of the same name in base, and the legion's fields replace
 * both. The empty object lets a player without a legion through, with both legion fields
 * undefined.
 */
function ownProfile(player: Player): p_role_profile {
  const { base, attr } = roleOf(player);
  const { family_id, family_name } = ownLegion.of(player) ?? {};
  return new p_role_profile({ ...base, ...attr, family_id, family_name });
}

/** The other players with the power that they have shown to this one in the arena. */
const othersFor = (player: Player): readonly p_role_profile[] =>
  everybody.map((one) => metIn.get(0)?.(player, one.role_id) ?? one);

/** The players in another order for each ranking, so that each is good at something else. */
const shuffled = (key: number, profiles: readonly p_role_profile[]) =>
  profiles.map((_, index) => profiles[(index * 7 + key) % profiles.length]);

/** All players of a ranking, not sorted yet. */
function playersBy(key: number, player: Player): p_rank_row[] {
  const { best: goal, other, own, least = 1, scores, cells, isOfLegions, isOfToday } = rankings[key];
  const best = typeof goal === 'function' ? goal(player) : goal;
  const dice = random(`ranking ${key}`);
  // A value known from the ranking itself comes first, and 0 counts as known, so it takes the row
  // out below. Otherwise the values fall from the best by about one 94th per index: with a best of
  // 210, index 10 and a draw of 2 give 210 * (1 - 12 / 94), rounded to 183. An index far enough
  // down gives 0 or less and drops out too. Without a best, power is the value.
  const valueFor = (profile: p_role_profile, index: number) =>
    other?.(profile, player) ??
    (best === undefined ? profile.power : Math.round(best * (1 - (index + dice.between(0, 4)) / 94)));
  // This must come before the values are given, because the index then counts only those who are
  // left and the distances between them stay even.
  const ranked = shuffled(key, othersFor(player)).filter(
    ({ family_name, role_id }) => (!isOfLegions || family_name !== '') && (!isOfToday || wasHereToday(player, role_id)),
  );
  const rows = ranked.map((profile, index) => rowOf(profile, valueFor(profile, index))).filter(hasAny);
  const value = own?.(player) ?? 0;
  // Where points are counted elsewhere, the player's row is kept even with 0, since rankedBy can
  // only put a score into a row that exists. The trial's list of kills relies on this: its own
  // value is 0 for everybody.
  if (value >= least || (own && scores)) rows.push(rowOf(ownProfile(player), value));
  // The cells replace the general ones from rowOf, so they have to be assigned after the rows are
  // made.
  if (cells) for (const row of rows) Object.assign(row, cells(row.sort_val));
  return rows;
}

/**
 * Negative values are dropped along with 0, which the falling values in playersBy rely on.
 */
const hasAny = ({ sort_val }: p_rank_row) => sort_val > 0;

/**
 * Without a hero, the first extra cell is a third of the value, rounded down: 146 gives 48, 0 and
 * 146. Callers that need other cells pass a hero's type or overwrite entity_exts afterwards.
 */
const rowOf = (profile: p_role_profile, value: number, hero = 0) =>
  new p_rank_row({
    entity_id: profile.role_id,
    entity_name: profile.role_name,
    secnd_name: profile.family_name,
    sort_val: value,
    entity_info: entityOf(profile),
    entity_exts: [hero || Math.floor(value / 3), 0, value],
    other_vals: [String(value)],
  });

/**
 * There is no start value, so an empty list throws and callers must make sure of at least one
 * hero. Of two equally strong heroes the earlier one stays.
 */
const bestOf = (heroes: readonly p_hero[]) => heroes.reduce((best, hero) => (hero.power > best.power ? hero : best));

/** The players who have some of these heroes, with their best one. */
function ownersOf(types: readonly number[], player: Player): p_rank_row[] {
  // Gives one row, or an empty array for a player who has none of the heroes. The flattening below
  // removes these empty arrays. The check also keeps bestOf from getting an empty list.
  const rowFor = (profile: p_role_profile, heroes: readonly p_hero[]) => {
    const counted = heroes.filter(({ type_id }) => types.includes(type_id));
    if (counted.length === 0) return [];
    const { power, type_id, upgrade_color, star } = bestOf(counted);
    return Object.assign(rowOf(profile, power), { entity_exts: [type_id, upgrade_color, star] });
  };
  const others = othersFor(player).flatMap((one) => {
    return rowFor(
      one,
      heroesOf(one).map(({ hero_info }) => hero_info),
    );
  });
  return [...others, rowFor(ownProfile(player), rosterOf(player))].flat();
}

/** The best heroes of other players. They follow from the player's level, and are kept as they take time to make. */
const bestHeroes = new Map<string, p_hero>();

function bestHeroOfOther(profile: p_role_profile): p_hero {
  // The space keeps the two numbers apart. Without it, id 12 at level 68 and id 1 at level 268
  // would share a key.
  const key = `${profile.role_id} ${profile.level}`;
  return entryOf(bestHeroes, key, () => bestOf(heroesOf(profile).map(({ hero_info }) => hero_info)));
}

/** The best hero of each player. */
function heroesOfAll(player: Player): p_rank_row[] {
  const own = bestOf(rosterOf(player));
  const rows = othersFor(player).map((profile) => {
    const { power, type_id } = bestHeroOfOther(profile);
    // The type goes along as the hero, so that the first extra cell holds it instead of a third of
    // the power.
    return rowOf(profile, power, type_id);
  });
  return [...rows, rowOf(ownProfile(player), own.power, own.type_id)];
}

/** The ranking of the arena, where places are won and don't follow from power. */
function placesIn(player: Player): p_rank_row[] {
  const profiles = new Map([ownProfile(player), ...othersFor(player)].map((profile) => [profile.role_id, profile]));
  // The rows keep the order of the ladder, and rowsBy must not sort them. Their value is still the
  // power, so a weaker player can stand above a stronger one. Ids without a known profile are left
  // out, and those behind them move up.
  return ladderOf(player).places.flatMap((id) => {
    const profile = profiles.get(id);
    return profile ? rowOf(profile, profile.power) : [];
  });
}

/** What the members of a legion have reached together. Members without names count as much as the average. */
function sumsOfMembers(rows: readonly p_rank_row[]): (legion: Legion) => number {
  const values = new Map(rows.map(({ entity_id, sort_val }) => [entity_id, sort_val]));
  // The divisor is at least 1, so that an empty list gives an average of 0 and not NaN.
  const average = rows.reduce((sum, { sort_val }) => sum + sort_val, 0) / Math.max(1, rows.length);
  // The sum starts with the share of the nameless members. With ranked values of 300 and 500, the
  // average is 400; a legion with both players, a third one who isn't ranked and a crowd of 10
  // gets 4000 + 300 + 500 + 0 = 4800.
  return ({ info, crowd }) =>
    Math.round(info.members.reduce((sum, { role_id }) => sum + (values.get(role_id) ?? 0), crowd * average));
}

/** The ranking of legions: by the power of their members, or by what these have done. */
function legionRows(player: Player, { sumOf, more, legion: known }: Ranking) {
  // The players' values are worked out once here, not again for each legion.
  const pointsOf = sumOf ? sumsOfMembers(playersBy(sumOf, player)) : ({ info }: Legion) => info.power;
  const rows = serverOf(player).legions.map((legion) => {
    const { info, maxMembers } = legion;
    const isOwner = ({ role_id }: { role_id: number }) => role_id === info.owner_role_id;
    const stranger = everybody.find(isOwner);
    // The owner is looked for among the named members first, then among all other players. If he
    // is in neither, the spread below adds nothing and the row still has the legion's own fields.
    const owner = info.members.find(isOwner) ?? (stranger && entityOf(stranger));
    // The default is only worked out if the ranking states no points of its own.
    const { points = pointsOf(legion), texts = [] } = known?.(player, legion) ?? {};
    // In entity_info the legion's power has to follow the spread, or the owner's personal power
    // would stand in its place.
    return new p_rank_row({
      entity_id: info.family_id,
      entity_name: info.family_name,
      secnd_name: info.owner_role_name,
      sort_val: points,
      entity_info: new p_rank_entity({
        ...owner,
        power: info.power,
        owner_id: info.owner_role_id,
        family_level: info.level,
      }),
      entity_exts: [info.cur_members, maxMembers, ...(more?.(player, legion) ?? [])],
      other_vals: texts,
    });
  });
  // Other lists keep legions with 0 at this stage, since counted scores are only filled in by
  // rankedBy, which then drops those without any.
  return sumOf ? rows.filter(hasAny) : rows;
}

function rankedBy(key: number, player: Player): p_rank_row[] {
  const rows = allBy(key, player);
  // When the lowest value leads, a 0 would take first place, so such rows must go before the
  // sorting.
  if (rankings[key]?.isLeastFirst) return rows.filter(hasAny);
  const scores = rankings[key]?.scores?.(player);
  if (!scores) return rows;
  // Scores are found by the row's id, which is a legion's id in lists of legions and a player's id
  // elsewhere. Whoever has no entry gets 0 and is dropped on the next line.
  for (const row of rows) row.sort_val = scores.get(row.entity_id) ?? 0;
  return rows.filter(hasAny);
}

function allBy(key: number, player: Player): p_rank_row[] {
  const { rows, ofHeroes } = rankings[key];
  // The order of these checks matters: a ranking that brings its own rows uses them even if its
  // key counts as one of legions.
  if (rows) return rows(player);
  if (ofHeroes) return ownersOf(ofHeroes, player);
  if (RankKeys.isFamily(key)) return legionRows(player, rankings[key]);
  return key === RankKeys.RANK_KEY_BEST_HERO ? heroesOfAll(player) : playersBy(key, player);
}

/** Lists that only hold players of one server. Most others are the same in every scope. */
const ofOneServer: readonly number[] = [RankKeys.RANK_KEY_RANDOM_PVP_1];

function rowsBy(key: number, player: Player, scope = ownServer): p_rank_row[] {
  // Unknown keys give an empty list, so that callers get place 0 or no champion instead of an
  // error.
  if (!rankings[key]) return [];
  const isByPlace = key === RankKeys.RANK_KEY_ARENA;
  // For values 120 and 200 the comparison gives 80 and puts 200 first; turned around it gives -80
  // and puts 120 first. Equal values keep their order, so the player's own row, added last by
  // playersBy, stands behind others with the same value.
  const way = rankings[key].isLeastFirst ? -1 : 1;
  const rows = isByPlace ? placesIn(player) : rankedBy(key, player).sort((a, b) => way * (b.sort_val - a.sort_val));
  const isNarrow = scope === ownServer && ofOneServer.includes(key);
  // Narrowing comes before numbering, so that the places run from 1 without gaps.
  const shown = isNarrow ? rows.filter(({ entity_info }) => entity_info.server_id === homeServer) : rows;
  shown.forEach((row, index) => {
    // rankingFor reads the player's place from this number, so rows have to pass through here
    // before they go into a list.
    row.order_id = index + 1;
  });
  return shown;
}

function list(key: number, player: Player, scope = ownServer): m_ranking_list_toc {
  // Lists of legions are searched for the player's legion. Without one the id is undefined, no row
  // matches and his place is 0.
  const ownId = RankKeys.isFamily(key) ? legionFor(player)?.info.family_id : player.id;
  const ranking = rankingFor(ownId, rowsBy(key, player, scope));
  return new m_ranking_list_toc({ rank_key: key, server_type: scope, ...ranking });
}

/** The data of a dialog that shows what the places of a list bring. */
const shownList = (key: number) => (player: Player) => {
  const rankVO = new RankVO();
  rankVO.setInfo(list(key, player));
  return { rankVO };
};

// This entry is made when the module loads, but the list is only built when the function is
// called.
legionRankings.set(RankKeys.RANK_KEY_LIMIT_SACRIFICE, (player) => list(RankKeys.RANK_KEY_LIMIT_SACRIFICE, player));

/** The place of the player or his legion in a list; 0 for none. */
export const placeOf = (key: number, player: Player) => list(key, player).self_ranking;
// ranks.placeOf gets this function only once this module has been loaded.
ranks.placeOf = placeOf;

/** The first three players of a list. */
export const leadersOf = (key: number, player: Player) =>
  rowsBy(key, player)
    .slice(0, 3)
    .map(
      ({ entity_id: role_id, entity_name: role_name, entity_info }) =>
        new p_role_profile({ ...entity_info, role_id, role_name, level: entity_info.role_level }),
    );

// ---- champions ----

const worshipped = perDay(
  (player, isFirst) => new Set<number>(isFirst && !player.isNewcomer && !findsAllAtOnce(player) ? halls : []),
);
const blessing: readonly Price[] = [[ItemConst.COST_SILVER, 5000]];

function champion(key: number, player: Player): p_rank_simple {
  const [first] = rowsBy(key, player);
  if (!first) return new p_rank_simple({ rank_key: key });
  // Rows of legions carry their owner's id, so he is the one who is worshipped, while the name
  // shown is the legion's. Rows of players have no owner_id, so their own id is taken.
  const leader = first.entity_info.owner_id || first.entity_id;
  return new p_rank_simple({
    rank_key: key,
    king_id: leader,
    king_name: first.entity_name,
    sort_val: first.sort_val,
    // A player can't worship himself.
    is_worship: leader === player.id || worshipped(player).has(key),
    profile: new p_role_profile({ ...first.entity_info, level: first.entity_info.role_level }),
  });
}

/**
 * A full list is built and sorted for each hall, just to take its first row.
 */
const summary = (player: Player) => new m_ranking_simple_toc({ list: halls.map((key) => champion(key, player)) });

function worship(player: Player, key: number) {
  if (!halls.includes(key)) return refusal('该榜单暂无榜首');
  if (worshipped(player).has(key)) return refusal('今日已膜拜');
  // The hall is marked before the blessing is given, so that a second request on the same day is
  // refused. A player can be blessed once for each hall a day.
  worshipped(player).add(key);
  return [new m_ranking_worship_toc(), ...reward(player, blessing)];
}

function bestHero(player: Player, roleId: number, typeId: number) {
  const other = othersFor(player).find(({ role_id }) => role_id === roleId);
  // Any id that isn't one of the other players, the player's own included, leads to his own
  // heroes.
  const heroes = other ? heroesOf(other) : ownHeroes(player);
  const best_hero = heroes.find(({ hero_info }) => hero_info.type_id === typeId);
  // If nobody in the line-up has this type, the result is undefined and not a refusal.
  return best_hero ? new m_role_best_hero_toc({ best_hero }) : undefined;
}

// ---- rewards ----

/** The rankings whose rewards are declared here. Others have theirs with their features. */
const rewarded = [
  RankKeys.RANK_KEY_MATCH,
  RankKeys.RANK_KEY_CLIMB_TOWER,
  RankKeys.RANK_KEY_WORLD_BOSS_HURT_MAX,
  RankKeys.RANK_KEY_WORLD_BOSS_HURT_ACC,
  RankKeys.RANK_KEY_LIMIT_TAX,
  RankKeys.RANK_KEY_LIMIT_FIGHT,
  RankKeys.RANK_KEY_EXAM_ACT,
];

/** The ranking lists of the server. */
export const rank = feature()
  .system(id.RANK, { name: '排行榜', about: '看看谁是当世第一。', level: 9, announced: 1 })
  .help(
    133,
    '奖励说明',
    '上榜的主公与军团，可在榜单结算时按名次获得奖励。',
    '奖励通过邮件发放，名次越高，奖励越丰厚。',
    '榜单暂无数据时，率先上榜者即为榜首。',
  )
  .sparseTable(
    tables.cfg_rank_desc,
    Object.entries(rankings).map(([key, { value, desc, isLive = false }]) => ({
      rank_key: Number(key),
      rank_simple: value,
      is_refresh: Number(isLive),
      sort_num: halls.indexOf(Number(key)) + 1,
      desc,
    })),
  )
  .table(
    tables.cfg_rank_rewards,
    rewarded.flatMap((rankKey) => placeRows(usualRewards(rankKey))),
  )
  .answer(m_ranking_simple_tos, (_, player) => summary(player))
  .answer(m_ranking_list_tos, ({ rank_key, server_type }, player) => list(rank_key, player, server_type))
  .answer(m_ranking_worship_tos, ({ rank_key }, player) => worship(player, rank_key))
  .answer(m_role_best_hero_tos, ({ role_id, type_id }, player) => bestHero(player, role_id, type_id))
  .opensWith(ModuleCommand.OPEN_RANK_LIST_DIALOG, () => RankKeys.RANK_KEY_POWER)
  .opensWith(ModuleCommand.OPEN_HERO_ACT_PASS_REWARD_DIALOG, shownList(RankKeys.RANK_KEY_HERO_ACT_HURT))
  .opensWith(ModuleCommand.OPEN_HERO_ACT_LOTTERY_RANK_REWARD_DIALOG, shownList(RankKeys.RANK_KEY_HERO_ACT_LOTTERY))
  .opensWith(ModuleCommand.OPEN_RANK_MORE_TAB_DIALOG, () => [
    [
      [RankKeys.RANK_KEY_TRAINING_WEI, '魏'],
      [RankKeys.RANK_KEY_TRAINING_SU, '蜀'],
      [RankKeys.RANK_KEY_TRAINING_WU, '吴'],
      [RankKeys.RANK_KEY_TRAINING_QUN, '魔'],
    ],
  ]);
