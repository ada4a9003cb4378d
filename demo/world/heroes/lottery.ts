import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import type { p_kv3 } from '#core/net/sharedRecords';
import {
  drawsOf,
  m_lottery_info_tos,
  m_lottery_score_fetch_toc,
  m_lottery_score_fetch_tos,
  m_lottery_start_toc,
  m_lottery_start_tos,
  m_lottery_wish_info_toc,
  m_lottery_wish_info_tos,
  m_lottery_wish_tos,
} from '#modules/heroes/lottery/lotteryMessages';
import { people, personWith } from '../../content/people.ts';
import { feature, type Player } from '../../server/World.ts';
import { cellOf, type Price, pay, reward, rewardCells, shortage } from '../costs.ts';
import { anyHeroChip } from '../items/chips.ts';
import { gain } from '../items/items.ts';
import { itemOf, wine } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { now } from '../time.ts';
import { advanced, common, type Kind, kindOf, kinds, materials, souls, tokens, turnOf } from './drawKinds.ts';
import { drawOne, great, receive, wholeHero, withoutOldFaces } from './draws.ts';
import { lateHeroes } from './heroes.ts';
import { freeDrawsOf, heldBack, info, isMet, lastFreeDrawsOf, tavernOf, whoMayCome, wishInfo } from './tavern.ts';

const scorePerDraw = 10;
const boxes = [200, 500, 1000].map((score, index, all) => ({
  score,
  client_pro_num: all[index - 1] ?? 0,
  rewards: [[tokens[1].type_id, 5 * (index + 1)] as const, [wine, 20] as const],
}));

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
    ...materials.map(([typeId, num]) => ({
      hero_id: typeId,
      show_name: `${itemOf(typeId)!.name}×${num}`,
      chance: share('materials') / materials.length,
    })),
  ].filter(({ chance }) => chance > 0);
}

const within = 'num次内';
const nameOf = (hero: number) => personWith(hero).name;
const price = (token: number, num: number) => cellOf([token, num] satisfies Price);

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
