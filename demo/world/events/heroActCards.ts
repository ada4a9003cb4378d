/** The cards of the hero activity: draws bring points, and points turn cards. */
import { numbersFrom } from '#core/config/cells';
import { ActSubType } from '#core/constants/ActSubType';
import { ItemConst } from '#core/constants/ItemConst';
import { p_item } from '#core/net/sharedRecords';
import { m_hero_act_box_toc, m_hero_act_fetch_toc, p_hero_act_box } from '#modules/events/heroAct/heroActMessages';
import { type Answers, type Player, perPlayer } from '../../server/World.ts';
import { type Price, refund, stacksOf } from '../costs.ts';
import { chipOf } from '../items/chips.ts';
import { chestOfHeroes, chestOfNations, starSand } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { findsAllAtOnce } from '../stages.ts';
import { now } from '../time.ts';
import { bossInfo } from './heroActBosses.ts';
import { drawScoreOf } from './heroActDraws.ts';

/**
 * These names stand for item type ids, which the prices below pair with amounts.
 */
const { COST_GOLD, ITEM_HERO_STAGE_BIG, ITEM_HERO_EXP_CARD } = ItemConst;

export const scorePerCard = 100;
/**
 * The order matters twice: gainUnder picks an entry by its index, and the first six are shown to
 * the player as possible gains. The last two lie under cards too but aren't in that list.
 */
const treasures: readonly Price[] = [
  [chipOf(220101), 40],
  [chestOfNations, 2],
  [COST_GOLD, 600],
  [chestOfHeroes, 4],
  [ITEM_HERO_STAGE_BIG, 20],
  [COST_GOLD, 200],
  [starSand, 20],
  [ItemConst.EQUIP_WAKEFUL, 4],
];
const usual: Price = [ITEM_HERO_EXP_CARD, 60];
/**
 * Twice the number of treasures. As 7 and 16 share no factor, the sixteen ids give sixteen
 * different remainders, so each treasure lies under one card and the other eight cards hold the
 * usual gain. For player 1, card 3 gives 22 % 16 = 6, which is the star sand.
 */
const cardCount = 16;

/** What lies under a card. It differs from player to player. */
const gainUnder = (player: Player, cardId: number): Price => treasures[(cardId * 7 + player.id) % cardCount] ?? usual;

function turnedCard(player: Player, id: number): p_hero_act_box {
  const [type_id, num] = gainUnder(player, id);
  return new p_hero_act_box({ id, is_fetch: true, rewards: [new p_item({ type_id, num })] });
}

/** The cards that returning players have turned. */
const firstCards = [6, 11, 4, 13, 1, 16];

/** The player's cards. Draws from before his visit have brought points, and most of these have turned cards. */
export const cardsOf = perPlayer((player) => {
  const drawn = drawScoreOf(player);
  // A score of 320 turns three cards and leaves 20, or turns one and leaves 220 for players who
  // find everything at once. The slice stops at six cards, and the score below pays only for those
  // really turned.
  const turned = firstCards.slice(0, Math.floor(drawn / scorePerCard / (findsAllAtOnce(player) ? 2 : 1)));
  return new m_hero_act_box_toc({
    end_time: bossInfo(player).end_time,
    score: drawn - scorePerCard * turned.length,
    need_score: scorePerCard,
    box_list: numbersFrom(1, cardCount).map((id) => {
      return turned.includes(id) ? turnedCard(player, id) : new p_hero_act_box({ id });
    }),
    show_gains: stacksOf(treasures.slice(0, 6)),
  });
});

export function turn(player: Player, cardId: number): Answers {
  const cards = cardsOf(player);
  const card = cards.box_list.find(({ id }) => id === cardId);
  if (now() >= cards.end_time) return refusal('活动已结束');
  if (!card || card.is_fetch) return refusal('已经翻开了');
  if (cards.score < scorePerCard) return refusal('积分不足，招募名将可获得积分');
  cards.score -= scorePerCard;
  // Changes the record inside box_list instead of replacing it, so the cards sent below already
  // show it turned and a second try is refused.
  Object.assign(card, turnedCard(player, cardId));
  return [
    ...refund(player, [gainUnder(player, cardId)]),
    new m_hero_act_fetch_toc({ type: ActSubType.HERO_ACT_BOX, id: cardId, gains: card.rewards }),
    cards,
  ];
}
