/*
 * Shows the sender, blessing, price and remaining shares of one packet, and asks the server for a
 * share after a short animation. The packet is looked up by id when the dialog opens and then
 * held; as the data center changes known packets in place, Refresh and the clock read current
 * numbers. A tap leads from shake through the frames of move to the burst and then to grab, which
 * closes the dialog without waiting for the answer.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { openInfoOf } from '#modules/people/role/openInfoOf';
import { FamilyRedPackOpenPanelUI } from '#res/familyRedPack/FamilyRedPackOpenPanelUI';
import { FamilyRedPackDataCenter } from '../FamilyRedPackDataCenter.ts';
import type { FamilyRedPackFetchVo } from '../FamilyRedPackFetchVo.ts';

/**
 * Keep this a multiple of 4, as the offset is 0 at such a step and the last frame thus leaves the
 * dialog at rest.
 */
const shakes = 16;
const farthest = 30;
const burst = { aboveFoot: 640, scale: 2, ms: 500 };

/** A packet before it is opened: it shakes and bursts, and then the player grabs his share. */
export class FamilyRedPackOpenDialog extends FamilyRedPackOpenPanelUI {
  private packet: FamilyRedPackFetchVo | null = null;
  /** The number of frames since the player has tapped on the packet; 0 before that. */
  private step = 0;
  /** The packet's place when it doesn't shake. */
  private restX!: number;

  protected override initUI(): void {
    this.bgImg.skin = `${UrlConfig.FAMILY_REDPACK_URL}bg_1.png`;
    this.priceClip.skin = `${UrlConfig.FAMILY_REDPACK_URL}red_font_2.png`;
    this.timer.loop(1000, this, this.showTime);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnOpen, this.shake);
    this.addOnClick(this, this.head, () => openInfoOf(this.packet?.data.from_role.role_id));
  }

  override onOpen(id: number): void {
    const packet = FamilyRedPackDataCenter.instance.fetchList?.get(id);
    if (!packet) {
      this.close();
      return;
    }
    this.packet = packet;
    const { type, from_role, reward_num } = packet.data;
    this.head.UpdateRoleProfile(from_role.profile);
    this.nameTxt.text = from_role.profile.role_name;
    this.blessTxt.text = packet.bless;
    this.priceClip.value = ConfigManager.cfg_family_hongbaoCache.get(type)?.price ?? '';
    this.goldTxt.text = String(GameValues.gold(reward_num));
    this.Refresh();
    this.ShowEffect('hongbao_d', this.effectBox, true, 0, -20).scale(2);
  }

  protected override Refresh(): void {
    if (!this.packet) return;
    const { total_num, role_list } = this.packet.data;
    this.shareTxt.text = `剩余 ${total_num - role_list.length}/${total_num}`;
    this.showTime();
  }

  private showTime(): void {
    if (this.packet) this.timeTxt.text = DateUtil.GetHMS(this.packet.timeLeft);
  }

  private shake(): void {
    // The step is never set back, so further taps are ignored during the burst too, and one
    // request is sent.
    if (this.step > 0) return;
    this.restX = this.x;
    this.step = 1;
    this.timer.frameLoop(1, this, this.move);
  }

  private move(): void {
    // The swing shrinks every four frames: steps 1 to 4 give +30, 0, -30, 0, steps 5 to 8 give
    // +15, 0, -15, 0, then 10 and 7.5.
    const way = farthest / Math.ceil(this.step / 4);
    this.x = this.restX + [0, way, 0, -way][this.step % 4];
    if (this.step++ < shakes) return;
    this.timer.clear(this, this.move);
    this.ShowEffect('hongbao_b', this, false, this.width / 2, this.height - burst.aboveFoot).scale(burst.scale);
    this.timer.once(burst.ms, this, this.grab);
  }

  private grab(): void {
    FamilyRedPackDataCenter.instance.m_family_hongbao_fetch_tos(this.packet!.data.id);
    this.close();
  }
}
