/*
 * Lists who has taken shares of one packet, with the player's own share and the totals on top. The
 * packet is found by id on opening, and the dialog closes if the data center doesn't know it.
 * Since updates change the held packet in place, running Refresh again is enough to show new
 * shares.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { openInfoOf } from '#modules/people/role/openInfoOf';
import { FamilyRedPackOpenListPanelUI } from '#res/familyRedPack/FamilyRedPackOpenListPanelUI';
import { UIList } from '#ui/lists/UIList';
import { FamilyRedPackDataCenter } from '../FamilyRedPackDataCenter.ts';
import type { FamilyRedPackFetchVo } from '../FamilyRedPackFetchVo.ts';
import { FamilyRedPackOpenListItem } from '../view/FamilyRedPackOpenListItem.ts';

const figures = '#ffd200';

/** The shares of a packet, and who has got them. */
export class FamilyRedPackOpenListDialog extends FamilyRedPackOpenListPanelUI {
  /** Kept here, as the data center drops the packet when it expires. */
  private packet: FamilyRedPackFetchVo | null = null;
  private shares!: UIList<FamilyRedPackOpenListItem>;

  protected override initUI(): void {
    this.bgImg.skin = `${UrlConfig.FAMILY_REDPACK_URL}openredpack.png`;
    this.shares = UIList.SetUIList(this, this.listBox, FamilyRedPackOpenListItem);
    this.shares.SetSpace(0, 6);
  }

  protected override addClick(): void {
    // The handler reads the packet at the tap, so it can be set up before a packet is known.
    for (const part of [this.head, this.bgImg]) {
      this.addOnClick(this, part, () => openInfoOf(this.packet?.data.from_role.role_id));
    }
  }

  override onOpen(id: number): void {
    this.packet = FamilyRedPackDataCenter.instance.fetchList?.get(id) ?? null;
    if (this.packet) this.Refresh();
    else this.close();
  }

  protected override Refresh(): void {
    // A refresh may come while no packet is held, and then there is nothing to draw.
    if (!this.packet) return;
    // The own share is searched for in the role list at each reading, so it is read once here; it
    // is undefined if the player took nothing.
    const { gooldLuckId, ownShare, data } = this.packet;
    const { type, reward_type, reward_num, total_num, role_list, from_role } = data;
    this.head.UpdateRoleProfile(from_role.profile);
    this.nameTxt.text = `【${from_role.profile.role_name}】的红包`;
    this.titleTxt.text = ConfigManager.cfg_family_hongbaoCache.get(type)?.name ?? '';
    this.ownImg.visible = ownShare !== undefined;
    this.ownImg.skin = UrlConfig.getGoodsIconByTypeId(reward_type);
    this.ownTxt.text = ownShare ? String(GameValues.gold(ownShare.reward_num)) : '';
    // Sums what is gone so far: shares of 2 and 5 from a packet of 20 give 7 of 20, both passed
    // through GameValues.gold.
    const taken = role_list.reduce((sum, share) => sum + share.reward_num, 0);
    const count = ColorUtil.GetColorHtml(`${role_list.length}/${total_num}`, figures);
    const amount = ColorUtil.GetColorHtml(`${GameValues.gold(taken)}/${GameValues.gold(reward_num)}`, figures);
    this.stateTxt.innerHTML = `已领${count}个，共 ${HtmlUtil.GetHtmlImg('common/gold.png', 30, 30)} ${amount}`;
    this.shares.parameter = { reward_type, gooldLuckId };
    // A used-up packet has its list sorted by SetInfo, the largest share first. Until then the
    // shares keep the server's order and gooldLuckId is 0.
    this.shares.array = role_list;
  }
}
