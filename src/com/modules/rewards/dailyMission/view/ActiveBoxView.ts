/*
 * Draws one reward box on the score bar and handles its tap. InitInfo must run before the status
 * is set, because the setter builds the path of the picture from configVO. From then on the owner
 * of the box sets the status, and the setter turns it into the picture, the mark of an opened box,
 * the glow and the red point. A tap reads the same status to choose between open and a preview of
 * the contents.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { BoxState } from '#modules/start/mission/ScoredMissions';
import { ActiveBoxViewUI } from '#res/dailyMission/ActiveBoxViewUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { DailyMissionDataCenter } from '../DailyMissionDataCenter.ts';

export interface ScoreBox {
  readonly score: number;
  readonly box_pic: string;
}

const glowName = 'glow';
/** The place of the red point, on the corner of the item. */
const dotPlace = { x: 82, y: -14 };

/** A box that opens at a score. A tap opens it, or shows its contents. */
export class ActiveBoxView extends ActiveBoxViewUI {
  configVO!: ScoreBox;
  private _status!: number;

  protected override initData(): void {
    // Writes the field and not the setter, which would read configVO, and that is filled later by
    // InitInfo.
    this._status = BoxState.Closed;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.openOrPreview);
  }

  InitInfo(box: ScoreBox): void {
    this.configVO = box;
    this.txtValue.text = String(box.score);
    const [reward] = GoodsVO.parseRewards(box);
    if (reward) this.goodBox.SetGoodsVoData(reward);
    this.goodBox.HideGoodsNum();
    this.goodBox.clickEnable = false;
    this.status = BoxState.Closed;
  }

  get status(): number {
    return this._status;
  }

  set status(status: number) {
    this._status = status;
    const isOpened = status === BoxState.Opened;
    this.imgFetch.visible = isOpened;
    // A box_pic of 'a' gives a_open.png for an opened box, and a_normal.png both for a closed and
    // a ready one.
    this.imgIcon.skin = `dailyMission/${this.configVO.box_pic}_${isOpened ? 'open' : 'normal'}.png`;
    const isReady = status === BoxState.Ready;
    this.glow(isReady);
    // On the light ground, the glow alone is hard to see.
    this.SetRedPoint(this, isReady, dotPlace.x, dotPlace.y);
  }

  /** Adds or removes the glow behind the box. */
  private glow(isReady: boolean): void {
    const former = this.getChildByName(glowName);
    if (!isReady) former?.destroy();
    // The owner may set Ready again and again; a glow that is already there is kept, so that no
    // second one is stacked on it.
    if (!isReady || former) return;
    const { x, y, width, height } = this.imgIcon;
    const glow = this.ShowEffect('boxEff', this, true, x + width / 2, y + height / 2, undefined, glowName);
    this.setChildIndex(glow, 0);
  }

  openOrPreview(): void {
    if (this._status !== BoxState.Ready) {
      const contents = GoodsVO.parseRewards(this.configVO);
      this.dispatchEvent(ModuleCommand.OPEN_PREVIEW_REWARD_DIALOG, [contents, this._status === BoxState.Opened]);
      return;
    }
    TipsUtil.showTips('领取奖励');
    this.open();
  }

  /**
   * Sends the request and leaves the status as it is: the box looks opened when its owner next
   * sets the status.
   */
  open(): void {
    DailyMissionDataCenter.instance.m_daily_mission_gift_tos(this.configVO.score);
  }
}
