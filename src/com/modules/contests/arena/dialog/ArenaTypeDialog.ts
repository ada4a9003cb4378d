import { GameConst } from '#core/constants/GameConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { WideLayout } from '#core/GameDialog';
import { LayerManager } from '#core/LayerManager';
import { SystemAccess } from '#core/SystemAccess';
import { isCovered } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { ArenaTypeDialogUI } from '#res/arena/ArenaTypeDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { ArenaDataCenter } from '../ArenaDataCenter.ts';
import { ArenaTypeItem, type Contest, cardSkin } from '../view/ArenaTypeItem.ts';

const { ARENA_COMMON, MATCH, RANDOM_PVP } = PanelEventConstants;
const { TYPE_COMMON, TYPE_MATCH, TYPE_RANDOM_PVP } = ArenaDataCenter;

const contests: readonly Contest[] = [
  { type: TYPE_COMMON, id: ARENA_COMMON },
  { type: TYPE_MATCH, id: MATCH },
  { type: TYPE_RANDOM_PVP, id: RANDOM_PVP },
];

const leaveMs = 200;

/** The contests between players, from which the player goes to one of them. */
export class ArenaTypeDialog extends ArenaTypeDialogUI {
  static override readonly wideLayout: WideLayout = { hasSides: true };

  private cards!: UIList<ArenaTypeItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.ARENA_TYPE_URL}arena_type_bg.jpg`;
    // Waits for the pictures of all cards, whose texts would otherwise lie over the city for a moment.
    this.resName = [UrlConfig.ARENA_TYPE_RES, this.panelBgURL, ...contests.map(({ type }) => cardSkin(type))];
  }

  protected override initUI(): void {
    this.cards = UIList.SetUIList(this, this.list, ArenaTypeItem, this.onSelect, false);
    this.cards.isBoxSpread = true;
  }

  override onOpen(): void {
    this.cards.array = contests;
  }

  private onSelect({ data: { type, id } }: UIListItemData<Contest>): void {
    if (type !== TYPE_COMMON && !SystemAccess.isSysOpen(id)) return;
    // If the player has left a fight in this contest, he goes back there. That closes all screens.
    if (type === TYPE_COMMON && LayerManager.rebackFight(GameConst.MATCH_TYPE_ARENA)) return;
    if (type === TYPE_RANDOM_PVP && LayerManager.rebackFight(GameConst.MATCH_TYPE_CS_RANDOM_PVP)) return;
    if (type === TYPE_COMMON) this.dispatchEvent(ModuleCommand.OPEN_ARENA_DIALOG);
    else SystemAccess.gotoSystemPanelById(id);
    this.timer.once(leaveMs, this, this.leave);
  }

  /** Closes this screen once the next one covers it, however long that takes to load. */
  private leave(): void {
    if (isCovered(this)) this.close('click');
    else this.timer.once(leaveMs, this, this.leave);
  }

  protected override leadBack(): void {
    this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_CITY);
  }
}
