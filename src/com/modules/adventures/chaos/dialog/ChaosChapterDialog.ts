import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { TweenUtil } from '#core/util/TweenUtil';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { ChaosChapterDialogUI } from '#res/chaos/ChaosChapterDialogUI';
import { keepOnPage } from '#ui/controls/keepOnPage';
import { ChaosDataCenter } from '../ChaosDataCenter.ts';
import { addChaosButtons } from '../chaosButtons.ts';
import { FirstRewards, levelRewards } from '../firstRewards.ts';

/** The smoke drifts over this width, from where it is still hidden on one side to where it is hidden on the other. */
const landWidth = 1060;
const driftMs = 20_000;

/** The chapters of the level where the player is, and the time until all begins anew. */
export class ChaosChapterDialog extends ChaosChapterDialogUI {
  private firstRewards!: FirstRewards;

  protected override initData(): void {
    this.resName = [UrlConfig.CHAOS_RES, `${UrlConfig.CHAOS_UI_URL}bg_1.jpg`];
    this.isFullScreen = true;
  }

  protected override initUI(): void {
    addChaosButtons(this);
    this.firstRewards = new FirstRewards(this);
    this.ShowEffect('chaos_scene_magma', this.lavaBox, true);
    keepOnPage(this.smoke);
    TweenUtil.onLeftRight(this.cloud1, landWidth, driftMs);
    TweenUtil.onLeftRight(this.cloud2, -landWidth, driftMs);
    this.timer.loop(1000, this, this.countDown);
  }

  override onOpen(): void {
    MenuDataCenter.instance.delTipsIcon(PanelEventConstants.CHAOS);
    this.Refresh();
    // The period that the client knows may have ended.
    ChaosDataCenter.instance.m_chaos_copy_info_tos();
  }

  protected override Refresh(): void {
    const { chaosCopyInfo: info, chapters } = ChaosDataCenter.instance;
    if (!info) return;
    this.difficultytxt.text = `当前难度：Lv.${info.cur_level}`;
    for (const [index, place] of [this.show_1, this.show_2, this.show_3].entries()) {
      place.setData(chapters.find(({ chapterId }) => chapterId === index + 1));
    }
    this.firstRewards.show(levelRewards(info));
    this.countDown();
  }

  private countDown(): void {
    const { chaosCopyInfo: info } = ChaosDataCenter.instance;
    if (info) this.timertxt.text = DateUtil.GetHMS(secondsUntil(info.end_time));
  }

  protected override leadBack(): void {
    this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_LILIAN);
  }
}
