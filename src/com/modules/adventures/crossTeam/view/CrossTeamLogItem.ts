import { ConfigManager } from '#core/config/ConfigManager';
import type { p_role_profile } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { CrossTeamLogItemUI } from '#res/crossTeam/CrossTeamLogItemUI';
import { RoleHeadItem } from '#ui/controls/RoleHeadItem';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { BossKind, type TeamBoss } from '../CrossTeamDataCenter.ts';
import type { p_team_boss_log } from '../crossTeamMessages.ts';

const won = 1;

/** The name of the boss, with its kind. */
export const titleOf = (boss: TeamBoss | undefined) =>
  boss ? `${boss.title}${boss.kind === BossKind.Normal ? '【普通】' : '【精英】'}` : '';

const isOwn = ({ role_id }: p_role_profile) => role_id === roleState.myRoleID;

/** The room for a name between two mates; longer ones are drawn smaller. */
const nameWidth = 164;

/** A member of a past team. His server stands below his name, as teams come from several ones. */
class TeamMate extends RoleHeadItem {
  override UpdateItem({ data }: UIListItemData<p_role_profile>): void {
    this.UpdateRoleProfile(data, `${data.role_name}\n[S${data.server_id}]`);
    Object.assign(this.nameTxt, { align: 'center', width: nameWidth });
  }
}

/** A fight of the past, with those who fought it. */
export class CrossTeamLogItem extends CrossTeamLogItemUI {
  private mates!: UIList<TeamMate>;

  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.bossTxt, 24);
    this.mates = UIList.SetUIList(this, this.mateBox, TeamMate, ({ data }) => look(data as p_role_profile), false);
    this.mates.SetSpace(76);
    this.mates.isBoxCenter = true;
  }

  UpdateItem({ data: { result, boss_id, log_time, teammate } }: UIListItemData<p_team_boss_log>): void {
    this.resultImg.skin = `crossteam/end_type_${result === won ? 1 : 2}.png`;
    this.timeTxt.text = DateUtil.GetYMDHNS(log_time * 1000, DateUtil.TYPE_YMD_TYPE_1);
    const [title = '', kind = ''] = titleOf(ConfigManager.cfg_team_bossCache.get(boss_id)).split(/(?=【)/);
    this.bossTxt.innerHTML = `${title}${ColorUtil.GetColorHtml(kind, '#2f6f9f')}`;
    this.mates.array = [...teammate].sort((a, b) => Number(isOwn(b)) - Number(isOwn(a)));
  }
}

function look(profile: p_role_profile): void {
  if (isOwn(profile)) TipsUtil.showTips('不能查看自己');
  else TipsUtil.openRoleOtherInfo(profile.role_id, profile.server_key);
}
