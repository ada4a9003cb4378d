import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_kv, p_kv3 } from '#core/net/sharedRecords';
import { m_hero_update_list_toc } from '#modules/heroes/hero/heroMessages';
import {
  drawsOf,
  m_lottery_info_toc,
  m_lottery_info_tos,
  m_lottery_score_fetch_toc,
  m_lottery_score_fetch_tos,
  m_lottery_start_toc,
  m_lottery_start_tos,
  m_lottery_wish_info_toc,
  m_lottery_wish_info_tos,
  m_lottery_wish_tos,
  p_lottery_free_info,
  p_lottery_wish_info,
} from '#modules/heroes/lottery/lotteryMessages';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { random } from '../../art/random.ts';
import { people, personWith } from '../../content/people.ts';
import { feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, pay, reward, rewardCells, shortage } from '../costs.ts';
import { Career, careerOf } from '../fighters.ts';
import { bagOf, gain, save, wayInto } from '../items/items.ts';
import { anyHeroChip, chipOf, wayTo, wine } from '../items/itemTypes.ts';
import { pairsOf } from '../pairs.ts';
import { refusal } from '../refusal.ts';
import { hasPlayedToday } from '../stages.ts';
import { serverDayOf } from '../start/serverDays.ts';
import { midnight, now, today } from '../time.ts';
import { comingHeroes, lastComes, lateHeroes, rosterOf } from './heroes.ts';
import { chipsPerHero, welcome } from './joining.ts';

/** The item that pays for a draw of rare heroes. */
export const seekingToken = 12000022;
const refiningStone = ItemConst.COST_JIAN_LIAN_SHI_1;

// ---- the kinds of draws ----

interface Kind {
  readonly type: number;
  readonly token: number;
  readonly freeDraws: number;
  /** How many heroes the player can wish for. */
  readonly wishes: number;
  /** The heroes who can be drawn. */
  readonly heroes: readonly number[];
  /** The heroes of whom one comes with the last draw of the cycle. */
  readonly rareHeroes: readonly number[];
  /** After how many draws a hero comes at the latest, and after how many a rare one. */
  readonly cycle: readonly [heroes: number, rare: number];
}

/** The item that pays for a common draw. */
export const callingToken = 12000021;

/** The items that pay for the draws of a nation's heroes, and for those of the best ones. */
export const rareTokens = [12000026, 12000070] as const;
const wayToRareTokens = String(wayInto(ShopVO.BI_WU_GAOJI));

const tokens = [
  { type_id: callingToken, name: '招贤令', icon: 'token_1', color: 3, get_path: String(wayTo.dailyBoxes) },
  { type_id: seekingToken, name: '求贤令', icon: 'token_2', color: 5, get_path: String(wayInto(ShopVO.XUN_BAO_SHOP)) },
  { type_id: rareTokens[0], name: '将军令', icon: 'token_3', color: 5, get_path: wayToRareTokens },
  { type_id: rareTokens[1], name: '战魂令', icon: 'token_4', color: 6, get_path: wayToRareTokens },
] as const;

export const ofQuality = (...qualities: number[]) =>
  people.filter(({ quality }) => qualities.includes(quality)).map(({ id }) => id);
const ofNation = (nation: number, ...qualities: number[]) =>
  ofQuality(...qualities).filter((id) => Math.floor(id / 100_000) === nation);

const common = 0;
/** The type of the draws for rare heroes. */
const advanced = 1;
/** The type of the draws for war souls. The draws of the four nations have the numbers in between. */
const souls = 6;

const kinds: readonly Kind[] = [
  {
    type: common,
    token: tokens[0].type_id,
    freeDraws: 3,
    wishes: 0,
    heroes: ofQuality(1, 2, 3, 4),
    rareHeroes: ofQuality(5),
    cycle: [5, 50],
  },
  {
    type: advanced,
    token: tokens[1].type_id,
    freeDraws: 1,
    wishes: 2,
    heroes: ofQuality(4, 5, 6),
    rareHeroes: ofQuality(6),
    cycle: [5, 40],
  },
  ...[1, 2, 3, 4].map((nation) => ({
    type: advanced + nation,
    token: tokens[2].type_id,
    freeDraws: 0,
    wishes: 1,
    heroes: ofNation(nation, 4, 5, 6),
    rareHeroes: ofNation(nation, 6),
    cycle: [5, 30] as const,
  })),
  {
    type: souls,
    token: tokens[3].type_id,
    freeDraws: 0,
    wishes: 0,
    heroes: ofQuality(6),
    rareHeroes: ofQuality(6),
    cycle: [5, 60],
  },
];
/** The heroes whom a newcomer gets by certain draws for rare heroes: 赵云 first, and later 张飞. */
const newcomersHeroes = new Map([
  [1, 230301],
  [4, 210201],
]);

