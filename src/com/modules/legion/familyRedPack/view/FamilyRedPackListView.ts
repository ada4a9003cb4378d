import { GameValues } from '#core/GameValues';
import { ColorUtil } from '#core/util/ColorUtil';
import { FamilyRedPackListViewUI } from '#res/familyRedPack/FamilyRedPackListViewUI';
import { UIList } from '#ui/UIList';
import { FamilyRedPackDataCenter } from '../FamilyRedPackDataCenter.ts';
import type { FamilyRedPackFetchVo } from '../FamilyRedPackFetchVo.ts';
import { FamilyRedPackFetchItem } from './FamilyRedPackFetchItem.ts';

/**
 * The packets of the legion, those first that the player can grab. While he looks, each keeps its place, as a tap grabs at
 * once: new ones come behind the others. Only what he has taken himself makes room, as his share covers the list then.
 */
export class FamilyRedPackListView extends FamilyRedPackListViewUI {
  private packets!: UIList<FamilyRedPackFetchItem>;
  /** What is shown, in its order. */
  private ids!: readonly number[];

  protected override initData(): void {
    this.ids = [];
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
    const places = new Map(canGrab ? this.ids.map((id, place) => [id, place]) : []);
    const placeOf = ({ data, ownShare }: FamilyRedPackFetchVo) =>
      (ownShare ? undefined : places.get(data.id)) ?? places.size;
    const packets = [...(fetchList?.values() ?? [])].sort(
      (one, other) =>
        placeOf(one) - placeOf(other) ||
        one.nowState - other.nowState ||
        one.time - other.time ||
        one.data.id - other.data.id,
    );
    this.ids = packets.map(({ data }) => data.id);
    this.packets.array = packets;
    this.emptyTips.visible = packets.length === 0;
    const count = ColorUtil.GetColorHtml(`${fetchTimes}/${maxTimes}`, ColorUtil.TOTAL_GREEN);
    this.limitTxt.innerHTML = `今日抢红包上限：${count}`;
    this.goldTxt.text = String(GameValues.gold(daily_gold));
  }
}
