import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { ActivityShopDataCenter } from '../activity/ActivityShopDataCenter.ts';
import type { ActivityShopInfoVo } from '../activity/ActivityShopVo.ts';
import { CityActGameVo } from './CityActGameVo.ts';
import { m_city_activity_game_fetch_tos, type m_city_activity_look_toc } from './cityActMessages.ts';

/** The `val` of a person before whom the player stands on his patrol. */
export const visited = 1;

/** The city celebrates: news, a market, patrols, and a shop for what they bring. */
export class CityActDataCenter {
  /** The tabs; also the sub types of their activities, and of their red points. */
  static readonly INFO = ActSubType.CITY_ACT_INFO;
  static readonly MARK = ActSubType.CITY_ACT_MARK;
  static readonly GAME = ActSubType.CITY_ACT_GAME;
  static readonly SHOP = ActSubType.CITY_ACT_SHOP;

  static readonly MARK_SHOP_ID_2001 = 2001;
  static readonly MARK_SHOP_ID_2002 = 2002;
  static readonly MARK_SHOP_ID_2003 = 2003;

  static readonly news = [
    ModuleCommand.CITY_ACT_INFO_UPDATE,
    ModuleCommand.CITY_ACT_GAME_INFO,
    ModuleCommand.CITY_ACT_GAME_UPDATE,
    ModuleCommand.CITY_ACT_GAME_SCORE_UPDATE,
    ModuleCommand.UPDATE_ACTIVITY_SHOP_INFO,
  ];

  static get instance(): CityActDataCenter {
    return perRole(CityActDataCenter);
  }

  /** What goes on in the city. */
  look: m_city_activity_look_toc | null = null;
  readonly data = new CityActGameVo();
  private lastMarket: ActivityShopInfoVo | null = null;

  // ---- the market ----

  /** The shops of the market; undefined until the server has told of them. */
  getMarkShopVo(): ActivityShopInfoVo | undefined {
    return ActivityShopDataCenter.instance.getShopVoByType(ActBigType.CITY_ACT_MARK, CityActDataCenter.MARK);
  }

  /** The row of a merchant; undefined if the market of these days doesn't know him. */
  merchantOf(shopId: number): ConfigManager.cfg_city_act_shop_type | undefined {
    const set = this.getMarkShopVo()?.info.rewards_id ?? 0;
    return ConfigManager.cfg_city_act_shop_typeCache.get(set)?.get(shopId);
  }

  /** Whether the city is quiet enough for the merchant to come. */
  checkShopSecureScoreEnough(shopId: number): boolean {
    const merchant = this.merchantOf(shopId);
    return merchant !== undefined && this.data.secure_score >= merchant.need_score;
  }

  /**
   * Takes over public order and the end from the market's state. Each state counts only once: after a purchase the
   * market would still bring its former values.
   */
  followMarket(): void {
    const market = this.getMarkShopVo();
    if (!market || market === this.lastMarket) return;
    this.data.secure_score = market.info.score;
    this.data.end_time = market.info.end_time.end_time;
    this.lastMarket = market;
  }

  // ---- patrols ----

  /** How much stamina a patrol at an address costs. */
  staminaFor(address: number): number {
    return ConfigManager.cfg_city_act_game_typeCache.get(address)?.cost ?? 0;
  }

  canPatrol(address: number): boolean {
    return this.data.cur_score >= this.staminaFor(address);
  }

  // ---- red points ----

  refreshRed(): void {
    const { MARK, GAME } = CityActDataCenter;
    const { CITY_ACT } = PanelEventConstants;
    const places = [...ConfigManager.cfg_city_act_game_typeCache.keys()];
    const patrols = places.filter((address) => this.canPatrol(address)).length;
    const free = this.merchants.map((shopId) => {
      const count = this.freeGoodsOf(shopId);
      RedPointMgr.ins.SetRedData(MARK, shopId, count);
      return count;
    });
    const gifts = free.reduce((sum, count) => sum + count, 0);
    RedPointMgr.ins.SetRedData(CITY_ACT, GAME, patrols);
    RedPointMgr.ins.SetRedData(CITY_ACT, MARK, gifts);
    RedPointMgr.ins.SetRedData(CITY_ACT, 0, patrols + gifts);
  }

  private get merchants(): readonly number[] {
    const { MARK_SHOP_ID_2001, MARK_SHOP_ID_2002, MARK_SHOP_ID_2003 } = CityActDataCenter;
    return [MARK_SHOP_ID_2001, MARK_SHOP_ID_2002, MARK_SHOP_ID_2003];
  }

  private freeGoodsOf(shopId: number): number {
    if (!this.checkShopSecureScoreEnough(shopId)) return 0;
    return ActivityShopDataCenter.instance.getShopCanFreeFetchNum(
      ActBigType.CITY_ACT_MARK,
      CityActDataCenter.MARK,
      shopId,
    );
  }

  readonly m_city_activity_game_fetch_tos = request(m_city_activity_game_fetch_tos, 'id', 'npc_id', 'choice_id');
}
