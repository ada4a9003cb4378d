import type { p_role_profile } from '#core/net/sharedRecords';
import { StringUtil } from '#core/util/StringUtil';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { MatchHeadItemUI } from '#res/match/MatchHeadItemUI';

/** A place in the finals. */
export class MatchHeadItem extends MatchHeadItemUI {
  /** Who isn't the winner is out. Without one nobody has lost yet. */
  setData(profile: p_role_profile, winner = 0): void {
    const isKnown = profile.role_id > 0;
    this.head.visible = isKnown;
    this.emptyBox.visible = !isKnown;
    this.roleNzme.text = isKnown ? profile.role_name : '';
    CommonPrefixItem.newInstance(this.roleNzme, { prefix: 0, qqvipId: profile.qq_vip });
    this.powerTxt.text = isKnown ? StringUtil.powerFormat(profile.power) : '';
    if (isKnown) this.head.UpdateRoleProfile(profile);
    this.results.visible = this.head.gray = isKnown && winner > 0 && winner !== profile.role_id;
  }
}
