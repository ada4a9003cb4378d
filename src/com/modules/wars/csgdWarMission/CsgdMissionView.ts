/*
 * Fills a foldable list with the missions of one war and opens the choice of a blessing while the
 * player holds none. The war arrives in initData and goes on to the rows as the list's parameter.
 * Refresh reads missions and blessings afresh from the data center, so the view keeps no copy of
 * its own that could grow stale.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { isReady } from '#modules/start/mission/missions';
import { CsgdMissionViewUI } from '#res/csgdwar/CsgdMissionViewUI';
import { UIList } from '#ui/lists/UIList';
import { CsgdWarDataCenter } from '../csgdWar/CsgdWarDataCenter.ts';
import type { WarTypeVO } from '../wars/WarTypeVO.ts';
import { CsgdWarMissionDataCenter } from './CsgdWarMissionDataCenter.ts';
import { CsgdMissionItem } from './view/CsgdMissionItem.ts';

const missions = () => CsgdWarMissionDataCenter.instance;

/** The missions of a war beside its map. Who hasn't chosen a blessing yet is asked for it first. */
export class CsgdMissionView extends CsgdMissionViewUI {
  private war!: WarTypeVO;
  private missions!: UIList<CsgdMissionItem>;

  protected override initData(war: WarTypeVO): void {
    this.war = war;
  }

  protected override initUI(): void {
    this.missions = UIList.SetUIList(this, this.list, CsgdMissionItem);
    this.missions.SetSpace(0, 6);
    // The rows need the war for their taps, so it is set before Refresh hands over the missions.
    this.missions.parameter = this.war;
    this.drawAnew();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.foldBtn, () => {
      this.missionBox.visible = !this.missionBox.visible;
      this.foldBtn.skin = `common/img_${this.missionBox.visible ? 'left' : 'right'}.png`;
      // Folded, the button moves to x 0; unfolded, it stands at the width of the box.
      this.foldBtn.x = this.missionBox.visible ? this.missionBox.width : 0;
    });
  }

  protected override Refresh(): void {
    const { warType } = this.war;
    const list = missions().listOf(warType);
    this.missions.array = list;
    this.SetRedPoint(this.foldBtn, list.some(isReady));
    // With no missions kept, or before the war has started, nobody is asked for a blessing.
    const canChoose = list.length > 0 && CsgdWarDataCenter.instance.getIsStart(warType);
    if (canChoose && missions().getBlessToc(warType).length === 0) {
      this.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_BLESS_SELECT_DIALOG, this.war);
    }
  }

  /** The dialog that offers blessings closes with the map. */
  override destroy(destroyChild = true): void {
    // A second call ends here, so the closing command isn't sent again.
    if (this.destroyed) return;
    this.dispatchEvent(ModuleCommand.CLOSE_CSGD_WAR_BLESS_SELECT_DIALOG);
    super.destroy(destroyChild);
  }
}
