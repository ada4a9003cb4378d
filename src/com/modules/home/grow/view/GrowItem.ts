/*
 * Draws a row of the hub from the system that the list hands it. `UpdateItem` stores the system
 * and, the first time, puts the drawing off to `appear`; once the row is filled, new data is drawn
 * at once. `Refresh` works from the stored system, so it can run again whenever marks or locks
 * change.
 */
import { TimerUtils } from '#core/util/TimerUtils';
import { Tween } from '#engine/core/Tween';
import { CommonRewardItem } from '#modules/items/common/CommonRewardItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { GrowItemUI } from '#res/grow/GrowItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { MainCityLock } from '#ui/MainCityLock';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { NewTipsMgr } from '#ui/tips/NewTipsMgr';
import type { GrowItemDataVO } from '../GrowItemDataVO.ts';

const latestFillMs = 500;
const fadeMs = 100;

/** One system of the hub. */
export class GrowItem extends GrowItemUI {
  private system!: GrowItemDataVO | null;
  private isFilled!: boolean;
  private rewards!: UIGoodsListViewH<CommonRewardItem>;
  private opening?: MainCityLock;

  protected override initData(): void {
    this.system = null;
    this.isFilled = false;
  }

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.boxList, 'left', CommonRewardItem);
    this.rewards.SetSpace(-10);
  }

  protected override addClick(): void {
    // Reads `system` at the tap, so a reused row opens the system that it shows now.
    this.addOnClick(this, this, () => this.system?.openPanel());
  }

  protected override onClose(): void {
    // A row may close while its first filling still waits; the call must not reach it then.
    TimerUtils.clearLastTimer(this, this.appear);
  }

  /** Rows are costly to fill: it happens one after the other, in frames that have time for it. */
  UpdateItem({ data }: UIListItemData<GrowItemDataVO>): void {
    // Kept before the wait: if the list updates the row again in the meantime, `appear` draws the
    // latest system.
    this.system = data;
    this.name = String(data.sysID);
    if (this.isFilled) {
      this.drawAnew();
      return;
    }
    this.alpha = 0;
    TimerUtils.callInFreeFrame(0, latestFillMs, this, this.appear);
  }

  private appear(): void {
    this.isFilled = true;
    this.drawAnew();
    Tween.to(this, { alpha: 1 }, fadeMs);
  }

  protected override Refresh(): void {
    const { system } = this;
    if (!system) return;
    this.imgBg.skin = system.getItemBgSkin();
    this.txtDesc.innerHTML = system.cfg?.desc ?? '';
    // Without a config entry the rewards are emptied, as the row may have shown another system
    // before.
    this.rewards.array = system.cfg ? GoodsVO.parseRewards(system.cfg) : [];
    this.SetRedPoint(this, RedPointMgr.ins.IsCheckRedPoint(system.sysID));
    this.SetNewTips(this, NewTipsMgr.ins.IsCheckNewTip(system.sysID));
    this.showLock(system);
  }

  private showLock({ isOpen, sysID }: GrowItemDataVO): void {
    this.lock.visible = !isOpen;
    if (isOpen) return;
    // Made for the first closed system and kept: later ones only change its data, and hiding
    // `lock` hides it too.
    this.opening ??= this.lock.addChild(createLock());
    this.opening.setData(sysID);
  }
}

function createLock(): MainCityLock {
  const lock = new MainCityLock();
  lock.name = 'lockItem';
  lock.centerX = lock.centerY = 0;
  return lock;
}
