/*
 * Shows the score rewards of one war in two tabs, the legion's and the player's own, with the time
 * left until each resets. Opening settles which war it is and builds the tabs; the chosen tab
 * hands its childId to choose, which refills the list. A loop of one second redraws the countdown
 * from the same two fields, war and kind.
 */
import type { PanelLink } from '#core/EventData';
import { secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil, secondsPerDay } from '#core/util/DateUtil';
import { CsgdWarScoreDialogUI } from '#res/csgdwar/CsgdWarScoreDialogUI';
import { UIList } from '#ui/lists/UIList';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import type { WarTypeVO } from '../../wars/WarTypeVO.ts';
import { CsgdWarDataCenter } from '../CsgdWarDataCenter.ts';
import { CsgdWarScoreItem } from '../view/CsgdWarScoreItem.ts';

const { CSGD_WAR_SCORE_SOLO, CSGD_WAR_SCORE_FAMILY } = CsgdWarDataCenter;
const wars = () => CsgdWarDataCenter.instance;
const green = (text: string | number) => ColorUtil.GetColorHtml(text, ColorUtil.TOTAL_GREEN);

/** What the scores of the player and of his legion bring in a war. */
export class CsgdWarScoreDialog extends CsgdWarScoreDialogUI {
  /**
   * Has a value before onOpen runs, because the loop started in initUI reads it.
   */
  private war: WarTypeVO = wars().typeVo;
  private kind: number = CSGD_WAR_SCORE_FAMILY;
  private tabs!: UITab<TabPageWItem>;
  private goals!: UIList<CsgdWarScoreItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.goals = UIList.SetUIList(this, this.list, CsgdWarScoreItem);
    this.goals.keepPlacesBy((goal) => goal);
    this.goals.SetSpace(0, 10);
    this.tabs = UITab.SetUITab(this, this.topIns.p_tab, TabPageWItem, null, this.choose, false);
    this.tabs.SetSpace(10);
    this.timer.loop(1000, this, this.showTimes);
  }

  override onOpen(param: Partial<PanelLink> | null = null): void {
    // A missing link gives 0 and a text that is no number gives NaN. Both are falsy, so the first
    // tab shown then comes from callingIndex.
    const linked = Number(param?.child_id ?? 0);
    if (CsgdWarDataCenter.isCrossMath(linked)) {
      // A refused war closes the dialog before warType is touched, so the war chosen earlier stays
      // the current one.
      if (!wars().checkJoinCsgdWar(linked)) {
        this.close();
        return;
      }
      // Has to happen before typeVo is read below, or the dialog would show the war chosen before.
      wars().warType = linked;
    }
    this.war = wars().typeVo;
    const { panelEvent, RED_SCORE_FAMILY, RED_SCORE_SOLO, ScoreHelp } = this.war;
    const isOpen = (tab: UITabData) => Object.assign(tab, { isLockOpen: true });
    this.helpbtn.label = String(ScoreHelp);
    this.tabs.array = [
      isOpen(systemTab(panelEvent, CSGD_WAR_SCORE_FAMILY, '军团奖励', { redId: RED_SCORE_FAMILY })),
      isOpen(systemTab(panelEvent, CSGD_WAR_SCORE_SOLO, '个人奖励', { redId: RED_SCORE_SOLO })),
    ];
    // The places follow the array above, so 1 is the player's own tab.
    this.tabs.selectedIndex = linked ? 1 : this.tabs.callingIndex;
  }

  private choose({ childId }: UITabData): void {
    this.kind = childId;
    this.Refresh();
  }

  protected override Refresh(): void {
    this.goals.parameter = this.war.warType;
    this.goals.array = wars().getScoreCfgByType(this.kind, this.war.warType);
    this.showTimes();
  }

  private showTimes(): void {
    const { war, kind } = this;
    const isOwn = kind === CSGD_WAR_SCORE_SOLO;
    // The own rewards reset at the next midnight, those of the legion when the war's status says
    // it ends. Without a status the end is 0, long past, and the text appears without a countdown.
    const end = isOwn ? DateUtil.getDateStartTime() + secondsPerDay : (wars().of(war.warType).status?.end_time ?? 0);
    const left = secondsUntil(end);
    const what = isOwn ? '奖励24:00重置' : `本轮${war.showName}结束后重置`;
    this.resulttxt.innerHTML = left > 0 ? `${what}，倒计时：${green(DateUtil.AutoChooseShowDHMS(left))}` : what;
    this.htmlScoreTips.innerHTML = isOwn ? '' : this.shareText;
  }

  /**
   * With 12 own points where 20 are needed, and no share yet, the bracket reads (个人积分: 12/20).
   * Missing scores count as 0.
   */
  private get shareText(): string {
    const { warType, reward_receive_limit: needed } = this.war;
    const own = wars().of(warType).scores?.max_score ?? 0;
    const hasShare = wars().checkSoloScoreCanGetFamilyReward(warType);
    const state = hasShare ? '(已达到领取条件)' : `(个人积分: ${own}/${needed})`;
    return `个人积分达到${green(needed)}才可领取军团奖励 ${green(state)}`;
  }
}
