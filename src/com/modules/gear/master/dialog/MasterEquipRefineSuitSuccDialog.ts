/*
 * Announces newly active refine suits, one block of text per group, and closes at a click. The
 * list it is opened with is used up in the process.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { MasterEquipRefineSuitSuccDialogUI } from '#res/master/MasterEquipRefineSuitSuccDialogUI';
import { fitBand } from '#ui/controls/fitBand';
import { type SuitGroup, sortingRefineSuitCfgList } from '../MasterEquipDataCenter.ts';

const titleIcon = 'reward_title_133.png';

/** Tells which refine suits hold now. */
export class MasterEquipRefineSuitSuccDialog extends MasterEquipRefineSuitSuccDialogUI {
  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.topIns.setTitleIcon(titleIcon);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen({ cfgList }: { cfgList: ConfigManager.cfg_role_equip_refine_suit[] }): void {
    // Takes all entries out of the caller's own array, leaving it empty, so the same suits aren't
    // announced again from it.
    const groups = sortingRefineSuitCfgList(cfgList.splice(0));
    if (groups.length === 0) {
      this.close();
      return;
    }
    // Counts suits, not groups: groups of 2 and 1 suits give 3.
    this.txtTitle.text = `套装激活${groups.flatMap((group) => group.cfgList).length}条`;
    this.descTxt.innerHTML = groups.map(linesOf).join('<br/>');
    // The text must be set first, as its height decides the size of the band.
    fitBand(this, this.contentPanel, this.descTxt.contextHeight);
  }
}

function linesOf({ group, cfgList }: SuitGroup): string {
  const title = ColorUtil.GetColorHtml(`【精炼套装lv${group}】`, ColorUtil.qualityOnPicture(group));
  return `${title}<br/>${cfgList.map(({ min_num }) => `${min_num}件套激活`).join('　　')}`;
}