const kindOf = (type: number) => kinds.find((kind) => kind.type === type);

const scorePerDraw = 10;
const boxes = [200, 500, 1000].map((score, index, all) => ({
  score,
  client_pro_num: all[index - 1] ?? 0,
  rewards: [[tokens[1].type_id, 5 * (index + 1)] as const, [wine, 20] as const],
}));

// ---- what the server keeps of a player ----

interface Wish {
  hero: number;
  /** The day on which the wished hero has come. On the next day the player can get him again. */
  metOn: number;
}

const firstOf = (heroes: readonly number[], num: number) => heroes.slice(0, num).map((hero) => ({ hero, metOn: 0 }));
const isMet = ({ metOn }: Wish) => metOn === today();

const drawsBefore = (type: number) => (type === advanced ? 33 : 12);

const tavernOf = perPlayer((player) => {
  const { isNewcomer } = player;
  for (const { type_id } of tokens) {
    if (isNewcomer) bagOf(player).add(type_id, type_id === seekingToken ? 2 : 3);
    else save(player, type_id, 36);
  }
  return {
    score: isNewcomer ? 0 : 160,
    opened: [] as number[],
    /** The heroes whom a newcomer has got by common draws. */
    newFaces: [] as number[],
    /** How many draws the player has made, by type. */
    draws: new Map(kinds.map(({ type }) => [type, isNewcomer ? 0 : drawsBefore(type)])),
    wishes: new Map<number, Wish[]>(
      hasPlayedToday(player)
        ? kinds.map(({ type, wishes, heroes }) => [type, firstOf(whoMayCome(player, heroes), wishes)])
        : [],
    ),
  };
});

/** How many free draws the player has used today, by type. Returning players have kept the best one. */
const freeDrawsOf = perDay(
  (player, isFirst) => new Map<number, number>(isFirst && hasPlayedToday(player) ? [[common, 3]] : []),
);

/** For how many seconds after a free draw the next one doesn't light a red point. */
const restAfterFreeDraw = 300;
/** The times of the last free draws, by type. */
const lastFreeDrawsOf = perPlayer(() => new Map<number, number>());

const wishInfo = (player: Player, type: number) =>
  new p_lottery_wish_info({
    lottery_type: type,
    hero_list: (tavernOf(player).wishes.get(type) ?? []).map(
      (wish) => new p_kv({ key: wish.hero, val: Number(isMet(wish)) }),
    ),
  });

function info(player: Player): m_lottery_info_toc {
  const { score, opened, draws } = tavernOf(player);
  return new m_lottery_info_toc({
    lottery_score: score,
    fetched_scores: opened,
    free_lottery_times: kinds.map(
      ({ type, freeDraws }) =>
        new p_lottery_free_info({
          lottery_type: type,
          lottery_times: freeDrawsOf(player).get(type) ?? 0,
          max_times: freeDraws,
          last_free_time: lastFreeDrawsOf(player).get(type) ?? 0,
          cfg_count: restAfterFreeDraw,
          next_reset_free_time: midnight(today() + 1),
        }),
    ),
    lottery_times: pairsOf(draws),
    wish_list: kinds.filter(({ wishes }) => wishes > 0).map(({ type }) => wishInfo(player, type)),
  });
}

// ---- drawing ----

/** The kinds of results of a draw: a whole hero, or an item. */
export const wholeHero = 1;
export const anItem = 2;

/** The heroes whom the player can't draw yet, as the story brings them later. The campaign fills this in. */
export const awayFrom = { current: (_: Player): readonly number[] => [] };

/**
 * The heroes who can come to the player today. Those who are held back on a young server only come to players who have
 * them.
 */
export function whoMayCome(player: Player, heroes: readonly number[]): number[] {
  const day = serverDayOf(player);
  const late = heldBack.find(({ min_day, max_day }) => min_day <= day && day <= max_day)?.heroes ?? [];
  const owned = rosterOf(player).map(({ type_id }) => type_id);
  const away = awayFrom.current(player);
  return heroes.filter((hero) => !away.includes(hero) && (!late.includes(hero) || owned.includes(hero)));
}

/** Looks like chance, but follows from the number of draws. */
export const pick = <Value>(values: readonly Value[], draw: number) => random(`draw ${draw}`).pick(values);

