/*
 * Shows which passes make up the floor of the next pass, how many stars that floor has brought,
 * and its reward boxes. Everything is worked out once on opening from that floor number, which is
 * 0 if there is no next pass.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { TrialShowRewardDialogUI } from '#res/trial/TrialShowRewardDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { UIList } from '#ui/lists/UIList';
import { boxesOfFloor, starsOfFloor } from '../floorBoxes.ts';
import { TrialDataCenter } from '../TrialDataCenter.ts';
import { TrialShowRewardItem } from '../view/TrialShowRewardItem.ts';

/** What the floor of the next pass gives for its stars. */
export class TrialShowRewardDialog extends TrialShowRewardDialogUI {
  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.descTxt, 20, textColor.onPaper, 5, 'center');
  }

  override onOpen(): void {
    const floor = TrialDataCenter.instance.nextPass?.floor ?? 0;
    const passes = (ConfigManager.cfg_climb_tower_single_floorCache.get(floor) ?? []).map(({ pass }) => pass);
    // The set merges equal ends: passes 4, 5, 6 give "4-6", a lone pass 7 gives just "7", and an
    // empty floor gives an empty text. The rows must be in pass order.
    const range = [...new Set([passes[0], passes.at(-1)])].join('-');
    this.descTxt.innerHTML = `${ColorUtil.GetColorHtml(`第${range}关`, textColor.number)}中获得星数达到以下数量时，可以获得：`;
    this.ownTxt.text = String(starsOfFloor(floor));
    const boxes = UIList.SetUIList(this, this.itemBox, TrialShowRewardItem, null, false);
    boxes.SetSpace(10, 8);
    boxes.array = boxesOfFloor(floor);
  }
}
