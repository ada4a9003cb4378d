import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import {
  m_level_gift_fetch_toc,
  m_level_gift_fetch_tos,
  m_level_gift_info_toc,
} from '#modules/rewards/levelGift/levelGiftMessages';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { reward } from '../costs.ts';
import { refusal } from '../refusal.ts';
import { roleAgeOf, roleOf } from '../role.ts';
import { hasPlayedToday } from '../stages.ts';
import { giftLevels, goldIn } from './levelGifts.ts';

/** After how many days a gift can be taken, also if the player has the level earlier. */
const ageFor = (gift: number) => gift;

/** The next gift of the player. */
const nextOf = perPlayer((player) => {
  // Returning players have taken the gifts of levels that they had reached long ago.
  const reached = giftLevels.filter((level) => level < roleOf(player).attr.level).length;
  return { gift: Math.max(1, reached + Number(hasPlayedToday(player))) };
});

const nextGift = (player: Player) => {
  const { gift } = nextOf(player);
  return gift <= giftLevels.length ? new m_level_gift_info_toc({ gift_id: gift }) : undefined;
};

function take(player: Player, gift_id: number): Answers {
  const state = nextOf(player);
  const level = giftLevels[gift_id - 1];
  if (gift_id !== state.gift || !level) return refusal('已经领取过了');
  if (roleOf(player).attr.level < level) return refusal('主公等级不足');
  if (roleAgeOf(player) < ageFor(gift_id)) return refusal('领取时间未到');
  state.gift++;
  return [
    new m_level_gift_fetch_toc({ gift_id }),
    ...reward(player, [
      [ItemConst.COST_GOLD, goldIn(level)],
      [ItemConst.ITEM_HERO_EXP_CARD, 2 * level],
    ]),
    nextGift(player) ?? [],
  ].flat();
}

/** Gifts for the levels of the lord, one after the other. */
export const levelGift = feature()
  .icon(id.ACT_CONTINUE_CARD, { at: id.GENG_DUO, order: 60 })
  .table(
    tables.cfg_level_gift,
    giftLevels.map((min_level, index) => ({
      id: index + 1,
      openDay: 1,
      min_level,
      create_days: ageFor(index + 1),
      icon: `level_gift_${min_level}`,
    })),
  )
  .answer(m_level_gift_fetch_tos, ({ gift_id }, player) => take(player, gift_id))
  .enter(nextGift);
