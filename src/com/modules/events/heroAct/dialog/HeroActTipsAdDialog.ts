/*
 * Fills and shows an advertisement for an activity from one config row. The row reaches the dialog
 * twice: first initData turns its picture names into the list of files to load, then onOpen keeps
 * it and fills in title, text, dates, button and figure. The button reads the kept row only when
 * tapped, so onOpen has to have run by then.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { HeroActTipsAdDialogUI } from '#res/heroAct/HeroActTipsAdDialogUI';
import { filesOfFigure } from '#ui/animation/filesOfFigure';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { GameUtil } from '#ui/GameUtil';
import { Toast } from '#ui/tips/Toast';

const herald = '10000070';

/** Tells of an activity that has come, or comes soon, and leads there. */
export class HeroActTipsAdDialog extends HeroActTipsAdDialogUI {
  private cfg!: ConfigManager.cfg_hero_act_ad;

  /** Waits for the pictures: words without their poster would lie over the city. */
  protected override initData({ cfg }: { cfg: ConfigManager.cfg_hero_act_ad }): void {
    // Rows may leave a picture out; filter(Boolean) drops such names, so that no file called just
    // ".png" is asked for.
    const pictures = ['ground', cfg.act_title_img, cfg.button_soure].filter(Boolean);
    this.resName = [
      ...pictures.map((name) => UrlConfig.getResUIUrl('hero_act_ad', `${name}.png`)),
      ...filesOfFigure(herald),
    ];
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGo, () => {
      // The dialog closes only if the jump succeeds; otherwise it stays open.
      if (SystemAccess.gotoSystemPanel(this.cfg.link)) this.close();
    });
  }

  override onOpen({ cfg }: { cfg: ConfigManager.cfg_hero_act_ad }): void {
    GuideMgr.ins.hideWhileOpen(this);
    // The message that a friend has come online would lie over the herald's face.
    Toast.keepOff(this);
    this.cfg = cfg;
    const { act_title_img, desc, open_day2, end_day2, button_soure, pos } = cfg;
    this.imgTitle.skin = UrlConfig.getResUIUrl('hero_act_ad', `${act_title_img}.png`);
    this.htmlDesc.innerHTML = desc;
    // Both days are lowered by one before the lookup, so day 3 asks for the end of day 2; the
    // factor 1000 turns the result into milliseconds.
    const [start, end] = [open_day2, end_day2].map((day) =>
      DateUtil.GetYMD(1000 * DateUtil.getEndTimeByOpenServerDay(day - 1), '{1}月{2}日'),
    );
    this.htmlTime.innerHTML = `活动时间：${ColorUtil.GetColorHtml(`${start}-${end}`, ColorUtil.TOTAL_YELLOW)}`;
    // A row without a button picture hides the button, and the && below then builds no address for
    // it.
    this.btnGo.visible = button_soure !== '';
    this.btnGo.skin = button_soure && UrlConfig.getResUIUrl('hero_act_ad', `${button_soure}.png`);
    const [x, y] = numberList(pos);
    // Without two numbers in pos the button stays where the layout has put it.
    if (x !== undefined && y !== undefined) this.btnGo.pos(x, y);
    GameUtil.createAndShowT8AnimationGrp(herald, ESkeletonType.MODEL_LIHUI, this.heroImg, { scale: 0.68 });
  }

  protected override onClose(): void {
    PopUpWindows.clearPopUpWindows();
  }
}
