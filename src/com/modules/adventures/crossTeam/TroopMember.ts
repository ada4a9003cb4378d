/*
 * Shows one place of a first victory's lineup, and spreads such a lineup over its places.
 * `membersOf` yields one entry for each place, null for an empty one, and `show` takes either
 * kind. The entry shown last is kept, so that a tap on the head opens the details of that player.
 */
import { StringUtil } from '#core/util/StringUtil';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { TroopMemberUI } from '#res/crossTeam/TroopMemberUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { placesOfTeam } from './CrossTeamDataCenter.ts';
import type { p_fb_team_lineup, p_troop_profile } from './crossTeamMessages.ts';

/** One of those who were the first to beat a boss. */
export class TroopMember extends TroopMemberUI {
  /**
   * Undefined until the first `show`, which the check in the tap handler treats like an empty
   * place.
   */
  private member!: p_troop_profile | null;

  protected override addClick(): void {
    this.addOnClick(this, this.head, () => {
      if (this.member) TipsUtil.openRoleOtherInfo(this.member.role_id, this.member.profile.server_key);
    });
  }

  show(member: p_troop_profile | null): void {
    this.member = member;
    this.infoBox.visible = member !== null;
    this.emptyTxt.visible = member === null;
    if (!member) {
      this.head.showNull();
      return;
    }
    const { profile } = member;
    this.head.UpdateRoleProfile(profile);
    this.nameTxt.text = `${profile.role_name}[S${profile.server_id}]`;
    CommonPrefixItem.showFor(this.title, profile);
    this.familyTxt.text = profile.family_name || '未加入军团';
    this.powerTxt.text = StringUtil.powerFormat(profile.power);
  }
}

/** The members by the places where they fought. The server's list of them leaves empty places out. */
export function membersOf(team: p_fb_team_lineup | null | undefined): (p_troop_profile | null)[] {
  // A copy, because `shift` below uses the list up while the lineup must keep its own.
  const records = [...(team?.role_list ?? [])];
  return Array.from({ length: placesOfTeam }, (_, place) => {
    // With `order_list` [7, 0, 9] and two records, the places get the first record, null and the
    // second. This holds only while the records stand in the order of the places.
    return (team?.order_list[place] ?? 0) > 0 ? (records.shift() ?? null) : null;
  });
}
