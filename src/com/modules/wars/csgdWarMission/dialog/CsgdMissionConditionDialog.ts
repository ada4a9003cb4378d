import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { CsgdMissionConditionDialogUI } from '#res/csgdwar/CsgdMissionConditionDialogUI';
import { UIList } from '#ui/UIList';
import { CsgdWarDataCenter } from '../../csgdWar/CsgdWarDataCenter.ts';
import type { m_csm_war_status_toc } from '../../csgdWar/csgdWarMessages.ts';
import type { WarTypeVO } from '../../wars/WarTypeVO.ts';
import { CsgdMissionConditionItem } from '../view/CsgdMissionConditionItem.ts';

/** What has to be reached for each star of a war, and what the stars bring. */
export class CsgdMissionConditionDialog extends CsgdMissionConditionDialogUI {
  private war!: WarTypeVO;
  private stars!: UIList<CsgdMissionConditionItem>;

  protected override initUI(): void {
    this.stars = UIList.SetUIList(this, this.list, CsgdMissionConditionItem);
    this.stars.SetRepeat(1, 3);
    this.stars.SetSpace(0, 10);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ON_CSGD_WAR_STATUS_UPDATE, this, (status: m_csm_war_status_toc) => {
      if (status.war_type === this.war.warType) this.showStars(status.final_reward_level);
    });
  }

  override onOpen(war: WarTypeVO): void {
    this.war = war;
    this.showStars(CsgdWarDataCenter.instance.of(war.warType).status?.final_reward_level ?? 0);
    CsgdWarDataCenter.instance.m_csm_war_status_tos(war.warType);
  }

  private showStars(reached: number): void {
    this.stars.parameter = reached;
    this.stars.array = [...ConfigManager.cfg_csfjj_war_starCache.values()];
  }
}
