/*
 * Presents a system in stages: its enlarged icon, then title and flash, then the way out after a
 * short wait. A countdown from initUI holds the player, while onOpen fills in the system and
 * starts the effects. The end is in destroy, which hands the system's row on to the flight of the
 * icon and lets go of the guide and the queue of pop-ups.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { Tween } from '#engine/core/Tween';
import { Dialog } from '#engine/ui/Dialog';
import { SystemOpenTipsDialogUI } from '#res/mainui/SystemOpenTipsDialogUI';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import type { NewTipsVo } from '#ui/tips/NewTipsVo';

/** For how many seconds the player has to look. */
const lookingTime = 2;

/** Shows a system that has just opened. When it goes, the system's icon flies to its place on the main screen. */
export class SystemOpenTipsDialog extends SystemOpenTipsDialogUI {
  private system: ConfigManager.cfg_sys_openlv | null = null;
  private secondsLeft: number = lookingTime;

  protected override initData(): void {
    this.resName = UrlConfig.SYS_OPEN_RES;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.ShowEffectCenter('new_sys_open_light', this.effect, true);
    this.timer.loop(1000, this, this.countDown);
    // Called at once, so that the way out is hidden from the start and not only after the first
    // second. The calls find 2, 1 and 0 seconds left, so it shows about two seconds after opening.
    this.countDown();
  }

  /** Counts the seconds. When they are over, the way out shows. */
  private countDown(): void {
    this.closeBtn.visible = this.secondsLeft <= 0;
    // While the time runs, the dialog catches taps. Later they go through to what lies below.
    this.mouseThrough = this.secondsLeft <= 0;
    this.secondsLeft = Math.max(0, this.secondsLeft - 1);
  }

  override onOpen(news: NewTipsVo): void {
    this.dispatchEvent(ModuleCommand.HIDE_GUIDE_UI, [true, this.name]);
    // Without a row the name stays empty, and later no icon flies.
    this.system = ConfigManager.getSysOpenLvConfig(news.eventId, news.childId) ?? null;
    if (this.system) this.icon.skin = `${UrlConfig.TAB_ICON_RES_URL}${this.system.preview_icon}.png`;
    this.timeTxt.text = this.system?.systemName ?? '';
    this.icon.scale(1.2);
    // The icon stands at 1.2 times its size for 100 ms before arrive shrinks it to its normal
    // size.
    this.timer.once(100, this, this.arrive);
  }

  private arrive(): void {
    Tween.to(this.icon, { scaleX: 1, scaleY: 1 }, 300);
    this.ShowEffectCenter('new_sys_open_title', this.effect3, true);
    const flash = this.ShowEffectCenter('new_sys_open_mid', this.ligh2);
    // The flash plays once. A still picture takes its place when it ends.
    flash.once(ModuleCommand.NOLOOP_END, this, () => {
      this.ligh2.skin = 'sysOpen/sys_llight2.png';
    });
  }

  /**
   * Passes on the same type whatever the caller gives, so that each way of closing ends alike.
   */
  override close(_type?: string): void {
    super.close(Dialog.CLOSE);
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    // Read before the teardown, so that the event below doesn't depend on what is left of the
    // fields.
    const { system } = this;
    super.destroy(destroyChild);
    if (system) this.dispatchEvent(ModuleCommand.OPEN_MENUFLY_ICON, system);
    this.dispatchEvent(ModuleCommand.HIDE_GUIDE_UI, [false, this.name]);
    PopUpWindows.clearPopUpWindows();
  }
}
