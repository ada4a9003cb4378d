import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { SystemAccess } from '#core/SystemAccess';
import { TipsUtil } from '../tips/TipsUtil.ts';
import { tipsHooks } from '../tips/tipsHooks.ts';

type Follow = (args: readonly string[], closeEvent: EventName | null) => void;

/** Follows the links of rich texts. */
export class HtmlLinkHandler {
  /** What links do, by the word before their first colon. Features add theirs at start-up. */
  static readonly kinds = new Map<string, Follow>([
    [
      'role',
      ([id]) => {
        if (Number(id) > 0) TipsUtil.openRoleOtherInfo(Number(id));
      },
    ],
    [
      'open_panel',
      ([panel = ''], closeEvent) => {
        const isOpened = SystemAccess.gotoSystemPanel(panel, closeEvent);
        if (!isOpened && closeEvent !== null) DispatchManager.dispatchEvent(closeEvent);
      },
    ],
    ['hero_type_id', ([id]) => TipsUtil.OpenHeroSingleInfoDialog(Number(id))],
    [
      'item',
      ([id]) => {
        const item = tipsHooks.items.GetVoByTypeId(Number(id));
        if (item) TipsUtil.ShowGoodsVoToTips(item);
      },
    ],
  ]);

  /**
   * A link to a panel also closes the screen that it stands on, by that screen's close event. The player comes back to it
   * as he leaves the panel.
   */
  static linkHandler(link: string, closeEvent: EventName | null = null): void {
    const [kind = '', ...args] = link.replace('event:', '').split(':');
    HtmlLinkHandler.kinds.get(kind)?.(args, closeEvent);
  }
}
