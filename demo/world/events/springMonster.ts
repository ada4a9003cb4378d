/*
 * Lets a player fight the festival's monster in two ways: at once through challenge, which is
 * always a victory, or as a real fight through monsterFights. Both take the price beforehand and
 * add one to the day's score for the monster, which opens the gifts of its track.
 */
import { ActBigType } from '#core/constants/ActBigType';
import { GameConst } from '#core/constants/GameConst';
import { m_fight_simp_result_toc } from '#modules/campaign/fight/fightMessages';
import { SpringShopDataCenter } from '#modules/events/springShop/SpringShopDataCenter';
import type { Answers, Player } from '../../server/World.ts';
import { type Price, pay, refund, reward, shortage, stacksOf } from '../costs.ts';
import { firecracker } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { type FightMode, otherSide, ownSide } from '../sides.ts';
import { addScore, isOpen, spoils } from './springFestival.ts';

const { SPRING_SHOP_ACT: festival } = ActBigType;
const { SUB_TYPE_SPRING_MONSTER: monster } = SpringShopDataCenter;

/** What a fight costs. */
const fightPrice: Price[] = [[firecracker, 1]];

/** Fights the monster for its price. It stays a day longer than the festival, as long as the market. */
export function challenge(player: Player): Answers {
  if (!isOpen(player)) return refusal('活动已结束');
  const paid = pay(player, fightPrice);
  // Nothing has been scored or given yet, so a player who can't pay just learns what he lacks.
  if (!paid) return shortage(player, fightPrice);
  return [...paid, addScore(player, monster, 1), ...reward(player, spoils)];
}

/** The fights with the Nian monster. */
export const monsterFights: FightMode = {
  begin(player) {
    if (!isOpen(player)) return refusal('活动已结束');
    return pay(player, fightPrice) ?? shortage(player, fightPrice);
  },
  foes: (player) => otherSide(ownSide(player, GameConst.MATCH_TYPE_MONSTER_NIAN), festival, 0.5),
  nameOf: () => '年兽',
  end(player, _, { isWon }) {
    // A defeat costs him the first of the spoils, the chest, but leaves 20 coins and 10 wine. This
    // relies on the chest standing first in spoils.
    const gains = isWon ? spoils : spoils.slice(1);
    return [
      ...refund(player, gains),
      addScore(player, monster, 1),
      new m_fight_simp_result_toc({
        match_type: GameConst.MATCH_TYPE_MONSTER_NIAN,
        is_success: isWon,
        rewards: stacksOf(gains),
      }),
    ];
  },
};
