/*
 * Shows one system with its icon and either the condition that still locks it or a button that
 * leads there. `UpdateItem` keeps the notice of the row, from which the tap later takes its
 * target.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { textColor } from '#core/util/palette';
import { StrongLvItemUI } from '#res/strong/StrongLvItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A system: when it opens, or the way to it. */
export class StrongLvItem extends StrongLvItemUI {
  private notice!: ConfigManager.cfg_sys_open_notice;

  protected override addClick(): void {
    this.addOnClick(this, this.btnGo, () => {
      // The close event goes along with the target, so leaving the guide is up to `SystemAccess`.
      SystemAccess.gotoSystemPanelById(this.notice.eventId, this.notice.childId, ModuleCommand.CLOSE_STRONG_DIALOG);
    });
  }

  UpdateItem({ data: notice }: UIListItemData<ConfigManager.cfg_sys_open_notice>): void {
    const { eventId, childId, systemName, option } = notice;
    this.notice = notice;
    this.nameTxt.text = systemName;
    this.descTxt.text = option;
    const icon = ConfigManager.getSysOpenLvConfig(eventId, childId)?.preview_icon;
    this.sysImg.skin = icon ? `${UrlConfig.TAB_ICON_RES_URL}${icon}.png` : '';
    // An empty text means that the system is open. Text, colour and button all follow from it, so
    // they can't contradict each other.
    const lock = SystemAccess.getSysOpenDesc(eventId, { childId, isSystemName: false, isCheckHour: false });
    this.stateTxt.text = HtmlUtil.filterHtml(lock) || '已解锁';
    this.stateTxt.color = lock ? textColor.bad : textColor.good;
    this.btnGo.visible = lock === '';
  }
}
