import { Career } from '#core/constants/Career';
import type { Message } from '#core/net/codec';
import { p_kv3 } from '#core/net/sharedRecords';
import { m_hero_update_list_toc } from '#modules/heroes/hero/heroMessages';
import { random } from '../../art/random.ts';
import type { Player } from '../../server/World.ts';
import { careerOf, nationOf } from '../fighters.ts';
import { chipOf } from '../items/chips.ts';
import { gain } from '../items/items.ts';
import { today } from '../time.ts';
import { advanced, common, type Kind, kindOf, materials, ofNation, ofQuality, souls, turnOf } from './drawKinds.ts';
import { rosterOf } from './heroes.ts';
import { chipsPerHero, welcome } from './joining.ts';
import { firstTokens, isMet, tavernOf, whoMayCome } from './tavern.ts';

// ---- drawing ----

/** The kinds of results of a draw: a whole hero, or an item. */
export const wholeHero = 1;
export const anItem = 2;

const whole = (hero: number) => new p_kv3({ key: wholeHero, val: hero, three: 1 });
const chips = (hero: number) => new p_kv3({ key: anItem, val: chipOf(hero), three: 5 });

const [zhaoYun, zhangFei, zhugeLiang] = [230301, 210201, 240401];
/**
 * What a newcomer gets by his first draws for rare heroes: between those who join him, chips of two who will. More heroes
 * than these would win him the fight against 华雄, which he has to lose.
 */
const newcomersDraws = [whole(zhaoYun), chips(zhangFei), chips(zhugeLiang), whole(zhangFei)];

/** Looks like chance, but follows from the number of draws. */
export const pick = <Value>(values: readonly Value[], draw: number) => random(`draw ${draw}`).pick(values);

const isCamp = (type: number) => type > advanced && type < souls;
const drawnInCamps = (player: Player) =>
  [...tavernOf(player).draws].reduce((sum, [type, draws]) => sum + (isCamp(type) ? draws : 0), 0);

/**
 * The famous hero whom a newcomer gets for one of his first tokens for the camps: a striker beside 赵云 if there is one,
 * so that not all depends on 赵云.
 */
function championFor(player: Player, type: number, before: readonly p_kv3[]): number | undefined {
  const famous = [5, 6, 4].flatMap((quality) => ofNation(type - advanced, quality));
  const strangers = preferStrangers(player, whoMayCome(player, famous), before);
  return strangers.find((hero) => careerOf({ id: hero }) === Career.Striker) ?? strangers[0];
}

/** Those of the nation to which most of the player's heroes belong: beside these, a new one costs no bonus. */
function compatriots(player: Player, heroes: readonly number[]): readonly number[] {
  const countOf = (hero: number) =>
    rosterOf(player).filter(({ type_id: id }) => nationOf({ id }) === nationOf({ id: hero })).length;
  const most = Math.max(...heroes.map(countOf));
  return heroes.filter((hero) => countOf(hero) === most);
}

/**
 * The hero who comes to a newcomer with a certain draw, whatever chance says; undefined for most draws. Each token for
 * the camps that he begins with brings a famous one. Common draws bring the plain heroes whom he doesn't have yet, 于吉
 * as soon as he has been beaten. When he has them all, the first promised hero is a better one, who fits in with them.
 */
function destinedFor(player: Player, type: number, count: number, before: readonly p_kv3[]): number | undefined {
  if (!player.isNewcomer) return undefined;
  if (isCamp(type)) return drawnInCamps(player) <= firstTokens ? championFor(player, type, before) : undefined;
  if (type !== common) return undefined;
  const { newFaces } = tavernOf(player);
  const known = [...newFaces, ...rosterOf(player).map(({ type_id }) => type_id)];
  const strangersOf = (heroes: readonly number[]) => whoMayCome(player, heroes).filter((hero) => !known.includes(hero));
  const { heroes, rareHeroes, cycle } = kindOf(common)!;
  const better = () => pick(compatriots(player, strangersOf(rareHeroes)), count);
  const [newFace = count === cycle[0] ? better() : undefined] = strangersOf(heroes);
  // Noted at once, so that ten draws together don't bring the hero twice.
  if (newFace) newFaces.push(newFace);
  return newFace;
}

/** Wishes come true when a rare hero comes, and at the latest with each tenth draw. */
const wishEvery = 10;

/** Makes one draw. `before` are the results of those that were made together with it. */
export function drawOne(kind: Kind, player: Player, before: readonly p_kv3[]): p_kv3 {
  const { type, heroes: all, rareHeroes } = kind;
  const { draws } = tavernOf(player);
  const count = draws.get(type)! + 1;
  draws.set(type, count);
  const gift = player.isNewcomer && type === advanced && newcomersDraws[count - 1];
  if (gift) return gift;
  const turn = turnOf(kind, count);
  const heroes = whoMayCome(player, turn === 'rare' ? rareHeroes : all);
  const destined = turn === 'rare' ? undefined : destinedFor(player, type, count, before);
  if (destined) return whole(destined);
  if (turn === 'materials') return materialAt(count);
  if (turn === 'chips') return chips(pick(heroes, count));
  const hero = pick(preferStrangers(player, heroes, before), count);
  const meetsWish = rareHeroes.includes(hero) || count % wishEvery === 0;
  return whole((meetsWish && meetWish(player, type, heroes)) || hero);
}

/** The hero for whom the player has wished. If a rare one was promised, a wish for a plainer one has to wait. */
function meetWish(player: Player, type: number, heroes: readonly number[]): number | undefined {
  const wish = tavernOf(player)
    .wishes.get(type)
    ?.find((one) => !isMet(one) && heroes.includes(one.hero));
  if (wish) wish.metOn = today();
  return wish?.hero;
}

/** Prefers heroes whom the player doesn't have yet, for draws that promise a hero. */
function preferStrangers(player: Player, heroes: readonly number[], before: readonly p_kv3[]): readonly number[] {
  const drawn = before.filter(({ key }) => key === wholeHero).map(({ val }) => val);
  const known = new Set([...rosterOf(player).map(({ type_id }) => type_id), ...drawn]);
  const strangers = heroes.filter((hero) => !known.has(hero));
  return strangers.length > 0 ? strangers : heroes;
}

/** Each second common draw brings a material. */
function materialAt(count: number): p_kv3 {
  const [val, three] = materials[(count / 2) % materials.length];
  return new p_kv3({ key: anItem, val, three });
}

/** Heroes of so high a quality are shown on a screen of their own each time. */
export const great = ofQuality(5, 6);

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
