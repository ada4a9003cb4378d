import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { mainCityLockUI } from '#res/city/mainCityLockUI';
import { UIHTMLDiv } from './controls/UIHTMLDiv.ts';

/** Tells on a building why it can't be entered yet. */
export class MainCityLock extends mainCityLockUI {
  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.lockTxt, 20, ColorUtil.RED, 0, 'center');
    UIHTMLDiv.setStroker(this.lockTxt, 3, textColor.stroke);
  }

  setlockTxtColor(color: string): void {
    this.lockTxt.color = color;
  }

  /** The panel whose opening is waited for; 0 for a building without any. */
  setData(eventId: number, childId = 0): void {
    const question = { childId, isSystemName: false, isSimple: true };
    this.lockTxt.innerHTML = eventId === 0 ? '暂未开放' : SystemAccess.getSysOpenDesc(eventId, question);
  }
}
