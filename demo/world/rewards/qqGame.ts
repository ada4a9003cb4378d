/*
 * Hands out gifts for two kinds of platform membership, with every player treated as holding the
 * same fixed subscription. The gift list is built once and feeds both the client's table and the
 * fetch handler, so the two agree on ids and amounts. Two sets of taken ids, one lasting and one
 * renewed each day, decide what can still be fetched.
 */
import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { QQConst } from '#modules/rewards/qqGame/QQConst';
import {
  m_qqvip_fetch_toc,
  m_qqvip_fetch_tos,
  m_qqvip_info_toc,
  m_qqvip_info_tos,
} from '#modules/rewards/qqGame/qqGameMessages';
import { feature, perDay, perPlayer } from '../../server/World.ts';
import { type Price, reward, rewardCells } from '../costs.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';

const { TYPE_BLUE_PRIVILEGE: blue, TYPE_QQGAME_PRIVILEGE: hall } = QQConst;
const { COST_GOLD, COST_SILVER, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_BIG } = ItemConst;

/** A yearly luxury subscription of the third level. */
const subscription = 903;
/**
 * The last two digits hold the level: 903 % 100 = 3.
 */
const ownLevel = subscription % 100;
const highestLevel = 7;
const roleLevels = [20, 40, 60, 80, 100];

interface Gift {
  vip_type: number;
  gift_type: number;
  desc: string;
  /**
   * For role level gifts this is the role level needed, for the daily gifts by membership level it
   * is that level. Gifts without one get 0.
   */
  option?: number;
  /**
   * Multiplies the amounts in gainsOf. It is taken out of the rows before they go into the table.
   */
  size: number;
}

/**
 * Sizes grow with the level: 20 gives size 2, and 100 gives size 6.
 */
const levelGifts = (vip_type: number, name: string): Gift[] =>
  roleLevels.map((option, index) => ({
    vip_type,
    gift_type: QQConst.PRIVILEGE_ROLE_LEVEL,
    desc: `${name}${option}级礼包`,
    option,
    size: index + 2,
  }));

/**
 * Ids follow from the position, starting at 1, so the seven gifts by membership level have ids 2
 * to 8. The taken sets store these ids: a gift added in the middle would shift all later ones. The
 * default option stands before the spread so that a gift's own value replaces it.
 */
const gifts = [
  { vip_type: blue, gift_type: QQConst.PRIVILEGE_XINSHOU, desc: '贵族新手礼包', size: 5 },
  ...numbersFrom(1, highestLevel).map((level) => ({
    vip_type: blue,
    gift_type: QQConst.PRIVILEGE_DIAMOND_LEVEL,
    desc: `${level}级贵族每日礼包`,
    option: level,
    size: level,
  })),
  { vip_type: blue, gift_type: QQConst.PRIVILEGE_HAOHUA, desc: '豪华贵族每日礼包', size: 3 },
  { vip_type: blue, gift_type: QQConst.PRIVILEGE_NIANFEI, desc: '年费贵族每日礼包', size: 3 },
  ...levelGifts(blue, '贵族'),
  { vip_type: hall, gift_type: QQConst.PRIVILEGE_XINSHOU, desc: '大厅新手礼包', size: 4 },
  { vip_type: hall, gift_type: QQConst.PRIVILEGE_DAILY, desc: '大厅每日礼包', size: 1 },
  ...levelGifts(hall, '成长'),
].map((gift: Gift, index) => ({ option: 0, ...gift, id: index + 1 }));

/**
 * Size 3, for example, gives 60 gold, 30,000 silver, 15 experience cards and 6 of the last item.
 */
const gainsOf = (size: number): Price[] => [
  [COST_GOLD, 20 * size],
  [COST_SILVER, 10_000 * size],
  [ITEM_HERO_EXP_CARD, 5 * size],
  [ITEM_HERO_STAGE_BIG, 2 * size],
];

const { PRIVILEGE_XINSHOU, PRIVILEGE_ROLE_LEVEL } = QQConst;
/**
 * Gifts of these types can be taken once for good; all other types come back each day.
 */
const lasting: readonly number[] = [PRIVILEGE_XINSHOU, PRIVILEGE_ROLE_LEVEL];
const takenForGood = perPlayer(() => new Set<number>());
const takenToday = perDay(() => new Set<number>());

function isOwed({ gift_type, option }: (typeof gifts)[number], level: number): boolean {
  if (gift_type === QQConst.PRIVILEGE_ROLE_LEVEL) return level >= option;
  // Of the gifts by membership level, just the one for exactly the player's own level is owed, not
  // those below it. The remaining types have no condition.
  return gift_type !== QQConst.PRIVILEGE_DIAMOND_LEVEL || option === ownLevel;
}

/** Never opens an icon by the server. The client shows these icons by itself on their platform. */
const onlyByHost = () => 0;

/** Privileges of the QQ platforms. Only clients that run there ask for them. */
export const qqGame = feature()
  .sparseTable(
    tables.cfg_qq_vip,
    gifts.map(({ size, ...gift }) => ({ ...gift, ...rewardCells(gainsOf(size)) })),
  )
  .icon(PanelEventConstants.QQ_BLUE_DIAMON, { at: 'topLeft', order: 40, until: onlyByHost })
  .icon(PanelEventConstants.QQ_GAME, { at: 'topLeft', order: 45, until: onlyByHost })
  .answer(
    m_qqvip_info_tos,
    (_, player) =>
      new m_qqvip_info_toc({ qq_vip: subscription, fetched_list: [...takenForGood(player), ...takenToday(player)] }),
  )
  .answer(m_qqvip_fetch_tos, ({ id }, player) => {
    const gift = gifts.find((one) => one.id === id);
    if (!gift || !isOwed(gift, roleOf(player).attr.level)) return refusal('条件未达成');
    const taken = (lasting.includes(gift.gift_type) ? takenForGood : takenToday)(player);
    if (taken.has(id)) return refusal('已经领取');
    // Ids are unique over both sets, so the info answer can join them into one list.
    taken.add(id);
    return [new m_qqvip_fetch_toc({ id }), ...reward(player, gainsOf(gift.size))];
  });
