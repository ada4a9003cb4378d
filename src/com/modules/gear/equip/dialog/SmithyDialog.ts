import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { EventName } from '#core/EventData';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import { SmithyDialogUI } from '#res/smithy/SmithyDialogUI';
import { openScreen } from '#ui/dialogs/openScreen';
import { UIList } from '#ui/lists/UIList';
import { systemTab } from '#ui/tabs/systemTab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { EquipDataCenter } from '../EquipDataCenter.ts';
import { SmithyItem } from '../view/SmithyItem.ts';

/** The page of the equipment list among the pages of its panel. */
const listPage = 4;
/** The numbers of all that the smithy does. */
const offers = [1, 2, 3, 4, 5];

/** The menu of everything that the smithy does. */
export class SmithyDialog extends SmithyDialogUI {
  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg.jpg`;
    // The dialog waits for the pictures of its buttons: without them there would be nothing but red points.
    this.resName = offers.map(SmithyItem.pictureOf);
  }

  protected override initUI(): void {
    const { FORGE, EQUIP } = PanelEventConstants;
    const { RED_LIST, RED_COMPOSE, RED_RECYCLE, RED_AWAKEN } = EquipDataCenter;
    const system = (id: number, name: string, open: () => void, panel: number, redId: number) =>
      systemTab(panel, id, name, { data: open, redId });
    const opens = (event: EventName) => () => this.dispatchEvent(event);

    const systems = UIList.SetUIList(this, this.listBox, SmithyItem);
    systems.SetSpace(0, 10);
    systems.array = [
      system(1, '养成', () => this.openForge(), FORGE, 0),
      system(2, '合成', opens(ModuleCommand.OPEN_EQUIP_COMPOUND_DIALOG), EQUIP, RED_COMPOSE),
      system(5, '觉醒', opens(ModuleCommand.OPEN_EQUIP_JUEXING_DIALOG), EQUIP, RED_AWAKEN),
      system(3, '回收', opens(ModuleCommand.OPEN_EQUIP_RECYC_NEW_DIALOG), EQUIP, RED_RECYCLE),
      system(4, '装备', () => SystemAccess.gotoSystemPanelById(EQUIP, listPage), EQUIP, RED_LIST),
    ];
  }

  private openForge(): void {
    const worn = [...HeroEquipManager.instance.equipHeroMap.values()];
    if (worn.some(({ isHasEquip }) => isHasEquip)) openScreen(ModuleCommand.OPEN_FORGE_DIALOG, null);
    else TipsUtil.showTips('请先穿戴装备');
  }
}
