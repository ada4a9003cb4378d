import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { p_maze_hero } from '#core/net/sharedRecords';
import { borrowed } from '#modules/adventures/maze/MazeDataCenter';
import { ERentHeroOption } from '#modules/adventures/rentHero/RentHeroDataCenter';
import {
  m_rent_hero_list_toc,
  m_rent_hero_list_tos,
  m_rent_hero_look_toc,
  m_rent_hero_look_tos,
  m_rent_hero_op_toc,
  m_rent_hero_op_tos,
  p_rent_hero,
} from '#modules/adventures/rentHero/rentHeroMessages';
import { personWith } from '../../content/people.ts';
import { type Answers, feature, type Player, perDay } from '../../server/World.ts';
import { type Price, reward } from '../costs.ts';
import { heroOf, rosterOf } from '../heroes/heroes.ts';
import { others } from '../others.ts';
import { sendGoods } from '../people/letter.ts';
import { heroesOf, traineesOf } from '../people/profile.ts';
import { refusal } from '../refusal.ts';
import { change } from '../role.ts';
import { hasPlayedToday } from '../stages.ts';
import { betweenCalls, today } from '../time.ts';
import { comeAlong, journeyOf } from './mazeJourney.ts';

const { COST_HERO_EXP, COST_SILVER } = ItemConst;

const mostBorrowers = 5;
/** Borrowed heroes may have so much of the power of the player's strongest one, in percent. */
const powerRate = 120;
const firstLent = 950_000;
const fineQuality = 4;

const isFine = (typeId: number) => personWith(typeId).quality >= fineQuality;

/**
 * The heroes whom other players lend, one from each. Their ids differ from those of the player's heroes. Every other
 * one is still in training, so that beginners find somebody, too.
 */
const lent = others.slice(0, 12).flatMap((lender, index) => {
  const isGrown = index % 2 === 0;
  const heroes = isGrown ? heroesOf(lender) : traineesOf({ ...lender, level: 5 * (index + 1) });
  const profile = heroes.find(({ hero_info }) => isFine(hero_info.type_id));
  if (!profile) return [];
  const hero_id = firstLent + index;
  profile.hero_info.hero_id = hero_id;
  const owner = { owner_role_id: lender.role_id, owner_role_name: lender.role_name };
  return [{ profile, isGrown, offer: new p_rent_hero({ ...owner, hero_id, hero: profile.hero_info }) }];
});

/** The heroes who are lent today. Each day another one of the strong ones has been borrowed too often. */
function lentToday(): typeof lent {
  for (const [index, { offer, isGrown }] of lent.entries()) {
    offer.used_times = (Math.floor(index / 2) + today()) % (isGrown ? mostBorrowers + 1 : mostBorrowers);
  }
  return lent;
}

/** The hero whom the player lends today, and how many have borrowed him. */
const lendingOf = perDay((player, isFirst) => {
  const hero = isFirst && hasPlayedToday(player) ? rosterOf(player).find(({ type_id }) => isFine(type_id)) : undefined;
  return { heroId: hero?.hero_id ?? 0, borrowers: 0 };
});

const borrowedBy = (player: Player) =>
  lent.filter(({ offer }) => journeyOf(player).guests.some(({ hero }) => hero.hero_id === offer.hero_id));

const isTaken = ({ used_times }: p_rent_hero) => used_times >= mostBorrowers;

function isTooStrong({ hero }: p_rent_hero, player: Player): boolean {
  const strongest = Math.max(...rosterOf(player).map(({ power }) => power));
  return hero.power > (strongest * powerRate) / 100;
}

/** The heroes whom the player sees: first those whom he can borrow, and among them the strongest. */
function offersFor(player: Player): p_rent_hero[] {
  const isOutOfReach = (offer: p_rent_hero) => Number(isTaken(offer) || isTooStrong(offer, player));
  return lentToday()
    .map(({ offer }) => offer)
    .sort((a, b) => isOutOfReach(a) - isOutOfReach(b) || b.hero.power - a.hero.power);
}

function list(player: Player): m_rent_hero_list_toc {
  const { heroId } = lendingOf(player);
  return new m_rent_hero_list_toc({
    lent_hero_id: heroId ? [heroId] : [],
    all_heroes: offersFor(player),
    borrow_heroes: borrowedBy(player).map(({ offer }) => offer),
  });
}

function borrow(player: Player, heroId: number): Answers {
  const offer = lentToday().find((one) => one.offer.hero_id === heroId)?.offer;
  if (!offer) return refusal('该武将已被召回');
  if (borrowedBy(player).length > 0) return refusal('今日已租借过武将');
  if (isTaken(offer)) return refusal('该武将的助阵人数已满');
  if (isTooStrong(offer, player)) return refusal('该武将战力过高，无法租借');
  const borrow_hero = new p_rent_hero({ ...offer, used_times: offer.used_times + 1 });
  return [
    comeAlong(player, new p_maze_hero({ type: borrowed, hero: offer.hero })),
    new m_rent_hero_op_toc({ op_type: ERentHeroOption.borrow, borrow_hero }),
  ];
}

const gains: readonly Price[] = [
  [COST_SILVER, 20_000],
  [COST_HERO_EXP, 500],
];

function lend(player: Player, heroId: number): Answers {
  const lending = lendingOf(player);
  const hero = heroOf(player, heroId);
  if (!hero || !isFine(hero.type_id)) return refusal('只能派遣橙色或更高品质的武将');
  if (lending.heroId > 0) return refusal('今日已派遣过武将');
  lending.heroId = heroId;
  return [new m_rent_hero_op_toc({ op_type: ERentHeroOption.send, lent_hero_id: heroId }), ...reward(player, gains)];
}

const familyContribution = 16;
const thanks = 30;

/** Lets somebody borrow the player's hero now and then, which is told in his legion. */
function lookForHelp(player: Player): Message[] {
  const lending = lendingOf(player);
  const hero = heroOf(player, lending.heroId);
  if (!hero || lending.borrowers >= mostBorrowers) return [];
  const { role_name } = others[(lending.heroId + 3 * lending.borrowers++) % others.length];
  const text = `${role_name}租借了主公的${personWith(hero.type_id).name}，主公获得军团贡献${thanks}点。`;
  return [change(player, 'family_contrib', familyContribution, thanks), sendGoods(player, '武将助阵', text, [])];
}

/** Heroes whom players lend to each other for the maze. */
export const rentHero = feature()
  .table(tables.cfg_rent_hero_misc, [
    { key: 'max_used_time', value: String(mostBorrowers) },
    { key: 'max_power_rate', value: String(powerRate) },
  ])
  .answer(m_rent_hero_list_tos, (_, player) => list(player))
  .answer(m_rent_hero_op_tos, ({ op_type, hero_id }, player) =>
    op_type === ERentHeroOption.send ? lend(player, hero_id) : borrow(player, hero_id),
  )
  .answer(m_rent_hero_look_tos, ({ hero_id }) => {
    const profile = lent.find(({ offer }) => offer.hero_id === hero_id)?.profile;
    return profile ? new m_rent_hero_look_toc({ hero: profile }) : refusal('该武将已被召回');
  })
  .othersDo(betweenCalls, lookForHelp);
