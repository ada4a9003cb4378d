import { GameValues } from '#core/GameValues';
import { ColorUtil } from '#core/util/ColorUtil';
import { FamilyRedPackListViewUI } from '#res/familyRedPack/FamilyRedPackListViewUI';
import { UIList } from '#ui/lists/UIList';
import { FamilyRedPackDataCenter } from '../FamilyRedPackDataCenter.ts';
import { FamilyRedPackFetchItem } from './FamilyRedPackFetchItem.ts';

/**
 * The packets of the legion. Those that the player can take come first. A tap takes a packet at once, so while he looks, no
 * packet changes its place: one that expires leaves a gap, and new ones are added at the end. The list is sorted again only
 * when he has taken one, as the dialog with his share covers it then.
 */
export class FamilyRedPackListView extends FamilyRedPackListViewUI {
  private packets!: UIList<FamilyRedPackFetchItem>;
  /** The ids of the packets, in the order in which they are shown. */
  private ids!: readonly number[];
  /** How many of these packets the player has taken a share of. */
  private taken!: number;

  protected override initData(): void {
    this.ids = [];
    this.taken = 0;
  }

  protected override initUI(): void {
    this.packets = UIList.SetUIList(this, this.listBox, FamilyRedPackFetchItem);
    this.packets.SetSpace(20, 6);
    this.emptyTips.UpdateInfo('当前没有可以抢的红包哦~');
  }

  override onOpen(): void {
    this.ids = [];
    this.Refresh();
    this.packets.ScrollTo(0);
  }

  protected override Refresh(): void {
    const { fetchList, fetchTimes, maxTimes, daily_gold, canGrab } = FamilyRedPackDataCenter.instance;
    // Packets may have expired while the list was hidden.
    const packets = [...(fetchList?.values() ?? [])]
      .filter((packet) => !packet.checkTimeOut())
      .sort((one, other) => one.nowState - other.nowState || one.time - other.time || one.data.id - other.data.id);
    const present = new Map(packets.map((packet) => [packet.data.id, packet]));
    const taken = packets.filter(({ ownShare }) => ownShare).length;
    const held = canGrab && taken <= this.taken ? this.ids : [];
    const ids = [...new Set([...held, ...present.keys()])];
    this.taken = taken;
    this.ids = ids.slice(0, ids.findLastIndex((id) => present.has(id)) + 1);
    this.packets.array = this.ids.map((id) => present.get(id) ?? null);
    this.emptyTips.visible = packets.length === 0;
    const count = ColorUtil.GetColorHtml(`${fetchTimes}/${maxTimes}`, ColorUtil.TOTAL_GREEN);
    this.limitTxt.innerHTML = `今日抢红包上限：${count}`;
    this.goldTxt.text = String(GameValues.gold(daily_gold));
  }
}
