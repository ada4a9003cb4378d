import type { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { ConsoleUtils } from '#core/log/ConsoleUtils';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { Point } from '#engine/geom/Point';
import { loader } from '#engine/io/Loader';
import { Dialog } from '#engine/ui/Dialog';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { AdDialogUI } from '#res/ad/AdDialogUI';
import { followPointer } from '#ui/controls/followPointer';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { adsToShow, type LevelStep, muteKey } from '../adsToShow.ts';

/** The pictures of an advertisement: the poster, and the button that leads there if it has one. */
const picturesOf = ({ show_img, button_soure }: ConfigManager.cfg_ad_show) =>
  [show_img, button_soure && `${button_soure}.png`].filter(Boolean).map((name) => UrlConfig.getResUIUrl('ad', name));

/** Pictures of what is new: a tap turns to the next one, a button leads there. */
export class AdDialog extends AdDialogUI {
  private ads!: ConfigManager.cfg_ad_show[];
  private shown!: ConfigManager.cfg_ad_show | undefined;
  /** Whether the button can be dragged, for makers who look for its place. */
  private isEditing = false;

  protected override initData(step: LevelStep | null): void {
    this.isTopDialog = true;
    this.ads = adsToShow(step);
    this.resName = this.ads.slice(0, 1).flatMap(picturesOf);
  }

  protected override initUI(): void {
    GuideMgr.ins.hideWhileOpen(this);
    this.editBtn.visible = GlobalConfig.IsDebug;
  }

  protected override addClick(): void {
    for (const place of [this.adImg, this.hintTxt]) this.addOnClick(this, place, this.showNext);
    this.addOnClick(this, this.editBtn, () => {
      this.isEditing = !this.isEditing;
      this.editBtn.label = this.isEditing ? '正在编辑' : '进入编辑';
    });
    this.btnGo.on(EventType.MOUSE_DOWN, this, this.dragButton);
    this.addOnClick(this, this.btnGo, () => {
      if (this.isEditing) return;
      SystemAccess.gotoSystemPanel(this.shown?.link ?? '');
      this.close();
    });
  }

  override onOpen(): void {
    this.showNext();
  }

  private showNext(): void {
    this.shown = this.ads.shift();
    if (!this.shown) {
      this.close();
      return;
    }
    const [poster, button] = picturesOf(this.shown);
    const [x = 0, y = 0] = numberList(this.shown.pos);
    this.adImg.skin = poster;
    this.btnGo.visible = button !== undefined;
    if (button) this.btnGo.skin = button;
    this.btnGo.pos(x, y);
    this.hintTxt.text = this.ads.length > 0 ? '点击查看下一张' : '点击关闭';
    // The next poster loads while the player looks at this one.
    loader.load(this.ads.slice(0, 1).flatMap(picturesOf));
  }

  /** A tap beside a poster turns to the next one, too. */
  override close(type?: string): void {
    if (type === Dialog.CLOSE && this.ads.length > 0) this.showNext();
    else super.close(type);
  }

  /** Drags the button. Where it is let go, a message tells its coordinates, to be copied into the table. */
  private dragButton(press: StageEvent): void {
    if (!this.isEditing) return;
    const { btnGo } = this;
    const start = this.globalToLocal(new Point(press.stageX, press.stageY));
    const grip = { x: start.x - btnGo.x, y: start.y - btnGo.y };
    const move = (event: StageEvent) => {
      const { x, y } = this.globalToLocal(new Point(event.stageX, event.stageY));
      btnGo.pos(Math.round(x - grip.x), Math.round(y - grip.y));
    };
    const tell = () => {
      this.hintTxt.text = `按钮坐标：x:${btnGo.x} y:${btnGo.y}`;
      ConsoleUtils.log(`当前序号：${this.shown?.id}，${this.hintTxt.text}`);
    };
    followPointer(btnGo, press, move, tell, tell);
  }

  protected override onClose(): void {
    if (this.muteBox?.selected) tipsHooks.today.setTodayTip(muteKey);
    PopUpWindows.clearPopUpWindows(ModuleCommand.OPEN_AD_DIALOG);
  }
}