const isCamp = (type: number) => type > advanced && type < souls;
const drawnInCamps = (player: Player) =>
  [...tavernOf(player).draws].reduce((sum, [type, draws]) => sum + (isCamp(type) ? draws : 0), 0);

/**
 * The hero whom a newcomer gets by his first draw from a nation: a striker beside 赵云 if there is one, so that not all
 * depends on 赵云.
 */
function championFor(player: Player, type: number): number | undefined {
  const known = rosterOf(player).map(({ type_id }) => type_id);
  const strangers = whoMayCome(player, ofNation(type - advanced, 5)).filter((hero) => !known.includes(hero));
  return strangers.find((hero) => careerOf({ id: hero }) === Career.Striker) ?? strangers[0];
}

/**
 * The hero who comes to a newcomer with a certain draw, whatever chance says; undefined for most draws. The first draw
 * from a nation brings a striker. Common draws bring the plain heroes whom he doesn't have yet, 于吉 as soon as he has
 * been beaten. When he has them all, the first promised hero is a better one.
 */
function destinedFor(player: Player, type: number, count: number): number | undefined {
  if (!player.isNewcomer) return undefined;
  if (type === advanced) return newcomersHeroes.get(count);
  if (isCamp(type)) return drawnInCamps(player) === 1 ? championFor(player, type) : undefined;
  if (type !== common) return undefined;
  const { newFaces } = tavernOf(player);
  const known = [...newFaces, ...rosterOf(player).map(({ type_id }) => type_id)];
  const strangersOf = (heroes: readonly number[]) => whoMayCome(player, heroes).filter((hero) => !known.includes(hero));
  const { heroes, rareHeroes, cycle } = kindOf(common)!;
  const [newFace = count === cycle[0] ? pick(strangersOf(rareHeroes), count) : undefined] = strangersOf(heroes);
  // Noted at once, so that ten draws together don't bring the hero twice.
  if (newFace) newFaces.push(newFace);
  return newFace;
}

/** What a draw brings, by its place in the cycle. Only common draws bring stones. */
function turnOf({ type, cycle: [often, rare] }: Kind, count: number): 'rare' | 'hero' | 'chips' | 'stones' {
  if (count % rare === 0) return 'rare';
  if (count % often === 0) return 'hero';
  return type !== common || count % 2 === 1 ? 'chips' : 'stones';
}

/** Wishes come true when a rare hero comes, and at the latest with each tenth draw. */
const wishEvery = 10;

/** Makes one draw. `before` are the results of those that were made together with it. */
function drawOne(kind: Kind, player: Player, before: readonly p_kv3[]): p_kv3 {
  const { type, heroes: all, rareHeroes } = kind;
  const { draws, wishes } = tavernOf(player);
  const count = draws.get(type)! + 1;
  draws.set(type, count);
  const turn = turnOf(kind, count);
  const heroes = whoMayCome(player, turn === 'rare' ? rareHeroes : all);
  const destined = turn === 'rare' ? undefined : destinedFor(player, type, count);
  if (destined) return new p_kv3({ key: wholeHero, val: destined, three: 1 });
  if (turn === 'stones') return someStones;
  const hero = pick(turn === 'chips' ? heroes : preferStrangers(player, heroes, before), count);
  if (turn === 'chips') return new p_kv3({ key: anItem, val: chipOf(hero), three: 5 });
  const meetsWish = rareHeroes.includes(hero) || count % wishEvery === 0;
  // If a rare hero was promised, a wish for a plainer one has to wait.
  const canCome = (one: Wish) => !isMet(one) && heroes.includes(one.hero);
  const wish = meetsWish ? wishes.get(type)?.find(canCome) : undefined;
  if (wish) wish.metOn = today();
  return new p_kv3({ key: wholeHero, val: wish?.hero ?? hero, three: 1 });
}

/** Prefers heroes whom the player doesn't have yet, for draws that promise a hero. */
function preferStrangers(player: Player, heroes: readonly number[], before: readonly p_kv3[]): readonly number[] {
  const drawn = before.filter(({ key }) => key === wholeHero).map(({ val }) => val);
  const known = new Set([...rosterOf(player).map(({ type_id }) => type_id), ...drawn]);
  const strangers = heroes.filter((hero) => !known.has(hero));
  return strangers.length > 0 ? strangers : heroes;
}

const someStones = new p_kv3({ key: anItem, val: refiningStone, three: 2 });

/** Heroes of so high a quality are shown on a screen of their own each time. */
const great = ofQuality(5, 6);

