/*
 * Draws one stage of the server-wide sacrifice and lets the player claim it. Each update joins
 * three sources: the pair from the server gives stage and status, the config table gives level,
 * target and rewards, and PrepareDataCenter gives the score so far. The stage is kept in a field
 * for the claim button, which sends it with TakeGlobal.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_kv } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { MissionStatus } from '#modules/start/mission/missions';
import { PrepareFeteGlobalItemUI } from '#res/prepare/PrepareFeteGlobalItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { PrepareDataCenter, Sacrifice } from '../PrepareDataCenter.ts';

const { Running, Ready, Taken } = MissionStatus;

/** A stage of the altar: what everybody gets when the whole server has reached it. */
export class PrepareFeteGlobalItem extends PrepareFeteGlobalItemUI {
  private stage!: number;
  private rewards!: UIGoodsListViewH<GoodsItem>;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.boxReward, 'center', GoodsItem, 0.86);
    this.rewards.SetSpace(16);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGet, () => {
      PrepareDataCenter.instance.m_armament_activity_sacrifice_op_tos(Sacrifice.TakeGlobal, this.stage);
    });
  }

  UpdateItem({ data: { key, val: status } }: UIListItemData<p_kv>): void {
    const { instance: prepare } = PrepareDataCenter;
    const row = ConfigManager.cfg_arms_act_sacrifice_globalCache.get(key);
    const rise = prepare.getColorByLevel(row?.level);
    // The click handler reads this field when it is pressed, so a cell that is filled again with
    // another stage claims the new one.
    this.stage = key;
    this.imgBg.skin = UrlConfig.getResUIUrl('prepare', `img_card${rise}.png`);
    this.imgTitle.skin = `prepare/img_title${rise}.png`;
    // The number tells stages apart for which the altar looks the same.
    this.stageTxt.text = `第${key}阶段`;
    this.imgCur.visible = key === prepare.current_global_status?.id;
    // Status decides which one of progress text, button and fetched mark is seen; these three
    // lines must stay exclusive.
    this.txtProgress.visible = status === Running;
    this.btnGet.visible = status === Ready;
    this.imgFetched.visible = status === Taken;
    this.SetRedPoint(this.btnGet, status === Ready);
    // Both numbers fall back to 0, the first while the altar is unknown, the second when the table
    // has no such stage.
    const scores = [prepare.altar?.global_score ?? 0, row?.need_score ?? 0];
    this.txtProgress.text = scores.map((score) => StringUtil.numberToString(score, 1)).join('/');
    this.rewards.array = GoodsVO.parseRewards(row ?? {});
  }
}
