import type { p_role_profile } from '#core/net/sharedRecords';
import { StringUtil } from '#core/util/StringUtil';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { MatchHeadItemUI } from '#res/match/MatchHeadItemUI';

/** The head of a player in the finals. */
export class MatchHeadItem extends MatchHeadItemUI {
  /**
   * Shows a player, or an empty place. If somebody else has won the game, he is grey; `winner` 0 means that nobody has
   * won yet.
   */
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
