import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { placeCount } from '#core/constants/lineUpPlaces';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { DispatchManager } from '#core/DispatchManager';
import { request, send } from '#core/net/send';
import type { p_item } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { lotteryHooks } from '#modules/heroes/lottery/lotteryHooks';
import { rankHooks } from '#modules/people/rank/rankHooks';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TimeActivityDataCenter } from '../timeActivity/TimeActivityDataCenter.ts';
import type { HeroActHeroLineUpVO } from './HeroActHeroLineUpVO.ts';
import { HeroActLotteryVO } from './HeroActLotteryVO.ts';
import { HeroActPassVO } from './HeroActPassVO.ts';
import {
  type m_hero_act_box_toc,
  m_hero_act_fetch_tos,
  type m_hero_act_fight_result_toc,
  m_hero_act_lineup_tos,
  m_hero_act_lottery_chose_tos,
  p_hero_act_lineup,
} from './heroActMessages.ts';
import { soulSkillsFor } from './warSouls.ts';

/** The tabs of the activity's shop. */
export const HeroActShopType = { NORMAL_SHOP: 1, PAYMENT_SHOP: 2 } as const;

const { HERO_ACT } = PanelEventConstants;
const over = '活动已结束';

/** The hero activity: its draw, its cards, its bosses and its shops. */
export class HeroActDataCenter {
  static readonly TYPE_SUB_RED_ID_PAYMENT_SHOP = 10_704;

  static readonly news = [
    `${ModuleCommand.UPDATE_TIME_ACT_INFO}${ActBigType.HERO_ACT}`,
    ModuleCommand.UPDATE_HERO_ACT_PASS_INFO,
    ModuleCommand.UPDATE_HERO_ACT_BOX_INFO,
  ];

  static get instance(): HeroActDataCenter {
    return perRole(HeroActDataCenter);
  }

  readonly lotteryVO = new HeroActLotteryVO();
  readonly heroActPassVO = new HeroActPassVO();
  boxInfo: m_hero_act_box_toc | null = null;
  /** The result of the last fight, until the player has seen it. */
  fightResult: m_hero_act_fight_result_toc | null = null;
  /** The boss whom the player looked at last. */
  curHeroActPassParam: { cfg: ConfigManager.cfg_hero_act_hero } | null = null;

  // ---- requests ----

  /** `id` is a number of draws, a card or a daily reward, by `type`. */
  readonly m_hero_act_fetch_tos = request(m_hero_act_fetch_tos, 'type', 'id');
  readonly m_hero_act_lottery_chose_tos = request(m_hero_act_lottery_chose_tos, 'chose_id');

  /** Asks for the state of a part, which comes in a message of its own. */
  askFor(subType: number): void {
    TimeActivityDataCenter.instance.m_activity_info_tos(ActBigType.HERO_ACT, subType);
  }

  // ---- times ----

  /** When the icon goes: at the end of the draw or of the bosses, whichever is later. */
  get heroActIconEndTime(): number {
    return Math.max(this.lotteryVO.end_time, this.heroActPassVO.end_time);
  }

  get passIconEndTime(): number {
    return this.heroActPassVO.passIconEndTime;
  }

  get isShopTimeEnd(): boolean {
    return this.lotteryVO.isOver;
  }

  get isPassTimeEnd(): boolean {
    return roleState.serverTimeSeconds > this.passIconEndTime;
  }

  openHeroActShop(tabType: number): void {
    if (this.isShopTimeEnd) TipsUtil.showTips(over);
    else DispatchManager.dispatchEvent(ModuleCommand.OPEN_HERO_ACT_SHOP_DIALOG, { tabType });
  }

  /** Opens a dialog that is of use only until the bosses go. */
  openWhileBossesAreHere(event: 'OPEN_HERO_ACT_PASS_LIST_DIALOG' | 'OPEN_HERO_ACT_BOX_DIALOG'): void {
    if (this.isPassTimeEnd) TipsUtil.showTips(over);
    else DispatchManager.dispatchEvent(event);
  }

  // ---- the edition ----

