/*
 * Draws the icon of one activity and, on a tap, asks for the tip about it. The weekday comes as
 * the list's parameter and goes along with the activity, because an id alone doesn't tell which
 * day's row was tapped.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { ActivityWeekPreviewItemUI } from '#res/activity/ActivityWeekPreviewItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** An activity on one of its days; a tap tells about it. */
export class ActivityWeekPreviewItem extends ActivityWeekPreviewItemUI {
  private activity!: ConfigManager.cfg_activity_week_preview | undefined;
  private day!: number;

  protected override addClick(): void {
    this.addOnClick(this, this.img, () => {
      const { activity, day } = this;
      if (activity) this.dispatchEvent(ModuleCommand.OPEN_ACTIVITY_WEEK_PREVIEW_TIP, { activity, day });
    });
  }

  UpdateItem({ data: id, parameter: day }: UIListItemData<number, number>): void {
    // An id without a config row leaves the icon empty and its taps without effect.
    this.activity = ConfigManager.cfg_activity_week_previewCache.get(id);
    this.day = day;
    this.img.skin = this.activity ? `${UrlConfig.TAB_ICON_RES_URL}${this.activity.icon_id}.png` : '';
  }
}
