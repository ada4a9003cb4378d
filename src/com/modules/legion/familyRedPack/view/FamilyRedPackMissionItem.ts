/*
 * Draws one packet the player holds and sends it on a tap. The pair's key is the packet's id, kept
 * for the send request, and its val is the kind, used just to look up the name, background,
 * rewards and number of shares.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_kv3 } from '#core/net/sharedRecords';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FamilyRedPackMissionItemUI } from '#res/familyRedPack/FamilyRedPackMissionItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { FamilyRedPackDataCenter } from '../FamilyRedPackDataCenter.ts';

/** A packet that the player was given. A tap sends it. */
export class FamilyRedPackMissionItem extends FamilyRedPackMissionItemUI {
  private id!: number;

  protected override addClick(): void {
    this.addOnClick(this, this, () => FamilyRedPackDataCenter.instance.m_family_hongbao_mission_send_tos(this.id));
  }

  UpdateItem({ data: { key, val } }: UIListItemData<p_kv3>): void {
    // Set on each update, because the tap handler reads it at the time of the tap.
    this.id = key;
    const row = ConfigManager.cfg_family_hongbaoCache.get(val);
    this.bgImg.skin = row ? `familyRedPack/bg_type_${row.bg_type}.png` : '';
    this.nameTxt.text = row?.name ?? '';
    // Without a config row the goods cell is hidden, so contents from an earlier update can't show
    // through.
    this.goods.visible = row !== undefined;
    if (row) this.goods.SetData(GoodsVO.GetGoodsByString(row.total_rewards));
    this.shareTxt.text = row ? `共${row.total_num}份` : '';
  }
}