  getCfgShow(): ConfigManager.cfg_hero_act_hero_show | undefined {
    const edition = this.lotteryVO.rewards_id || this.heroActPassVO.rewards_id;
    return ConfigManager.cfg_hero_act_hero_showCache.get(edition);
  }

  /** What the places of a ranking bring. */
  getCfgRankRewardList(rankKey: number, rewardsId: number): readonly ConfigManager.cfg_hero_act_rank[] {
    return ConfigManager.cfg_hero_act_rankCache.get(`${rewardsId}_${rankKey}`) ?? [];
  }

  // ---- the line-up ----

  getHeroActLineUpVoByList(typeIds: readonly number[]): HeroActHeroLineUpVO[] {
    return typeIds.flatMap((typeId) => this.heroActPassVO.getHeroLineUpVOByTypeId(typeId) ?? []);
  }

  /** Gives each hero without a war soul's skill the one that suits him best: nobody fights without. */
  dealDefaultHeroSoulByList(heroes: readonly HeroActHeroLineUpVO[]): void {
    for (const hero of heroes)
      if (hero.soul_skill === 0) hero.soul_skill = soulSkillsFor(hero.type_id)[0]?.skill_id ?? 0;
  }

  /** Asks the server to save the line-up; false if heroes are missing. The line-up changes when the server says so. */
  saveLineUp(typeIds: readonly number[]): boolean {
    if (typeIds.length !== placeCount || typeIds.includes(0)) {
      TipsUtil.showTips(`至少上阵${placeCount}名武将！`);
      return false;
    }
    this.dealDefaultHeroSoulByList(this.getHeroActLineUpVoByList(typeIds));
    const lineup_list = typeIds.map((hero_type_id) => {
      const { ride_skill = 0, soul_skill = 0 } = this.heroActPassVO.getHeroLineUpVOByTypeId(hero_type_id) ?? {};
      return new p_hero_act_lineup({ hero_type_id, ride_skill, soul_skill });
    });
    send(new m_hero_act_lineup_tos({ lineup_list }));
    return true;
  }

  /** Draws. The answer opens the dialog in which the tavern, too, shows what was drawn. */
  draw(times: number): void {
    this.m_hero_act_fetch_tos(ActSubType.HERO_ACT_LOTTERY, times);
  }

  // ---- red points ----

  checkRedPoints(): void {
    this.lotteryVO.checkRedPoint();
    this.heroActPassVO.updateRedPoint();
    this.checkBoxRedPoint();
    this.checkShopRedPoint();
  }

  private checkBoxRedPoint(): void {
    const { box_list = [], score = 0, need_score = 0 } = this.boxInfo ?? {};
    const canTurn = !this.isPassTimeEnd && box_list.some(({ is_fetch }) => !is_fetch) && score >= need_score;
    RedPointMgr.ins.SetRedData(HERO_ACT, ActSubType.HERO_ACT_BOX, canTurn);
  }

  /** Sets the red point of the shop, if something is free there. */
  private checkShopRedPoint(): void {
    const shop = PaymentDataCenter.instance.getPaymentVoByID(this.getCfgShow()?.payment_shop_id ?? 0);
    const hasFree = shop?.list.some(({ isFree }) => isFree) ?? false;
    const isWorthALook = !this.isShopTimeEnd && hasFree;
    RedPointMgr.ins.SetRedData(HERO_ACT, HeroActDataCenter.TYPE_SUB_RED_ID_PAYMENT_SHOP, isWorthALook);
  }
}

rankHooks.liveValues
  .set(RankKeys.RANK_KEY_HERO_ACT_HURT, () => HeroActDataCenter.instance.heroActPassVO.max_hurt)
  .set(RankKeys.RANK_KEY_HERO_ACT_LOTTERY, () => HeroActDataCenter.instance.lotteryVO.rank_score);

const cellOf = (item: p_item | undefined) => item && { typeId: item.type_id, num: item.num };

lotteryHooks.heroAct = {
  cost: () => cellOf(HeroActDataCenter.instance.lotteryVO.info?.cost),
  gift: () => cellOf(HeroActDataCenter.instance.lotteryVO.info?.gains),
  draw: (times) => HeroActDataCenter.instance.draw(times),
};
