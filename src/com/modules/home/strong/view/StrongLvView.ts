import { ConfigManager } from '#core/config/ConfigManager';
import { never } from '#core/config/cells';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { StrongLvViewUI } from '#res/strong/StrongLvViewUI';
import { UIList } from '#ui/lists/UIList';
import { StrongLvItem } from './StrongLvItem.ts';

type Notice = ConfigManager.cfg_sys_open_notice;

/** The level at which a system opens. One without a rule is open to everybody. */
export const levelOf = ({ eventId, childId }: Notice) =>
  ConfigManager.getSysOpenLvConfig(eventId, childId)?.openLevel ?? 0;

/** Systems that open next, and then those that are open. */
export class StrongLvView extends StrongLvViewUI {
  protected override initUI(): void {
    const isReached = (notice: Notice) => roleState.myLevel >= levelOf(notice);
    const systems = UIList.SetUIList(this, this.listBox, StrongLvItem);
    systems.SetSpace(0, 6);
    systems.array = [...ConfigManager.cfg_sys_open_noticeCache.values()]
      .filter((notice) => !SystemAccess.hideIosShenheIcon(notice.eventId) && levelOf(notice) < never)
      .sort((a, b) => Number(isReached(a)) - Number(isReached(b)) || levelOf(a) - levelOf(b));
  }
}
