/*
 * Turns the silver dialog into one for forage by overriding its hooks. Opening requests the forage
 * ways and the goals of the recharge activity. `Refresh` works out the hint anew before it shows
 * the ways, since the goals may have become known meanwhile.
 */
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { StringUtil } from '#core/util/StringUtil';
import { activityHooks } from '#modules/start/mission/activityHooks';
import { TaxDataCenter } from '../TaxDataCenter.ts';
import { TaxDialog } from './TaxDialog.ts';

const helpPage = 57;
const recharging = [ActBigType.LIMIT_TIME, ActSubType.LIMIT_TIME_ACC_RECHARGE] as const;
/**
 * A function, so that an activity that ends or begins is noticed on the next call.
 */
const isRewarded = () => activityHooks.openOf(ActBigType.LIMIT_TIME).includes(ActSubType.LIMIT_TIME_ACC_RECHARGE);

/** The dialog for collecting forage. */
export class TaxForageDialog extends TaxDialog {
  protected override initUI(): void {
    super.initUI();
    this.titleTxt.text = '粮草征收';
    this.helpbtn.label = String(helpPage);
    // Must follow `super.initUI`, which shows `labTips` wherever payments are possible.
    this.labTips.visible = this.labRefresh.visible = false;
  }

  /**
   * The hint stands only as long as the activity for payments goes on. Until its rewards are known, the usual amounts
   * are told.
   */
  protected override get rechargeHint(): string {
    if (!GlobalConfig.showRecharge || !isRewarded()) return '';
    const tiers = activityHooks.goalsOf(...recharging);
    if (tiers.length === 0) return '每日累充30元可获得15万粮草';
    // The first tier that brings forage decides: 45 with 200,000 forage gives '每日累充45元可获得20万粮草'.
    // If no tier brings any, the hint stays empty.
    for (const { max_progress, rewards } of tiers) {
      const forage = rewards.find(({ type_id }) => type_id === ItemConst.COST_FORAGE);
      if (forage) return `每日累充${max_progress}元可获得${StringUtil.numberToString(forage.num)}粮草`;
    }
    return '';
  }

  protected override get kind(): number {
    return TaxDataCenter.TYPE_TAX_FORAGE;
  }

  /**
   * Doesn't call the base method, so the timer that counts down to new silver isn't started here.
   */
  protected override ask(): void {
    TaxDataCenter.instance.m_tax_forage_info_tos();
    activityHooks.askForGoals(...recharging);
  }

  override getShowItemID1(): number {
    return GameConst.ITEM_TYPE_FORAGE;
  }

  protected override Refresh(): void {
    this.showHint();
    this.showWays(TaxDataCenter.instance.forageInfoList);
  }
}
