/*
 * Puts the first duel of a share message on a single card without any list around it. A message
 * without a duel leaves `log` undefined: then the player gets a tip and the dialog closes again.
 */
import { LayerManager } from '#core/LayerManager';
import { UrlConfig } from '#core/UrlConfig';
import { WorldSceneSinglePkLogDialogUI } from '#res/worldScene/WorldSceneSinglePkLogDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WorldScenePkLogItem } from '../view/WorldScenePkLogItem.ts';
import type { m_wars_logs_share_toc } from '../warsMessages.ts';

/** A duel that somebody has shown in the chat. */
export class WorldSceneSinglePkLogDialog extends WorldSceneSinglePkLogDialogUI {
  override isLookup = true;

  protected override initData(): void {
    this.resName = UrlConfig.ARENA_RES;
  }

  protected override initUI(): void {
    this.zOrder = LayerManager.DIALOG_ZORDE_99991;
  }

  /**
   * The `role_id` of the message is handed to the card as the viewer, so the duel is told from
   * that role's side.
   */
  override onOpen({ war_type: warType, role_id: viewer, pk_logs: [log] }: m_wars_logs_share_toc): void {
    if (log) {
      this.box.addChild(new WorldScenePkLogItem()).setSingleData({ log, warType, viewer }, false);
      return;
    }
    TipsUtil.showTips('数据错误');
    this.close();
  }
}
