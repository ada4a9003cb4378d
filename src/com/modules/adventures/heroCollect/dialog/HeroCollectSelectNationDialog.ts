/*
 * Lets the player pick one of three nations for the stage after the current one. A tap on a tab
 * stores the nation and redraws the heroes and the button label; the button then hands the stored
 * nation to HeroCollectDataCenter. Every Refresh asks anew whether a choice is due: if it is, the
 * dialog redraws, otherwise it closes and a timer leads on to the missions.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { isPlayerFree } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { engine } from '#engine/Engine';
import { HeroCollectSelectNationDialogUI } from '#res/heroCollect/HeroCollectSelectNationDialogUI';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { UIList } from '#ui/lists/UIList';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { EHeroCollectPanelStatus, EHeroCollectTabType, HeroCollectDataCenter } from '../HeroCollectDataCenter.ts';
import { HeroCollectBelleItem } from '../view/HeroCollectBelleItem.ts';

const nations = [1, 2, 3];
const handOverMs = 1200;
const { select_nation, mission, fight_boss } = EHeroCollectPanelStatus;

/** The player chooses the nation for the next stage. */
export class HeroCollectSelectNationDialog extends HeroCollectSelectNationDialogUI {
  private currSelectNation = 1;
  private tabs!: UITab<TabPageWItem>;
  private heroes!: UIList<HeroCollectBelleItem>;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.ptab, TabPageWItem, null, ({ childId }) => {
      this.currSelectNation = childId;
      this.showNation();
    });
    this.tabs.SetTabSize(160, 60);
    this.tabs.SetSpace(16);
    this.tabs.isBoxCenter = true;
    this.heroes = UIList.SetUIList(this, this.heroList, HeroCollectBelleItem);
    this.heroes.SetSpace(20, 12);
    this.heroes.isBoxCenter = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnNation, () => HeroCollectDataCenter.instance.chooseNation(this.currSelectNation));
  }

  private get nextStage(): number {
    return HeroCollectDataCenter.instance.checkCurrTabType() + 1;
  }

  /**
   * At the legend stage the next number lies past the last stage, so nothing is due even while the
   * status is still select_nation.
   */
  private get isDue(): boolean {
    const isThereMore = this.nextStage <= EHeroCollectTabType.legend;
    return isThereMore && HeroCollectDataCenter.instance.status === select_nation;
  }

  override onOpen(): void {
    this.tabs.array = nations.map((nation) => UITab.GetItemData(nation, StringUtil.getNationTxt(nation)));
    this.Refresh();
  }

  protected override Refresh(): void {
    if (this.isDue) {
      this.imgWordTip.skin = UrlConfig.getResUIUrl('heroCollect', `img_type_${this.nextStage}.png`);
      this.showNation();
      return;
    }
    this.close();
    // The timer is bound to the data center and not to this dialog, which is closed by now. goOn
    // runs 1200 ms later.
    engine.timer.once(handOverMs, HeroCollectDataCenter.instance, goOn);
  }

  private showNation(): void {
    this.heroes.array = HeroCollectDataCenter.instance.heroesOf(this.nextStage, this.currSelectNation);
    this.btnNation.label = `选择${StringUtil.getNationTxt(this.currSelectNation)}`;
  }
}

/** Opens the missions of the chosen nation, unless the player has gone elsewhere meanwhile. */
function goOn(): void {
  // The status is read when the delay is over, so a change during the wait counts. With
  // select_nation still set nothing opens, which keeps this dialog and the missions from opening
  // each other in turn.
  const { status } = HeroCollectDataCenter.instance;
  if (isPlayerFree() && (status === mission || status === fight_boss)) {
    PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_HERO_COLLECT_MISSION_DIALOG);
  }
}
