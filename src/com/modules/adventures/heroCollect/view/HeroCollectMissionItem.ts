/*
 * Shows one mission with its progress and rewards, and a single button that serves two ends.
 * UpdateItem stores the mission, and both the config lookup and the button work from that stored
 * record.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { fetchMission, isReady } from '#modules/start/mission/missions';
import { showMissionStatus } from '#modules/start/mission/showMissionStatus';
import { HeroCollectMissionItemUI } from '#res/heroCollect/HeroCollectMissionItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A mission of the day. */
export class HeroCollectMissionItem extends HeroCollectMissionItemUI {
  private mission!: p_simp_mission;
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.goodsList, 'center', GoodsItem, 0.78);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGo, () => {
      // A ready mission is fetched; any other leads to where it can be done, and the event closes
      // the mission dialog on the way.
      if (isReady(this.mission)) fetchMission(MissionConst.MISSION_TYPE_HERO_COLLECT2, this.mission.id);
      else if (this.cfg) SystemAccess.gotoSystemPanel(this.cfg.link, ModuleCommand.CLOSE_HERO_COLLECT_MISSION_DIALOG);
    });
  }

  /**
   * Looked up by the stored mission's id, so it may be undefined; the callers fall back to empty
   * text, 0 or doing nothing.
   */
  private get cfg() {
    return ConfigManager.cfg_hero_collect_missionCache.get(this.mission.id);
  }

  UpdateItem({ data: mission }: UIListItemData<p_simp_mission>): void {
    // Has to come first, because cfg below reads this field and would otherwise describe the
    // previous mission.
    this.mission = mission;
    const { status, cur_progress, rewards } = mission;
    // With 2 of 5 done this reads （2/5）.
    const progress = ColorUtil.GetColorHtml(`（${cur_progress}/${this.cfg?.ext_num ?? 0}）`, ColorUtil.FONT_GREEN);
    this.descHtml.innerHTML = `${this.cfg?.desc ?? ''}${progress}`;
    this.rewards.array = GoodsVO.GetPItemToVos(rewards);
    const leadsOn = SystemAccess.leadsOn(this.cfg?.link ?? '');
    showMissionStatus(status, { button: this.btnGo, stamp: this.imgFetched, leadsOn });
    this.lightButton(this.btnGo, isReady(mission));
  }
}
