/*
 * Fills a poster for the war type it is opened with: a banner, a line of text, the dates from
 * comingPeriod and an animated figure. If the player is in a fight by then, it clears the war's
 * isAnnounced flag and closes without drawing anything.
 */
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { hooks } from '#core/hooks';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { CsgdWarABDialogUI } from '#res/csgdwar/CsgdWarABDialogUI';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { GameUtil } from '#ui/GameUtil';
import { WarState } from '../../wars/WarState.ts';
import { CsgdWarDataCenter } from '../CsgdWarDataCenter.ts';
import { comingPeriod } from '../warPeriod.ts';

const herald = '10017';

/** A war is about to begin: the poster says when. */
export class CsgdWarABDialog extends CsgdWarABDialogUI {
  override onOpen(warType: number): void {
    // The player has begun a fight while the poster was loading: the next news of the war shows it again.
    if (hooks.fights.isInFight) {
      CsgdWarDataCenter.instance.of(warType).isAnnounced = false;
      // Closing does not leave this method, so the return is needed: without it a closed poster
      // would still hide the guide and start the figure.
      this.close();
      return;
    }
    GuideMgr.ins.hideWhileOpen(this);
    const { type } = WarState.of(warType);
    const { first, last } = comingPeriod(type);
    this.bannerImg.skin = `${UrlConfig.CSGDWAR_UI_URL}banner_${warType}.png`;
    // Before `first` the text says that the war is about to begin; from that very moment on it
    // says that it is fought again today.
    const isFirstDay = DateUtil.getNowDate() < first;
    this.descTxt.innerHTML = `各服皇帝军团齐聚沙场，<br/>${type.showName}${isFirstDay ? '即将打响' : '今日再战'}！`;
    this.timeTxt.text = `活动时间：${dayOf(first)} - ${dayOf(last)}`;
    GameUtil.createAndShowT8AnimationGrp(herald, ESkeletonType.MODEL_ACTION, this.figureBox, { py: -100, scale: 1.5 });
    this.addOnClick(this, this.rankbtn, () =>
      this.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_RANK_REWARD_DIALOG, warType),
    );
  }

  protected override onClose(): void {
    PopUpWindows.clearPopUpWindows();
  }
}

const dayOf = (date: Date) => DateUtil.GetYMD(date.getTime(), '{1}月{2}日');
