/*
 * Shows the title on the first tab and a page of tactics on one further tab per row of
 * `cfg_prefix_skill_openCache`. The number of a page serves as the id of its tab and as the data
 * of its view. Opening asks for the tactics if they are still unknown and then selects a tab;
 * choosing one goes through `onTab`. The close button leads back to the hub.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { UrlConfig } from '#core/UrlConfig';
import { CheerPrefixDialogUI } from '#res/cheerPrefix/CheerPrefixDialogUI';
import { systemTab } from '#ui/tabs/systemTab';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { backToHub } from '../../cheer/backToHub.ts';
import { CheerPrefixDataCenter, titleTab } from '../CheerPrefixDataCenter.ts';
import { needOfPage } from '../CheerPrefixSkillTypeVo.ts';
import { CheerPrefixSkillView } from '../view/CheerPrefixSkillView.ts';
import { CheerPrefixTabItem } from '../view/CheerPrefixTabItem.ts';
import { CheerPrefixView } from '../view/CheerPrefixView.ts';

/** The title, and the pages of tactics that its points are spent on. */
export class CheerPrefixDialog extends CheerPrefixDialogUI {
  private tabs!: UITab<CheerPrefixTabItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg4.jpg`;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.tabBox, CheerPrefixTabItem, this.viewBox, this.onTab, false);
    this.tabs.SetTabSize(128, 60);
    this.tabs.SetSpace(6);
    const { CHEER_PREFIX } = PanelEventConstants;
    this.tabs.array = [
      systemTab(CHEER_PREFIX, titleTab, '头衔', { page: CheerPrefixView, data: titleTab }),
      ...[...ConfigManager.cfg_prefix_skill_openCache.values()].map(({ type, name }) =>
        systemTab(CHEER_PREFIX, type, name, { page: CheerPrefixSkillView, data: type }),
      ),
    ];
  }

  protected override addEvent(): void {
    // The event carries the id of a tab, not its position, so it has to be translated into an
    // index first.
    this.addEventListener(ModuleCommand.UPDATE_FRIEND_TAB, this, (tab: number) => {
      this.tabs.selectedIndex = this.tabs.getIdToIndex(tab);
    });
  }

  override onOpen(): void {
    CheerPrefixDataCenter.instance.GetSkillInfo();
    // This need not be the title: after a title has brought new points, a page of tactics can come
    // up first.
    this.tabs.selectedIndex = this.tabs.callingIndex;
  }

  /**
   * The way back hangs on the close button, so code that merely calls `close` doesn't open the hub
   * from here.
   */
  protected override OnClickCloseBtn(): void {
    super.OnClickCloseBtn();
    backToHub();
  }

  /** The player may look at a closed page, and is told what opens it. */
  private onTab({ childId: page }: UITabData): void {
    // Tactics that have opened while the page was hidden light up now.
    this.dispatchEvent(ModuleCommand.CHEER_PREFIX_SKILL_UPGRADE_CLOSE);
    // Null for a tab that needs no points. If a page needs 5 points on page 1 and 3 are spent
    // there, the hint ends in 3 / 5; from 5 on there is none.
    const need = needOfPage(page);
    // Undefined until the server has told of the tactics, and then no hint appears.
    const before = need && CheerPrefixDataCenter.instance.getTypeVo(need.page);
    if (!before || before.use_opints >= need.points) return;
    const name = ConfigManager.cfg_prefix_skill_openCache.get(need.page)?.name;
    TipsUtil.showTips(`【${name}】战法投入${before.use_opints} / ${need.points}点`);
  }
}
