import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { entryOf } from '#engine/core/entryOf';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { MissionShopDialogUI } from '#res/missionShop/MissionShopDialogUI';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { UIList } from '#ui/lists/UIList';
import { ImageTabItem } from '#ui/tabs/ImageTabItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MissionShopDataCenter } from '../MissionShopDataCenter.ts';
import type { MissionShopVo } from '../MissionShopVo.ts';
import { MissionShopPageItem } from '../view/MissionShopPageItem.ts';

/** Where the list of packs begins, without and with the tabs for their groups. */
const top = { usual: 340, belowKinds: 452 };
const rowHeight = 258;
const mostRows = 2;
const belowPacks = 34;

/** The packs on offer. The dialog closes with the last of them. */
export class MissionShopDialog extends MissionShopDialogUI {
  /** The event under which the dialog waits in the queue of pop-ups. */
  protected get openEvent(): string {
    return ModuleCommand.OPEN_MISSION_SHOP_DIALOG;
  }

  private wanted!: MissionShopVo;
  /** When the last of the shown offers ends, in server seconds; 0 if one has no end. */
  private lastEnd = 0;
  private packs!: UIList<MissionShopPageItem>;
  /** The tabs for the groups of packs. */
  private kinds!: UITab<ImageTabItem>;

  protected override initUI(): void {
    GuideMgr.ins.hideWhileOpen(this);
    this.kinds = UITab.SetUITab(this, this.kindBox, ImageTabItem, null, this.showKind, false);
    this.kinds.isBoxCenter = true;
    this.packs = UIList.SetUIList(this, this.listBox, MissionShopPageItem);
    this.packs.SetSpace(0, 8);
    this.ShowEffectCenter('mission_shop_frame', this.titleTxt, true);
  }

  override onOpen(wanted: MissionShopVo): void {
    this.wanted = wanted;
    MissionShopDataCenter.instance.RemoveRedPoint();
    this.Refresh();
  }

  protected override Refresh(): void {
    const groups = new Map<number, ConfigManager.cfg_mission_shop[]>();
    const { wantedPacks: offers } = this;
    for (const pack of offers) entryOf(groups, pack.big_type, () => []).push(pack);
    if (groups.size === 0) {
      // What the player has bought needs no word.
      if (this.lastEnd > 0 && this.lastEnd <= roleState.serverTimeSeconds) TipsUtil.showTips('礼包已过期');
      this.close();
      return;
    }
    const ends = offers.map(({ id }) => MissionShopDataCenter.instance.getEndTimeById(id));
    this.lastEnd = ends.includes(0) ? 0 : Math.max(...ends);
    this.fitTo([...groups.values()]);
    const { childId: chosen } = this.kinds.selectData;
    this.kinds.array = [...groups].map(([kind, packs]) => {
      const icon = ConfigManager.cfg_mission_shop_clientCache.get(kind)?.icon;
      return UITab.GetItemData(kind, '', packs, null, icon ? UrlConfig.getMainuiResUrl(icon) : '');
    });
    this.kinds.selectedIndex = this.kinds.getIdToIndex(chosen);
  }

  private get wantedPacks(): ConfigManager.cfg_mission_shop[] {
    const { onlyShowMissionId: only = 0, requestSystemId = 0 } = this.wanted;
    return MissionShopDataCenter.instance.getPacks(requestSystemId).filter(({ id }) => only === 0 || id === only);
  }

  /** Makes the dialog as high as its largest group needs, so that it keeps its height from tab to tab. */
  private fitTo(groups: readonly ConfigManager.cfg_mission_shop[][]): void {
    this.kindBox.visible = groups.length > 1;
    this.listBox.top = this.kindBox.visible ? top.belowKinds : top.usual;
    const rows = Math.min(mostRows, Math.max(...groups.map(({ length }) => length)));
    this.fitHeight(this.listBox.top + rows * rowHeight + belowPacks);
  }

  private showKind({ data }: UITabData<ConfigManager.cfg_mission_shop[]>): void {
    this.packs.array = data;
  }

  protected override onClose(): void {
    PopUpWindows.clearPopUpWindows(this.openEvent);
  }
}
