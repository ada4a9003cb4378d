/*
 * Draws one player's share of a packet: head, name with prefix, amount and the luck mark. What all
 * rows have in common, the reward type and the lucky player's id, comes through the list's
 * parameter, while the share itself is the row's data. A tap on the head opens that player's info.
 */
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { openInfoOf } from '#modules/people/role/openInfoOf';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { FamilyRedPackOpenListItemUI } from '#res/familyRedPack/FamilyRedPackOpenListItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { p_family_hongbao_role } from '../familyRedPackMessages.ts';

interface Packet {
  readonly reward_type: number;
  readonly gooldLuckId: number;
}

/** Somebody's share of a packet. */
export class FamilyRedPackOpenListItem extends FamilyRedPackOpenListItemUI {
  private share!: p_family_hongbao_role;

  protected override addClick(): void {
    this.addOnClick(this, this.head, () => openInfoOf(this.share.role_id));
  }

  UpdateItem({ data: share, parameter }: UIListItemData<p_family_hongbao_role, Packet>): void {
    this.share = share;
    this.head.UpdateRoleProfile(share.profile);
    this.nameTxt.text = share.profile.role_name;
    CommonPrefixItem.showFor(this.nameTxt, share.profile);
    // An id of 0 means that nobody is marked; the first test keeps it from matching a share whose
    // role_id is 0.
    this.luckImg.visible = parameter.gooldLuckId > 0 && parameter.gooldLuckId === share.role_id;
    this.goldImg.skin = UrlConfig.getGoodsIconByTypeId(parameter.reward_type);
    this.numTxt.text = String(GameValues.gold(share.reward_num));
  }
}
