/*
 * Fills the view from a pair whose key finds the chapter's row and whose val is the state of its
 * reward; an unknown key leaves the view as it was.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_kv } from '#core/net/sharedRecords';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MissionStatus } from '#modules/start/mission/missions';
import { ChapterRewardItemUI } from '#res/guaJi/ChapterRewardItemUI';

/** The reward for a chapter, as it stands on the way there. */
export class ChapterRewardItem extends ChapterRewardItemUI {
  show({ key, val }: p_kv): void {
    const row = ConfigManager.cfg_main_battle_chapterCache.get(key);
    if (!row) return;
    this.labChapter.text = `第${row.chapter}章`;
    this.goodItem.SetGoodsVoData(GoodsVO.parseRewards(row)[0] ?? null);
    // Only a running chapter gets picture 0; all other states share picture 1.
    this.imgBiao.skin = `guaJi/img_biao${val === MissionStatus.Running ? 0 : 1}.png`;
    this.imgMask.visible = val === MissionStatus.Taken;
  }
}
