import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { DataCenter } from '#modules/start/login/DataCenter';
import { FortuneCatDialogUI } from '#res/fortuneCat/FortuneCatDialogUI';
import { UIList } from '#ui/lists/UIList';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { countDown } from '../../activity/countDown.ts';
import { TimeActivityDataCenter } from '../../timeActivity/TimeActivityDataCenter.ts';
import { CatRequest, FortuneCatDataCenter } from '../FortuneCatDataCenter.ts';
import { showGain } from '../showGain.ts';
import { toBargains } from '../toBargains.ts';
import { FortuneCatLogItem } from '../view/FortuneCatLogItem.ts';
import type { FortuneCatNumItem } from '../view/FortuneCatNumItem.ts';

const { FORTUNE_CAT } = ActSubType;
/** How long the digits roll before the cat is asked. */
const rollMs = 1500;
const patienceMs = 4000;
/**
 * How long after one digit the next one stops. They stop from the last to the first, as the one that counts most comes
 * last.
 */
const stepMs = 260;

/** The cat takes gold and gives back more. Seven digits roll until they show how much. */
export class FortuneCatDialog extends FortuneCatDialogUI {
  private logs!: UIList<FortuneCatLogItem>;
  /** The digits, from the last place to the first. */
  private itemArr!: readonly FortuneCatNumItem[];
  /** The gain on which the digits are coming to rest. */
  private gain = 0;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('events', 'stage_fortuneCat.jpg');
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.itemArr = [this.item1, this.item2, this.item3, this.item4, this.item5, this.item6, this.item7];
    this.logs = UIList.SetUIList(this, this.logList, FortuneCatLogItem);
    this.skipBox.selected = FortuneCatDataCenter.instance.skipsRolling;
    this.goBtn.visible = this.lookVipBtn.visible = GlobalConfig.showRecharge;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.zhaoCaiBtn, this.ask);
    this.addOnClick(this, this.goBtn, toBargains);
    this.addOnClick(this, this.lookVipBtn, () => this.dispatchEvent(ModuleCommand.OPEN_FORTUNE_CAT_LOOK_DIALOG));
    this.addOnClick(this, this.skipBox, () => {
      FortuneCatDataCenter.instance.skipsRolling = this.skipBox.selected;
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.CAT_ACTIVITY_INFO_TOC, this, this.onInfo);
  }

  override onOpen(): void {
    const { instance: cat } = FortuneCatDataCenter;
    cat.isOpenPanel = true;
    cat.m_cat_activity_operate_tos_req(FORTUNE_CAT, CatRequest.Opened);
    TimeActivityDataCenter.instance.m_activity_info_tos(ActBigType.FORTUNE_CAT, FORTUNE_CAT);
    this.Refresh();
  }

  // ---- asking ----

  private ask(): void {
    const { info, maxLuckyCatTimes, skipsRolling } = FortuneCatDataCenter.instance;
    if (!info) return;
    if (info.rest_times <= 0) {
      const canRise = GlobalConfig.showRecharge && info.all_times < maxLuckyCatTimes;
      TipsUtil.showTips(canRise ? '提升VIP可获得次数' : '暂无招财次数');
    } else if (this.isInSuspense) TipsUtil.showTips('招财中....');
    else if (skipsRolling || GameValues.gold(info.cost) > DataCenter.myGold) this.request();
    else this.startRolling();
  }

  private startRolling(): void {
    this.isInSuspense = true;
    GameSoundManager.instance.musicIdPlay(MusicUtil.TREASURE_SHOP_RESET);
    for (const digit of this.itemArr) digit.start();
    this.timer.once(rollMs, this, this.request);
    // If the cat refuses, no gain comes.
    this.timer.once(patienceMs, this, this.endRolling);
  }

  private request(): void {
    FortuneCatDataCenter.instance.m_cat_activity_operate_tos_req(FORTUNE_CAT);
  }

  // ---- what is shown ----

  private onInfo(): void {
    const { gain, skipsRolling } = FortuneCatDataCenter.instance;
    if (gain <= 0) return;
    this.gain = gain;
    this.stopOn(GameValues.gold(gain), skipsRolling ? 0 : stepMs);
  }

  /**
   * Lets the digits stop on the gain. Sums and news wait for the last of them: they would tell what it is still rolling
   * for.
   */
  private stopOn(gain: number, pause: number): void {
    this.isInSuspense = true;
    for (const [index, digit] of this.itemArr.entries()) digit.onRoll(gain, index, index * pause);
    this.timer.once(this.itemArr.length * pause, this, this.endRolling);
    this.timer.once(this.itemArr.length * pause, this, this.cheer);
  }

  private endRolling(): void {
    this.endSuspense();
    this.gain = 0;
    this.Refresh();
  }

  /** A player who leaves before the digits stop learns at once what he has won. */
  protected override onClose(): void {
    showGain(this.gain);
  }

  private cheer(): void {
    GameSoundManager.instance.musicIdPlay(MusicUtil.LOTTERY_GAIN);
    this.ShowEffectCenter('fortune_coins', this.coinBox);
  }

  protected override Refresh(): void {
    const { info } = FortuneCatDataCenter.instance;
    if (!info || this.isInSuspense) return;
    const { rest_times, all_times, fetched_sum, cost, max_fetch } = info;
    this.countTxt.text = `剩余次数：${rest_times}/${all_times}`;
    this.allGlodTxt.text = String(GameValues.gold(fetched_sum));
    const price = GameValues.gold(cost);
    const canAsk = rest_times > 0 && price <= DataCenter.myGold;
    this.consumeTxt.text = String(price);
    // Red words couldn't be read on the red ground.
    this.zhaoCaiBtn.greyFor(this.consumeTxt, !canAsk);
    this.maxGlodTxt.text = String(GameValues.gold(max_fetch));
    this.markButton(this.zhaoCaiBtn, canAsk);
    this.logs.array = [...FortuneCatDataCenter.instance.getLogs(FORTUNE_CAT)].sort((a, b) => b.log_time - a.log_time);
    countDown(this, this.tiemDesc, info.time, '活动结束时间：', DateUtil.TYPE_HMS_UNITS);
  }
}
