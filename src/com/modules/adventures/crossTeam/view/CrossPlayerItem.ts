/*
 * Shows one person in a list of those who can be invited, and sends the invitation or opens his
 * details on a tap. `UpdateItem` stores who is shown and for which team, and the tap handlers read
 * that later.
 */
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { PlayerItemUI } from '#res/crossTeam/PlayerItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { Attend, CrossTeamDataCenter } from '../CrossTeamDataCenter.ts';

/** Somebody who can be invited, wherever the player knows him from. */
export interface Acquaintance {
  readonly role_id: number;
  readonly role_name: string;
  readonly family_name: string;
  /**
   * Needed together with `role_id` to open somebody's details, as people may come from other
   * servers.
   */
  readonly server_key: number;
  readonly level: number;
  readonly vip_level: number;
  readonly head: number;
  readonly head_frame: number;
  readonly power: number;
  readonly prefix: number;
  readonly qq_vip: number;
}

export class CrossPlayerItem extends PlayerItemUI {
  /**
   * Replaced at each filling. The handlers read it when tapped, so an entry used again for
   * somebody else doesn't invite the one before.
   */
  private player!: Acquaintance;
  /**
   * Comes as the list's `parameter`, not with the person, so whoever fills the list has to set it.
   */
  private teamId!: number;

  protected override addClick(): void {
    this.addOnClick(this, this.btninvite, () => {
      CrossTeamDataCenter.instance.m_team_boss_attend_tos(Attend.Invite, this.teamId, this.player.role_id);
    });
    this.addOnClick(this, this.head, () => {
      TipsUtil.openRoleOtherInfo(this.player.role_id, this.player.server_key);
    });
  }

  UpdateItem({ data: player, parameter: teamId }: UIListItemData<Acquaintance, number>): void {
    this.player = player;
    this.teamId = teamId;
    this.head.UpdateRoleInfo(player.head, player.head_frame, player.level, player.vip_level);
    this.nameTxt.text = player.role_name;
    CommonPrefixItem.showFor(this.nameTxt, player);
    // An empty name means no family, and the notice stands in its place.
    this.familyTxt.text = player.family_name || '未加入军团';
    this.powerTxt.text = String(player.power);
  }
}
