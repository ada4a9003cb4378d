import * as tables from '#core/config/allTables';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { p_item } from '#core/net/sharedRecords';
import { PUrlConfig } from '#core/PUrlConfig';
import { GoodsDataCenter } from '#modules/items/goods/GoodsDataCenter';
import { m_item_show_gains_toc } from '#modules/items/goods/goodsMessages';
import {
  m_daily_ad_code_fetch_tos,
  m_daily_ad_code_info_toc,
  m_daily_ad_code_info_tos,
} from '#modules/shop/payment/paymentMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { T8AnimationResType } from '#ui/animation/T8AnimationUtil';
import { feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { refund } from '../costs.ts';
import { wine } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { hasPlayedToday } from '../stages.ts';

/** The figure that presents the group. */
const hostess = '10000070';
/** The code that members of the group read there. */
const code = '三国';

const rewards = [
  [ItemConst.ITEM_HERO_EXP_CARD, 10],
  [ItemConst.ITEM_HERO_STAGE_SMALL, 5],
  [wine, 5],
].map(([type_id, num]) => new p_item({ type_id, num }));

const isIn = perPlayer(() => ({ group: false }));

/** The day's reward for members of the group. */
const stateOf = perDay((player) => {
  const isMember = isIn(player).group;
  return new m_daily_ad_code_info_toc({
    rewards,
    activate_status: Number(isMember),
    reward_status: isMember ? MissionStatus.Ready : MissionStatus.Running,
  });
});

/** Checks the code first, and then gives the reward. */
function fetch(player: Player, typed: string): Message | Message[] {
  const state = stateOf(player);
  if (state.activate_status === 0) {
    if (typed !== code) return refusal(`激活码错误，请输入“${code}”`);
    isIn(player).group = true;
    Object.assign(state, { activate_status: 1, reward_status: MissionStatus.Ready });
    return state;
  }
  if (state.reward_status !== MissionStatus.Ready) return refusal('不可领取');
  state.reward_status = MissionStatus.Taken;
  const gains = refund(
    player,
    rewards.map(({ type_id, num }) => [type_id, num]),
  );
  return [state, ...gains, new m_item_show_gains_toc({ show_type: GoodsDataCenter.SHOW_TYPE_POP_WIN, gains: rewards })];
}

/**
 * The players' group. Its button disappears for players who have been members for long. Pages without a platform get
 * the usual one, and tests have none.
 */
export const group = feature()
  .table(
    tables.cfg_qq_group,
    ['', PUrlConfig.DEFAUL_PLATFORM].map((platform_name) => ({
      platform_name,
      group_name: '三国·青梅煮酒',
      qr_code: 'group',
    })),
  )
  .sparseTable(tables.cfg_ani_atlas_map_t8, [
    {
      ani_name: hostess,
      res_name: hostess,
      res_type: T8AnimationResType.Sorvan,
      url_num: ESkeletonType.MODEL_LIHUI,
    },
  ])
  .answer(m_daily_ad_code_info_tos, (_, player) => (hasPlayedToday(player) ? undefined : stateOf(player)))
  .answer(m_daily_ad_code_fetch_tos, ({ code: typed }, player) => fetch(player, typed));
