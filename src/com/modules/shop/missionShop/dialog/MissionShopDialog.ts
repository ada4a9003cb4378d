import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { MissionShopDialogUI } from '#res/missionShop/MissionShopDialogUI';
import { TipsUtil } from '#ui/TipsUtil';
import { UIList } from '#ui/UIList';
import { MissionShopDataCenter } from '../MissionShopDataCenter.ts';
import type { MissionShopVo } from '../MissionShopVo.ts';
import { MissionShopPageItem } from '../view/MissionShopPageItem.ts';

declare module '#core/EventData' {
  interface EventData {
    OPEN_MISSION_SHOP_DIALOG: MissionShopVo | PanelLink | null;
    OPEN_MISSION_SHOP_TIP_DIALOG: MissionShopVo;
    /** The system whose screen has closed; 0 for a fight. */
    OPEN_MISSION_SHOP_TIP_REQUEST_SYSTEM: number;
  }
}

const heights = { one: 620, several: 880 };

/** The packs on offer; the last one takes the dialog along. */
export class MissionShopDialog extends MissionShopDialogUI {
  static override readonly redrawsOn = [ModuleCommand.UPDATE_MISSION_SHOP_INFO];

  /** By which it stands in the queue of pop-ups. */
  protected get openEvent(): string {
    return ModuleCommand.OPEN_MISSION_SHOP_DIALOG;
  }

  private wanted!: MissionShopVo;
  private packs!: UIList<MissionShopPageItem>;

  protected override initUI(): void {
    GuideMgr.ins.hideWhileOpen(this);
    this.packs = UIList.SetUIList(this, this.listBox, MissionShopPageItem);
    this.packs.SetRepeat(1, 2);
    this.packs.SetSpace(0, 8);
  }

  override onOpen(wanted: MissionShopVo): void {
    this.wanted = wanted;
    MissionShopDataCenter.instance.RemoveRedPoint();
    this.Refresh();
  }

  protected override Refresh(): void {
    const { onlyShowMissionId: only = 0, requestSystemId = 0 } = this.wanted;
    const packs = MissionShopDataCenter.instance.getPacks(requestSystemId);
    const shown = packs.filter(({ id }) => only === 0 || id === only);
    if (shown.length === 0) {
      this.close();
      return;
    }
    this.fitHeight(shown.length > 1 ? heights.several : heights.one);
    this.packs.array = shown;
  }

  protected override onClose(): void {
    TipsUtil.clearPopUpWindows(this.openEvent);
  }
}
