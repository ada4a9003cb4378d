/*
 * Mails each player the prize for his place in an event once its end for him has passed. The set
 * kept per player holds the events already dealt with, so that repeated runs of settle don't pay
 * twice.
 */
import { type Answers, feature, type Player, perPlayer } from '../server/World.ts';
import { sendGoods } from './people/letter.ts';
import { placeOf } from './people/rank.ts';
import { type RankedEvent, rankedEvents } from './rankedEvents.ts';
import { now } from './time.ts';

const settledFor = perPlayer(() => new Set<RankedEvent>());

/** Each event rewards the places that its players have when it ends. */
function settle(player: Player): Answers {
  const settled = settledFor(player);
  const over = rankedEvents.filter((event) => !settled.has(event) && event.endFor(player) <= now());
  return over.flatMap((event) => {
    // Marked before the place is looked up: an event in which he is outside all bands is finished
    // too.
    settled.add(event);
    const { name, rankKey, bands, gainsOf } = event;
    const place = placeOf(rankKey, player);
    const band = bands.find(([from, to]) => from <= place && place <= to);
    if (!band) return [];
    const words = `${name}已结束，主公位列第${place}名，特此奉上排行奖励。`;
    return sendGoods(player, `${name}奖励`, words, gainsOf(band[2]));
  });
}

export const rankPrizes = feature().happens(5, settle);
