import * as tables from '#core/config/allTables';
import type { Message } from '#core/net/codec';
import { p_kv } from '#core/net/sharedRecords';
import { TitleDataCenter } from '#modules/people/title/TitleDataCenter';
import {
  m_title_list_toc,
  m_title_list_tos,
  m_title_load_toc,
  m_title_load_tos,
  m_title_update_toc,
  p_title,
} from '#modules/people/title/titleMessages';
import { feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { passesPerChapter } from '../campaign/chapters.ts';
import { campaignOf } from '../campaign/progress.ts';
import {
  attack,
  attackIncrease,
  attributeCells,
  type Gain,
  hp,
  hpIncrease,
  magicDefence,
  physicalDefence,
  worthOf,
} from '../items/attributes.ts';
import { royalGains, royalTitle } from '../others.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { hasTakenAll } from '../shop/offersTogether.ts';
import { day, hour, now } from '../time.ts';

/** The titles for players who come often, who win the fifth chapter, or who have taken the last gift of the offers. */
const [visitors, conquerors, buyers] = [3, 4, 6] as const;
/** The titles of the champion of the arena, and of members of a legion that holds a capital. */
export const [champions, governors] = [2, 5] as const;

const badges = (
  [
    { id: champions, get_path: '竞技场每日排名第一获得', gains: [[attack, 1200]] },
    { id: visitors, get_path: '累计登录7天获得', gains: [[hp, 8000]] },
    {
      id: conquerors,
      get_path: '通关第5章获得',
      gains: [
        [attack, 800],
        [hp, 6000],
      ],
    },
    {
      id: governors,
      get_path: '所属军团占领都城期间获得',
      gains: [
        [attack, 2000],
        [hp, 12_000],
        [physicalDefence, 400],
        [magicDefence, 400],
        [attackIncrease, 200],
        [hpIncrease, 200],
      ],
    },
    { id: buyers, get_path: '集齐六份畅游礼包获得', gains: [[attack, 1500]] },
  ] satisfies { id: number; get_path: string; gains: Gain[] }[]
).map((title) => ({ ...title, level: 1, icon: `title_${title.id}` }));

const gainsOf = (titleId: number): readonly Gain[] =>
  titleId === royalTitle ? royalGains : (badges.find(({ id }) => id === titleId)?.gains ?? []);

/** What all heroes gain by the title that the lord wears. */
export const badgeGains = (player: Player) => gainsOf(roleOf(player).base.title.key);

/** How many days the player must have come for the title. */
const wantedDays = 7;
const visitsOf = perPlayer((player) => ({ days: player.isNewcomer ? 0 : wantedDays }));
const countToday = perDay((player) => ++visitsOf(player).days);

/** How many passes bring the title of a won chapter. It lasts a week, and returning players have had it for a while. */
const wantedPasses = 5 * passesPerChapter;
const loanOf = perPlayer((player) => ({ end: player.isNewcomer ? 0 : now() + 3 * day + 5 * hour }));

function lentUntil(player: Player): number {
  if (campaignOf(player).pass < wantedPasses) return 0;
  const loan = loanOf(player);
  loan.end ||= now() + 7 * day;
  return loan.end;
}

/**
 * Until when a player has a title of the contests and wars, which fill this in: 0 for ever, undefined if he hasn't got
 * it.
 */
export const titleEnds = new Map<number, (player: Player) => number | undefined>();

const wonTitles = (player: Player): p_title[] =>
  [...titleEnds].flatMap(([id, endFor]) => {
    const end_time = endFor(player);
    if (end_time === undefined || (end_time > 0 && end_time <= now())) return [];
    return new p_title({ id, level: 1, end_time });
  });

function ownTitles(player: Player): p_title[] {
  countToday(player);
  const end_time = lentUntil(player);
  return [
    ...(visitsOf(player).days >= wantedDays ? [new p_title({ id: visitors, level: 1 })] : []),
    ...(end_time > now() ? [new p_title({ id: conquerors, level: 1, end_time })] : []),
    ...(hasTakenAll(player) ? [new p_title({ id: buyers, level: 1 })] : []),
    ...wonTitles(player),
  ];
}

/** The titles that the player was told of. */
const toldOf = perPlayer((player) => ({ titles: ownTitles(player) }));

function tellAll(player: Player): m_title_list_toc {
  const title_list = ownTitles(player);
  toldOf(player).titles = title_list;
  return new m_title_list_toc({ title_list });
}

/** Tells the player of titles that he has won or lost. One that he has lost isn't worn any more. */
function tellOfNews(player: Player): Message[] {
  const before = toldOf(player).titles;
  const { title_list } = tellAll(player);
  const without = (titles: readonly p_title[], others: readonly p_title[]) =>
    titles.filter(({ id }) => others.every((other) => other.id !== id));
  const won = without(title_list, before);
  const lost = without(before, title_list);
  const kept = title_list.filter(({ id }) => before.some((title) => title.id === id));
  const isLonger = kept.some(({ id, end_time }) => before.some((one) => one.id === id && one.end_time !== end_time));
  const { UPDATE_TYPE_ADD, UPDATE_TYPE_DEL } = TitleDataCenter;
  const told = (update_type: number) => (title: p_title) => new m_title_update_toc({ update_type, title });
  return [
    // The player has done nothing for a longer time, so the list comes without a word about it.
    ...(isLonger ? [new m_title_list_toc({ title_list: kept })] : []),
    ...won.map(told(UPDATE_TYPE_ADD)),
    ...lost.map(told(UPDATE_TYPE_DEL)),
    ...lost.filter(({ id }) => id === roleOf(player).base.title.key).map(({ id }) => wearTitle(player, id)),
    ...(won.length > 0 ? wearBest(player, title_list) : []),
  ];
}

/**
 * Lets the lord wear the title that brings most after a new one was won, as the player expects to have what it brings.
 */
function wearBest(player: Player, owned: readonly p_title[]): Message[] {
  const worthOfTitle = (id: number) => worthOf(gainsOf(id));
  const [best] = owned.map(({ id }) => id).sort((a, b) => worthOfTitle(b) - worthOfTitle(a));
  const isBetter = best !== undefined && worthOfTitle(best) > worthOfTitle(roleOf(player).base.title.key);
  return isBetter ? [wearTitle(player, best)] : [];
}

/** Puts a title on, or takes it off if the lord wears it. */
function wearTitle(player: Player, title_id: number): m_title_load_toc {
  const { base } = roleOf(player);
  const isWorn = base.title.key === title_id;
  base.title = isWorn ? new p_kv() : new p_kv({ key: title_id, val: 1 });
  return new m_title_load_toc({ op_type: isWorn ? 2 : 1, title: base.title });
}

/** The titles that players can win and wear. */
export const titles = feature()
  .sparseTable(
    tables.cfg_title,
    badges.map(({ gains, ...row }) => ({ ...row, ...attributeCells(gains) })),
  )
  .answer(m_title_list_tos, (_, player) => tellAll(player))
  .answer(m_title_load_tos, ({ title_id }, player) =>
    ownTitles(player).some(({ id }) => id === title_id) ? wearTitle(player, title_id) : refusal('未拥有该称号'),
  )
  .enter((player) => {
    toldOf(player);
    return undefined;
  })
  .afterwards(tellOfNews)
  // Every second, as his legion may win a title without him, and this should come with the news of that.
  .happens(1, tellOfNews);
