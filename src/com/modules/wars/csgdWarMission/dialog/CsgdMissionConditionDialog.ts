/*
 * Lists the stars of a war with their conditions and rewards, and marks those that are reached.
 * Opening asks the server for the war's status but doesn't wait for it: the list is drawn at once
 * from the status already kept.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { CsgdMissionConditionDialogUI } from '#res/csgdwar/CsgdMissionConditionDialogUI';
import { UIList } from '#ui/lists/UIList';
import { CsgdWarDataCenter } from '../../csgdWar/CsgdWarDataCenter.ts';
import type { WarTypeVO } from '../../wars/WarTypeVO.ts';
import { CsgdMissionConditionItem } from '../view/CsgdMissionConditionItem.ts';

/** What has to be reached for each star of a war, and what the stars bring. */
export class CsgdMissionConditionDialog extends CsgdMissionConditionDialogUI {
  private war!: WarTypeVO;
  private stars!: UIList<CsgdMissionConditionItem>;

  protected override initUI(): void {
    this.stars = UIList.SetUIList(this, this.list, CsgdMissionConditionItem);
    this.stars.SetSpace(0, 10);
  }

  override onOpen(war: WarTypeVO): void {
    this.war = war;
    CsgdWarDataCenter.instance.m_csm_war_status_tos(war.warType);
    this.Refresh();
  }

  protected override Refresh(): void {
    // Each row compares its star's id with this level, so it is set before the array. Without a
    // status it is 0.
    this.stars.parameter = CsgdWarDataCenter.instance.of(this.war.warType).status?.final_reward_level ?? 0;
    this.stars.array = [...ConfigManager.cfg_csfjj_war_starCache.values()];
  }
}
