/*
 * Shows a team with its boss, leader, power limit and three places, and lets the player ask to
 * join. `UpdateItem` stores the team and draws it; the taps on heads and button work from that
 * stored team, so they concern the one last drawn.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { roleState } from '#core/roleState';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { TeamItemUI } from '#res/crossTeam/TeamItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { Attend, CrossTeamDataCenter, Operation } from '../CrossTeamDataCenter.ts';
import type { p_fb_team } from '../crossTeamMessages.ts';
import { isFull, placesOf } from '../TeamRoom.ts';

/** A team that the player may join. */
export class CrossTeamItem extends TeamItemUI {
  private team!: p_fb_team;

  protected override addClick(): void {
    this.addOnClick(this, this.btnjoin, this.join);
    // The handlers are bound to a place, not to a member, because the team changes with each
    // filling. Who stands there is looked up at the tap, and an empty place does nothing.
    for (const [place, head] of this.heads.entries()) {
      this.addOnClick(this, head, () => {
        const member = this.memberAt(place);
        if (member) TipsUtil.openRoleOtherInfo(member.role_id, member.profile.server_key);
      });
    }
  }

  private get heads() {
    return [this.head1, this.head2, this.head3];
  }

  private memberAt(place: number) {
    // `placesOf` gives the role ids by place, which needn't be the order of `team_role_list`. So
    // the member is found by id, and is undefined where nobody stands.
    const roleId = placesOf(this.team)[place];
    return this.team.team_role_list.find(({ role_id }) => role_id === roleId);
  }

  UpdateItem({ data: team }: UIListItemData<p_fb_team>): void {
    // Has to come first: `memberAt` below reads the team from this field.
    this.team = team;
    const boss = ConfigManager.cfg_team_bossCache.get(team.fb_id);
    // If the leader isn't among the members, the name stays empty instead of failing.
    const leader = team.team_role_list.find(({ role_id }) => role_id === team.leader_id)?.profile;
    this.titleTxt.text = boss ? `${boss.title}-${boss.name}` : '';
    this.leaderTxt.text = leader ? `${leader.role_name}[S${leader.server_id}]` : '';
    CommonPrefixItem.showFor(this.leaderTxt, leader);
    this.powerTxt.text = CrossTeamDataCenter.getPowerStr(team.power_limit);
    for (const [place, head] of this.heads.entries()) {
      const member = this.memberAt(place);
      if (member) head.UpdateRoleProfile(member.profile);
      else head.showNull();
    }
    this.btnjoin.label = isFull(team) ? '满 员' : '加 入';
    // Grey is only a look here: `join` still takes the tap and tells the player that the team is
    // full.
    this.btnjoin.gray = isFull(team);
  }

  private join(): void {
    // The same `fb_id` goes with the wish to join and with the new request for teams, so the list
    // returns for the same boss.
    const { team_id, fb_id } = this.team;
    if (isFull(this.team)) TipsUtil.showTips('该队伍已满员');
    else CrossTeamDataCenter.instance.m_team_boss_attend_tos(Attend.Join, team_id, roleState.myRoleID, fb_id);
    // The list may be old: the team may be full by now, or gone.
    CrossTeamDataCenter.instance.m_team_boss_operate_tos(Operation.Teams, fb_id);
  }
}
