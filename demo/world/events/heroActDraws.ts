/** The draws of the hero activity: who and what may come, and how far each player is. */
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { p_item, p_kv3 } from '#core/net/sharedRecords';
import { m_hero_act_lottery_toc } from '#modules/events/heroAct/heroActMessages';
import { DrawKinds } from '#modules/heroes/lottery/DrawKinds';
import { random } from '../../art/random.ts';
import { type Answers, type Player, perPlayer } from '../../server/World.ts';
import { refund } from '../costs.ts';
import { eventSpoils } from '../eventSpoils.ts';
import { anItem, receive, wholeHero } from '../heroes/draws.ts';
import { tavernOf } from '../heroes/tavern.ts';
import { bagOf } from '../items/items.ts';
import { chestOfHeroes, starSand, vintageWine, wine } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { findsAllAtOnce, hasPlayedToday } from '../stages.ts';
import { midnight, now, today } from '../time.ts';
import { heroTreasury } from './heroActBosses.ts';

const { COST_GOLD, COST_SILVER, ITEM_HERO_STAGE_BIG, ITEM_HERO_EXP_CARD } = ItemConst;

/** The edition of the draw, its bosses and their prizes. */
export const edition = 1;
/** What a draw costs. */
export const token = 12000301;

/** The level of the role that opens this activity. */
export const firstLevel = 15;

interface RareHero {
  readonly hero: number;
  readonly nation: number;
}

/** The heroes who can be chosen as the rare one, by nation. */
const heroesOfNations = [
  [110201, 120401, 130301],
  [220101, 230301, 210201],
  [330401, 330701],
  [430101, 410401],
].flatMap((heroes, index) => heroes.map((hero): RareHero => ({ hero, nation: index + 1 })));
/** The rare hero of the other draw, which is about him alone. */
const lvBu: RareHero = { hero: 430101, nation: 4 };

export const draws: readonly {
  readonly id: number;
  readonly rareHeroes: readonly RareHero[];
  readonly star: number | '';
}[] = [
  { id: edition, rareHeroes: heroesOfNations, star: '' },
  { id: 2, rareHeroes: [lvBu], star: lvBu.hero },
];
/** The draw that the player sees. Returning players have had the first one already. */
const drawFor = (player: Player) => draws[Number(hasPlayedToday(player))];

/** How many of 10,000 draws bring the rare hero. The rates in the pool count in the same way. */
export const rareRate = 150;
/** With this draw at the latest the rare hero comes. Draws without him count on in the next edition. */
export const latest = 20;

export const pool: readonly (readonly [typeId: number, num: number, rate: number])[] = [
  [chestOfHeroes, 1, 400],
  [ITEM_HERO_STAGE_BIG, 5, 900],
  [starSand, 3, 1100],
  [ItemConst.EQUIP_WAKEFUL, 1, 700],
  [ITEM_HERO_EXP_CARD, 20, 1400],
  [wine, 3, 1400],
  [ItemConst.COST_JIAN_LIAN_SHI_1, 30, 1300],
  [vintageWine, 3, 1000],
  [COST_GOLD, 50, 600],
  [COST_SILVER, 30_000, 1050],
];

/** The tokens of a returning player: enough for a few draws, or for trying out everything. */
const savedTokens = (player: Player) => (findsAllAtOnce(player) ? 36 : 5);

export const drawsOf = perPlayer((player) => {
  if (!player.isNewcomer) bagOf(player).add(token, savedTokens(player));
  return {
    dice: random(`draws ${player.id}`),
    info: new m_hero_act_lottery_toc({
      end_time: midnight(today() + 5),
      rewards_id: drawFor(player).id,
      chose_id: findsAllAtOnce(player) || player.isNewcomer ? 0 : 1,
      rank_score: player.isNewcomer ? 0 : 320,
      cost: new p_item({ type_id: token, num: 1 }),
      gains: new p_item({ type_id: heroTreasury.currency, num: 2 }),
    }),
  };
});
export const drawScoreOf = (player: Player) => drawsOf(player).info.rank_score;
/** The score that the ranking asks for. */
export const rankedDrawScore = 100;

eventSpoils.push((player) => {
  const isOpen = roleOf(player).attr.level >= firstLevel && now() < drawsOf(player).info.end_time;
  return isOpen ? [[token, 1]] : [];
});

export const scorePerDraw = 10;

/** The hero whom the player has chosen. */
const rareHeroOf = (player: Player) => drawFor(player).rareHeroes[drawsOf(player).info.chose_id - 1].hero;

export function drawOne(player: Player): p_kv3 {
  const luck = drawsOf(player).dice.between(0, 10_000);
  // The tavern keeps how many draws there were since the last rare hero, as it tells the client of those of all kinds.
  const { draws: made } = tavernOf(player);
  const count = (made.get(DrawKinds.TYPE_HERO_ACT_LOTTERY) ?? 0) + 1;
  const isRare = luck < rareRate || count >= latest;
  made.set(DrawKinds.TYPE_HERO_ACT_LOTTERY, isRare ? 0 : count);
  if (isRare) return new p_kv3({ key: wholeHero, val: rareHeroOf(player), three: 1 });
  let end = rareRate;
  const [typeId, num] = pool.find(([, , rate]) => {
    end += rate;
    return luck < end;
  })!;
  return new p_kv3({ key: anItem, val: typeId, three: num });
}

/** Gives what was drawn. Amounts such as gold aren't items, and go another way. */
export function receiveAll(player: Player, gains: readonly p_kv3[]): Message[] {
  return gains.flatMap((one) =>
    one.key === wholeHero ? receive(player, [one]) : refund(player, [[one.val, one.three]]),
  );
}

export function choose(player: Player, key: number): Answers {
  if (!drawFor(player).rareHeroes[key - 1]) return refusal('该武将不可选择');
  drawsOf(player).info.chose_id = key;
  return drawsOf(player).info;
}

export const drawsEnd = (player: Player) => drawsOf(player).info.end_time;
