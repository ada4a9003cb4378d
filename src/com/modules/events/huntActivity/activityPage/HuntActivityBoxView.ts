import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { newsOfSpendings } from '#core/net/Spendings';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HuntActivityBoxViewUI } from '#res/huntActivity/HuntActivityBoxViewUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ActivityPage } from '../../timeActivity/ActivityPage.ts';
import { BoxState, HuntActivityDataCenter } from '../HuntActivityDataCenter.ts';
import { HuntActivityBoxItem } from '../view/HuntActivityBoxItem.ts';
import { HuntActivityThemeView } from '../view/HuntActivityThemeView.ts';

const openMs = 80;

/** A field of boxes. One after the other opens, or all of them at a tap. */
export class HuntActivityBoxView extends ActivityPage(HuntActivityBoxViewUI) {
  static readonly subTypes = [ActSubType.HUNT_TAB_10203];
  private boxes!: UIList<HuntActivityBoxItem>;
  private isOpening!: boolean;
  /** Whether all boxes are empty, and the next ones wait behind a lock. */
  private isLocked!: boolean;
  private theme!: HuntActivityThemeView;

  protected override initData(): void {
    this.isOpening = this.isLocked = false;
  }

  protected override initUI(): void {
    this.theme = this.addChild(new HuntActivityThemeView());
    this.boxes = UIList.SetUIList(this, this.missionBox, HuntActivityBoxItem);
    this.boxes.SetSpace(4, 0);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.costIcon, () => {
      const { resetCost } = HuntActivityDataCenter.instance;
      if (resetCost) TipsUtil.ShowPathTypeIdToTips(resetCost.type_id);
    });
    this.addOnClick(this, this.imgLock, () => TipsUtil.showTips('请开启寻宝宝箱'));
    this.addOnClick(this, this.resetBtn, () => {
      const { instance: hunt } = HuntActivityDataCenter;
      if (this.isOpening) return;
      if (hunt.isAllOpen) hunt.resetBoxes();
      else this.openOneByOne();
    });
  }

  protected override addEvent(): void {
    // After a refusal, boxes that have opened ahead of the server close again.
    this.addEventListener(newsOfSpendings.refusal, this, this.Refresh);
  }

  protected override get endTime(): number {
    return HuntActivityDataCenter.instance.endTime;
  }

  protected override Refresh(): void {
    super.Refresh();
    const { instance: hunt } = HuntActivityDataCenter;
    // While boxes open one by one, the screen is ahead of the server.
    if (!this.isOpening) this.boxes.array = hunt.boxes;
    this.showLock(hunt.isAllOpen);
    // Says that the price below is for the next boxes, as long as some of these are still closed.
    this.nextTxt.visible = !hunt.isAllOpen;
    this.resetBtn.label = hunt.isAllOpen ? '打开宝箱' : '一键领取';
    this.markButton(this.resetBtn, hunt.isBoxWaiting);
    const info = hunt.getInfo(this.subType);
    if (!info) return;
    const { box_reset_cost: cost, rewards } = info.info.box_list;
    this.theme.show(this.imgBg, info.theme_type, this.subType, rewards);
    const owned = GoodsManager.instance.GetGoodsNumByTypeId(cost.type_id);
    this.costIcon.skin = UrlConfig.getGoodsIconByTypeId(cost.type_id);
    this.lockTxt.text = `集齐${cost.num}个${GoodsVO.GetVoByTypeId(cost.type_id).name}，开启新一轮宝箱`;
    this.ownNum.text = `${owned}/${cost.num}`;
    this.ownNum.color = owned < cost.num ? ColorUtil.FONT_RED : '#ffffff';
    // Never grey for the boxes that are there: only new ones cost something.
    this.resetBtn.gray = hunt.isAllOpen && owned < cost.num;
  }

  private showLock(isLocked: boolean): void {
    const isUnlocked = this.isLocked && !isLocked;
    this.isLocked = this.lockBox.visible = isLocked;
    if (!isUnlocked) return;
    this.ShowEffectCenter('lock', this.missionBox).once(ModuleCommand.NOLOOP_END, this, () => {
      this.ShowEffectCenter('hunt_box_reset', this.missionBox);
    });
  }

  private openOneByOne(): void {
    const { instance: hunt } = HuntActivityDataCenter;
    const closed = hunt.boxes.filter(({ three }) => three === BoxState.Closed);
    this.isOpening = true;
    const openNext = () => {
      // Another tap before the answer has opened all of them already.
      const box = hunt.isAllOpen ? undefined : closed.shift();
      if (box) this.boxes.GetItem(box.key - 1)?.showOpen();
      else {
        this.timer.clear(this.boxes, openNext);
        this.finishOpening();
        if (hunt.isAllOpen) this.Refresh();
      }
    };
    this.timer.loop(openMs, this.boxes, openNext);
  }

  private finishOpening(): void {
    this.isOpening = false;
    const { instance: hunt } = HuntActivityDataCenter;
    if (!hunt.isAllOpen) hunt.openAllBoxes();
  }

  /** Opens the rest although the player leaves: he has asked for it. */
  protected override onClose(): void {
    if (this.isOpening) this.finishOpening();
  }
}
