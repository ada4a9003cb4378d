/*
 * Keeps the player's subscription and the ids of the gifts he has taken, and derives from them
 * which gifts are waiting. `setInfo` replaces both, and `onFetched` adds one gift after a claim.
 * `getStatus` joins the taken ids with the conditions in `isFor`, and `refreshRed` counts the
 * ready gifts for each tab. Since the role's level counts too, a status can change without a new
 * message.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { roleHooks } from '#modules/start/login/roleHooks';
import { MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { QQConst, type QQDiamondVO } from './QQConst.ts';
import { m_qqvip_fetch_tos, type m_qqvip_info_toc, m_qqvip_info_tos } from './qqGameMessages.ts';

type Gift = ConfigManager.cfg_qq_vip;

const { TYPE_BLUE_PRIVILEGE, TYPE_QQGAME_PRIVILEGE } = QQConst;
const { PRIVILEGE_XINSHOU, PRIVILEGE_DAILY, PRIVILEGE_ROLE_LEVEL } = QQConst;
const { PRIVILEGE_DIAMOND_LEVEL, PRIVILEGE_HAOHUA, PRIVILEGE_NIANFEI } = QQConst;

/** The sub id of the red point for a kind of gifts. */
const redId = (privilege: number, gift: number) => 100 * privilege + gift;

/** The gifts for subscribers, and for players who come from the game hall. */
export class QQGameDataCenter {
  // The ids of the tabs, which are also the sub ids of their red points.
  static readonly BLUE_INFO = 100;
  /**
   * Privilege 1 and gift 1 give 100 * 1 + 1 = 101.
   */
  static readonly BLUE_GIFT = redId(TYPE_BLUE_PRIVILEGE, PRIVILEGE_XINSHOU);
  static readonly BLUE_LV = redId(TYPE_BLUE_PRIVILEGE, PRIVILEGE_ROLE_LEVEL);
  /**
   * This tab gathers several kinds of gifts, so `redId` has no number for it. With gifts from 1 to
   * 6 the blue ids run from 101 to 106, and 110 stays clear of them.
   */
  static readonly BLUE_DAY = 110;
  static readonly GAME_NEW = redId(TYPE_QQGAME_PRIVILEGE, PRIVILEGE_XINSHOU);
  static readonly GAME_DAY = redId(TYPE_QQGAME_PRIVILEGE, PRIVILEGE_DAILY);
  static readonly GAME_LV = redId(TYPE_QQGAME_PRIVILEGE, PRIVILEGE_ROLE_LEVEL);

  /** The daily gifts of subscribers, in the order of their page. */
  static readonly dailyGifts: readonly number[] = [PRIVILEGE_DIAMOND_LEVEL, PRIVILEGE_NIANFEI, PRIVILEGE_HAOHUA];

  static readonly news = [ModuleCommand.QQ_VIP_UPDATE];

  static get instance(): QQGameDataCenter {
    return perRole(QQGameDataCenter);
  }

  /** The subscription as messages have it: see `QQConst.getWhatKindDiamond`; 0 for none. */
  qqvipId = 0;
  /**
   * Decoded from `qqvipId` in `setInfo`, so the two must change together: 803 gives level 3, high
   * but not by the year.
   */
  bluevip: QQDiamondVO | null = null;
  private readonly fetched_list = new Set<number>();

  setInfo({ qq_vip, fetched_list }: m_qqvip_info_toc): void {
    this.qqvipId = qq_vip;
    this.bluevip = QQConst.getWhatKindDiamond(qq_vip);
    // The message brings the complete list. Without clearing, a daily gift taken yesterday would
    // still count as taken.
    this.fetched_list.clear();
    for (const gift of fetched_list) this.fetched_list.add(gift);
  }

  onFetched(gift: number): void {
    this.fetched_list.add(gift);
  }

  // ---- gifts ----

  getGifts(privilege: number, ...kinds: readonly number[]): Gift[] {
    // The result follows the order of `kinds`; a kind without configs adds nothing.
    const groups = ConfigManager.cfg_qq_vipCache.get(privilege);
    return kinds.flatMap((kind) => [...(groups?.get(kind) ?? [])]);
  }

  getStatus(gift: Gift): number {
    // This comes first, so a gift stays taken even when its condition no longer holds.
    if (this.fetched_list.has(gift.id)) return MissionStatus.Taken;
    return this.isFor(gift) ? MissionStatus.Ready : MissionStatus.Running;
  }

  /**
   * The meaning of `option` depends on the kind of gift. For role levels it is the least level
   * needed; for subscription levels it must match exactly, so a subscriber of level 3 gets the
   * gift for 3 and not those for 1 and 2.
   */
  private isFor({ vip_type, gift_type, option }: Gift): boolean {
    const hasReachedLevel = gift_type !== PRIVILEGE_ROLE_LEVEL || roleState.myLevel >= option;
    // Gifts of the game hall need no subscription, at most a role level.
    if (vip_type !== TYPE_BLUE_PRIVILEGE) return hasReachedLevel;
    const { bluevip: own } = this;
    if (gift_type === PRIVILEGE_DIAMOND_LEVEL) return own?.level === option;
    if (gift_type === PRIVILEGE_NIANFEI) return own?.isYear === true;
    if (gift_type === PRIVILEGE_HAOHUA) return own?.isHigh === true;
    return own !== null && hasReachedLevel;
  }

  /**
   * Counts of 0 are passed on as well, so that a tab whose last gift was taken doesn't keep its
   * old number.
   */
  refreshRed(): void {
    const { QQ_BLUE_DIAMON, QQ_GAME } = PanelEventConstants;
    const { BLUE_GIFT, BLUE_LV, BLUE_DAY, GAME_NEW, GAME_DAY, GAME_LV, dailyGifts } = QQGameDataCenter;
    const count = (panel: number, subId: number, privilege: number, ...kinds: readonly number[]) => {
      const waiting = this.getGifts(privilege, ...kinds).filter((gift) => this.getStatus(gift) === MissionStatus.Ready);
      RedPointMgr.ins.SetRedData(panel, subId, waiting.length);
    };
    count(QQ_BLUE_DIAMON, BLUE_GIFT, TYPE_BLUE_PRIVILEGE, PRIVILEGE_XINSHOU);
    count(QQ_BLUE_DIAMON, BLUE_LV, TYPE_BLUE_PRIVILEGE, PRIVILEGE_ROLE_LEVEL);
    count(QQ_BLUE_DIAMON, BLUE_DAY, TYPE_BLUE_PRIVILEGE, ...dailyGifts);
    count(QQ_GAME, GAME_NEW, TYPE_QQGAME_PRIVILEGE, PRIVILEGE_XINSHOU);
    count(QQ_GAME, GAME_DAY, TYPE_QQGAME_PRIVILEGE, PRIVILEGE_DAILY);
    count(QQ_GAME, GAME_LV, TYPE_QQGAME_PRIVILEGE, PRIVILEGE_ROLE_LEVEL);
  }

  readonly m_qqvip_info_tos = request(m_qqvip_info_tos);
  readonly m_qqvip_fetch_tos = request(m_qqvip_fetch_tos, 'id');
}

// The instance is looked up at each call and not held here.
roleHooks.qqvip = () => QQGameDataCenter.instance.qqvipId;
