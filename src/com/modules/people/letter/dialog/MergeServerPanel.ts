import { ConfigManager } from '#core/config/ConfigManager';
import { roleState } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { DataCenter } from '#modules/start/login/DataCenter';
import { ComServerPanelUI } from '#res/letter/ComServerPanelUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';

const rulesPage = 175;
/** Below the text. */
const gap = 8;

/** Counts down to the day on which servers become one. */
export class MergeServerPanel extends ComServerPanelUI {
  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.contentTxt, 20);
    this.contentTxt.innerHTML = ConfigManager.cfg_game_descCache.get(rulesPage)?.desc ?? '';
    this.fitEntries(this.contentPanel.height - this.contentTxt.height - gap);
  }

  override onOpen(): void {
    this.Refresh();
    this.timer.loop(1000, this, this.Refresh);
  }

  protected override Refresh(): void {
    const { mergeTime, mergeOverTime } = DataCenter.instance;
    const left = mergeOverTime - roleState.serverTimeSeconds;
    this.countdownTxt.text = left < 0 ? '今日合服' : DateUtil.GetDHM(left);
    this.dateTxt.text = DateUtil.GetYMD(mergeTime * 1000);
  }
}