/** Turns heroes whom the player has already into chips, but for those who are `always` shown. */
export function withoutOldFaces(player: Player, gains: readonly p_kv3[], always: readonly number[] = []): p_kv3[] {
  const known = new Set(rosterOf(player).map(({ type_id }) => type_id));
  return gains.map((gained) => {
    const { key, val } = gained;
    if (key !== wholeHero || always.includes(val)) return gained;
    if (known.has(val)) return new p_kv3({ key: anItem, val: chipOf(val), three: chipsPerHero });
    known.add(val);
    return gained;
  });
}

/** Gives the player the results of a draw. Heroes whom he has already come as chips. */
export function receive(player: Player, gains: readonly p_kv3[]): Message[] {
  return gains.flatMap(({ key, val, three }) => {
    if (key !== wholeHero) return gain(player, val, three);
    const joined = welcome(player, val);
    // The screen of the draw shows the hero, so no window is needed.
    for (const one of joined) if (one instanceof m_hero_update_list_toc) one.is_show_win = false;
    return joined;
  });
}

function start(player: Player, { lottery_type, times_type }: m_lottery_start_tos): Message | Message[] {
  const kind = kindOf(lottery_type);
  const tavern = tavernOf(player);
  if (!kind) return refusal('招募尚未开启');
  const times = drawsOf(times_type);
  const used = freeDrawsOf(player).get(kind.type) ?? 0;
  const isFree = times === 1 && used < kind.freeDraws;
  const price: Price[] = isFree ? [] : [[kind.token, times]];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  if (isFree) {
    freeDrawsOf(player).set(kind.type, used + 1);
    lastFreeDrawsOf(player).set(kind.type, now());
  }
  const drawn: p_kv3[] = [];
  while (drawn.length < times) drawn.push(drawOne(kind, player, drawn));
  const gains = withoutOldFaces(player, drawn, great);
  if (kind.type !== common && kind.type !== souls) tavern.score += scorePerDraw * times;
  const answer = new m_lottery_start_toc({ lottery_type, times_type, gains });
  return [...paid, answer, ...receive(player, gains), gain(player, wine, times)];
}

function openBox(player: Player, score: number): Message | Message[] {
  const tavern = tavernOf(player);
  const box = boxes[tavern.opened.length];
  if (box?.score !== score || tavern.score < score) return refusal('积分不足');
  tavern.opened.push(score);
  return [
    ...reward(player, box.rewards),
    new m_lottery_score_fetch_toc({ lottery_score: tavern.score, fetched_gift_scores: tavern.opened }),
  ];
}

function wish(player: Player, { lottery_type, hero_type_list }: m_lottery_wish_tos): Message {
  const kind = kindOf(lottery_type);
  const heroes = whoMayCome(player, kind?.heroes ?? []);
  if (!kind || !hero_type_list.every((hero) => heroes.includes(hero))) return refusal('该武将不在招募之列');
  const { wishes } = tavernOf(player);
  const met = (wishes.get(lottery_type) ?? []).filter(isMet);
  const wished = [...new Set(hero_type_list)].slice(0, kind.wishes);
  wishes.set(
    lottery_type,
    wished.map((hero) => met.find((wish) => wish.hero === hero) ?? { hero, metOn: 0 }),
  );
  return new m_lottery_wish_info_toc({ info: wishInfo(player, lottery_type) });
}

// ---- tables ----

/** The chances of all results, in percent: counted over so many draws that the cycle comes out even. */
function chancesOf(kind: Kind) {
  const { heroes, rareHeroes, cycle } = kind;
  const draws = 4 * cycle[1];
  const turns = numbersFrom(1, draws).map((count) => turnOf(kind, count));
  const share = (turn: ReturnType<typeof turnOf>) => (100 * turns.filter((one) => one === turn).length) / draws;
  const of = (hero: number, among: readonly number[], turn: 'rare' | 'hero') =>
    among.includes(hero) ? share(turn) / among.length : 0;
  return [
    ...[...new Set([...heroes, ...rareHeroes])].map((hero) => ({
      hero_id: hero,
      show_name: nameOf(hero),
      chance: of(hero, heroes, 'hero') + of(hero, rareHeroes, 'rare'),
    })),
    { hero_id: anyHeroChip, show_name: '武将碎片×5', chance: share('chips') },
    { hero_id: refiningStone, show_name: '精炼石×2', chance: share('stones') },
  ].filter(({ chance }) => chance > 0);
}

const within = 'num次内';
const nameOf = (hero: number) => personWith(hero).name;
const price = (token: number, num: number) => cellOf([token, num] satisfies Price);

