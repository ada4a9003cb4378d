/*
 * Draws one sent packet as a card and keeps its remaining time current. UpdateItem stores the
 * packet and paints the card from it; after that the tap handler and a one-second timer both work
 * from the stored packet, and both do nothing while it is null. A tap either asks the server for a
 * share or raises an event that carries the packet's id, depending on the packet's state. On
 * expiry the card raises an event and leaves the list itself alone.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { FilterUtil } from '#core/util/FilterUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { FamilyRedPackItemUI } from '#res/familyRedPack/FamilyRedPackItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { FamilyRedPackDataCenter } from '../FamilyRedPackDataCenter.ts';
import { FamilyRedPackFetchVo } from '../FamilyRedPackFetchVo.ts';

const { STATE_CAN_GET, STATE_COMPLETE } = FamilyRedPackFetchVo;

/** A packet that somebody has sent. A tap grabs it, or shows who has got what. */
export class FamilyRedPackFetchItem extends FamilyRedPackItemUI {
  private packet!: FamilyRedPackFetchVo | null;

  protected override initData(): void {
    this.packet = null;
  }

  protected override initUI(): void {
    this.showImg.skin = 'familyRedPack/img_2.png';
    this.showImg.size(60, 60);
    this.showImg.top = 96;
    this.stampImg.top = 83;
    this.blessTxt.top = 72;
    this.contentBox.top = 154;
    // The loop starts before a packet is set and goes on while the card is an empty place, so
    // showTime has to cope with null.
    this.timer.loop(1000, this, this.showTime);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      if (!this.packet) return;
      const { id } = this.packet.data;
      if (this.packet.nowState === STATE_CAN_GET) FamilyRedPackDataCenter.instance.m_family_hongbao_fetch_tos(id);
      else this.dispatchEvent(ModuleCommand.OPEN_FAMILY_REDPACK_OPEN_LIST_DIALOG, id);
    });
  }

  /** Null leaves an empty place, where a packet has expired. */
  UpdateItem({ data: packet }: UIListItemData<FamilyRedPackFetchVo | null>): void {
    this.packet = packet;
    this.visible = packet !== null;
    if (!packet) return;
    const { type, reward_type, reward_num, from_role } = packet.data;
    const row = ConfigManager.cfg_family_hongbaoCache.get(type);
    const isOpen = packet.nowState === STATE_CAN_GET;
    this.bgImg.skin = row ? `familyRedPack/bg_type_${row.bg_type}.png` : '';
    this.nameTxt.text = row?.name ?? '';
    this.blessTxt.text = packet.bless;
    this.goldImg.skin = UrlConfig.getGoodsIconByTypeId(reward_type);
    this.numTxt.text = String(GameValues.gold(reward_num));
    this.btnGet.visible = isOpen;
    this.btnGet.gray = !FamilyRedPackDataCenter.instance.mayGrab(packet);
    this.packetBox.filters = isOpen ? null : FilterUtil.veilFilter;
    this.stampImg.visible = !isOpen;
    this.stampImg.skin = `familyRedPack/${packet.nowState === STATE_COMPLETE ? 'completepic' : 'getpic'}.png`;
    // An open packet names its sender here and the other states show a countdown. The role name is
    // player text put into innerHTML, hence the escaping.
    if (isOpen) this.stateTxt.innerHTML = `来自${HtmlUtil.escape(from_role.profile.role_name)}`;
    else this.showTime();
  }

  private showTime(): void {
    const { packet } = this;
    if (!packet) return;
    // The countdown is written just for packets that can't be taken, as an open one uses the same
    // field for its sender. The expiry check below runs for both.
    if (packet.nowState !== STATE_CAN_GET) {
      const left = ColorUtil.GetColorHtml(DateUtil.GetHMS(packet.timeLeft), ColorUtil.TOTAL_GREEN);
      this.stateTxt.innerHTML = `有效期：${left}`;
    }
    if (!packet.checkTimeOut()) return;
    // Forgotten now, so that the event is raised only once.
    this.packet = null;
    this.dispatchEvent(ModuleCommand.FAMILY_REDPACK_FETCH_TIMEOUT);
  }
}
