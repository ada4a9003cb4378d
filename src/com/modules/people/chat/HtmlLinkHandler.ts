import type { EventName } from '#core/DispatchManager';
import { DispatchManager } from '#core/DispatchManager';
import { GameUtil } from '#core/GameUtil';
import { send } from '#core/net/send';
import { m_team_boss_attend_tos } from '#modules/adventures/crossTeam/crossTeamMessages';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { TipsUtil } from '#ui/TipsUtil';
import { m_chat_share_tos } from './chatMessages.ts';

type Follow = (args: readonly string[], closeEvent: EventName | null) => void;

const joinByLink = 11;
const fetchShared = 2;
const warLog = 1;

/** What links in chat lines, broadcasts and letters do, by the word before their first colon. */
const kinds: Readonly<Record<string, Follow>> = {
  role: ([id]) => {
    if (Number(id) > 0) TipsUtil.openRoleOtherInfo(Number(id));
  },
  join_family: ([id]) => {
    if (Number(id) > 0) FamilyDataCenter.instance.m_family_request_tos(Number(id));
  },
  join_boss: ([boss, team]) => {
    const request = { op_type: joinByLink, team_id: Number(team), boss_id: Number(boss) };
    send(new m_team_boss_attend_tos({ ...request, target_id: DataCenter.myRoleID }));
  },
  war_share: ([warType = '', log = '', sharer = '']) => {
    const params = [warType, log, sharer];
    send(new m_chat_share_tos({ op_type: fetchShared, msg_type: warLog, params }));
  },
  open_panel: ([panel = ''], closeEvent) => {
    GameUtil.gotoSystemPanel(panel);
    if (closeEvent !== null) DispatchManager.dispatchEvent(closeEvent);
  },
  hero_type_id: ([id]) => TipsUtil.OpenHeroSingleInfoDialog(Number(id)),
  item: ([id]) => TipsUtil.ShowGoodsVoToTips(GoodsVO.GetVoByTypeId(Number(id))),
};

/** Follows the links of rich texts. */
export class HtmlLinkHandler {
  /** A link to a panel also closes the screen that it stands on, by that screen's close event. */
  static linkHandler(link: string, closeEvent: EventName | null = null): void {
    const [kind = '', ...args] = link.replace('event:', '').split(':');
    if (Object.hasOwn(kinds, kind)) kinds[kind]!(args, closeEvent);
  }
}