/** The heroes who can't be drawn on some days of the server. */
const heldBack = [
  { min_day: 1, max_day: 40, heroes: comingHeroes },
  { min_day: 41, max_day: 75, heroes: comingHeroes.slice(1) },
  { min_day: 76, max_day: lastComes - 1, heroes: comingHeroes.slice(2) },
];

/** The tavern: all ways to recruit heroes. */
export const lottery = feature()
  .system(id.LOTTERY_NORMAL, { name: '酒馆', about: '招募武将与碎片。' })
  .sparseTable(
    tables.cfg_item,
    tokens.map((token, index) => ({
      ...token,
      big_type: 1,
      bag_page_id: 2,
      trans_attr: '0',
      params_list: '0',
      desc: '在酒馆中招募武将时使用。',
      // The tavern has a page for each type.
      link: `${id.LOTTERY_NORMAL}|${index + 1}`,
    })),
  )
  .table(
    tables.cfg_lottery_ext,
    kinds.map(({ type, token }) => ({
      lottery_type: type,
      cost_1: price(token, 1),
      cost_10: price(token, 10),
      gains: price(wine, 1),
    })),
  )
  .table(
    tables.cfg_lottery_times,
    kinds.flatMap((kind) => {
      const { type, cycle } = kind;
      const rare = cycle[1];
      // For war souls, and at the end of a nation's cycle, the client shows this text without the number of draws, so
      // it has to say that itself.
      const oftenWhen = type === souls ? within : '';
      const rareWhen = type > advanced ? within : '';
      const best = type === common ? '红将' : '金将';
      return [
        ...numbersFrom(1, rare - 1)
          .filter((times) => turnOf(kind, times) === 'hero')
          .map((times) => ({
            lottery_type: type,
            times,
            // The draws of war souls show the chips of heroes above this text.
            show_desc: type === souls ? `${within}必得完整武将` : `必得武将，num次内必得${best}`,
            show_desc2: `${oftenWhen}必得武将`,
          })),
        { lottery_type: type, times: rare, show_desc: `num次内必得${best}`, show_desc2: `${rareWhen}必得稀有武将` },
      ];
    }),
  )
  .table(
    tables.cfg_lottery_score,
    boxes.map(({ score, client_pro_num, rewards }) => ({
      score,
      client_pro_num,
      ...rewardCells(rewards),
    })),
  )
  .table(
    tables.cfg_lottery_wish,
    kinds
      .filter(({ wishes }) => wishes > 0)
      .map(({ type, wishes }) => ({
        lottery_type: type,
        num: wishes,
        desc: '可指定 num名武将，招募到稀有武将时优先获得',
        clean: 1,
      })),
  )
  .table(
    tables.cfg_lottery_show,
    kinds.flatMap((kind) =>
      chancesOf(kind).map(({ chance, ...row }, id) => ({
        ...row,
        lottery_type: kind.type,
        id,
        weight: `${chance.toFixed(2)}%`,
      })),
    ),
  )
  .table(
    tables.cfg_lottery_day_limit,
    heldBack.map(({ heroes, ...days }, index) => ({
      ...days,
      id: index + 1,
      limit_hero_list: heroes.join('|'),
      limit_hero_show: lateHeroes.slice(0, 6).join('|'),
    })),
  )
  .table(tables.cfg_game_desc, [
    { id: 35, desc: '每次招募按下列概率获得奖励。已拥有的武将会转化为碎片，十连招募必得一名武将。' },
  ])
  .answer(m_lottery_info_tos, (_, player) => info(player))
  .answer(m_lottery_start_tos, (request, player) => start(player, request))
  .answer(m_lottery_score_fetch_tos, ({ lottery_score }, player) => openBox(player, lottery_score))
  .answer(m_lottery_wish_tos, (request, player) => wish(player, request))
  .answer(m_lottery_wish_info_tos, ({ lottery_type }, player) => {
    return new m_lottery_wish_info_toc({ info: wishInfo(player, lottery_type) });
  })
  .enter((player) => {
    tavernOf(player);
    return [...tokens.map(({ type_id }) => gain(player, type_id, 0))];
  })
  .opensWith(ModuleCommand.OPEN_LOTTERY_DIALOG, () => ({ child_id: 1 }))
  .opensWith(ModuleCommand.OPEN_LOTTERY_GAIN_DIALOG, () => ({
    lottery_type: 1,
    times_type: 10,
    gains: people
      .slice(0, 10)
      .map(({ id }) => ({ gainType: wholeHero, isHero: true, isHasHero: false, type_id: id, num: 1 })),
  }))
  .opensWith(ModuleCommand.OPEN_LOTTERY_WISH_DIALOG, () => ({ lottery_type: 1 }));
