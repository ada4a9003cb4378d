/*
 * Shows the boxes and runs each paid draw as a short light show. The list's own selection frame
 * serves as the light: a timer moves it from box to box, and the request to the server goes out
 * only when the run is over. The answer comes back as an event, which puts the frame on the drawn
 * place. While the light runs, `isDrawing` bars both a second draw and a look into a box.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_kv } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WarFaisedDialogUI } from '#res/war/WarFaisedDialogUI';
import { showPayable } from '#ui/controls/showPayable';
import { UIList } from '#ui/lists/UIList';
import { boxHours, drawCost } from '../treasury.ts';
import { WarFaisedItem } from '../view/WarFaisedItem.ts';
import { WarDataCenter } from '../WarDataCenter.ts';
import type { m_war_family_box_info_toc } from '../warMessages.ts';

/** The light over the boxes moves on after so long during a draw. */
const stepMs = 100;
/**
 * At 100 ms a step, this gives the light about 15 moves before the request is sent.
 */
const runMs = 1500;

/** The boxes that the legion's cities have filled, and draws for them. */
export class WarFaisedDialog extends WarFaisedDialogUI {
  override isLookup = true;
  private boxes!: UIList<WarFaisedItem>;
  private light = 0;
  private isDrawing = false;

  protected override initUI(): void {
    this.boxes = UIList.SetUIList(this, this.list, WarFaisedItem, this.lookInto, false);
    this.boxes.isBoxCenter = true;
    const hours = boxHours().map((hour) => `${hour}点`);
    const times = ColorUtil.GetColorHtml(hours.join('，'), ColorUtil.FONT_GREEN_2);
    this.html.innerHTML = `${times}会根据军团占领城池数自动产出宝箱`;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.M_FAMILY_BOX_LOTTERY, this, this.onDrawn);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.duoBaoBtn, () => this.draw(1));
    this.addOnClick(this, this.duoBaoTenBtn, () => this.draw(10));
  }

  override onOpen({ box_list }: m_war_family_box_info_toc): void {
    this.showBoxes(box_list);
    this.Refresh();
  }

  /** Takes newer counts of the boxes while the dialog is open. */
  showBoxes(boxes: readonly p_kv[]): void {
    // Read before the array is replaced, so that the frame can be put back on the same place
    // whatever the new array does to it.
    const chosen = this.boxes.selectedIndex;
    this.boxes.array = boxes;
    this.boxes.SetIndex(chosen);
  }

  private lookInto({ data: { key } }: { data: p_kv }): void {
    if (this.isDrawing) return;
    // The frame stays reserved for the box that was drawn.
    this.boxes.SetIndex(-1);
    WarDataCenter.instance.m_war_family_box_rewards_tos_req(key);
  }

  // ---- draws ----

  private get owned(): number {
    return GoodsManager.instance.GetGoodsNumByTypeId(WarDataCenter.BOX_ITEM_ID);
  }

  protected override Refresh(): void {
    const { owned } = this;
    const cost = drawCost();
    if (!cost) return;
    this.icon.skin = GoodsVO.GetVoByTypeId(cost.typeId).skin;
    this.xiaoHaoTxt.text = `${owned}/${cost.num}`;
    const colors = [ColorUtil.FONT_GREEN_2, ColorUtil.FONT_RED] as const;
    showPayable(this.xiaoHaoTxt, this.duoBaoBtn, owned >= cost.num, colors);
    // Ten draws need ten times the cost: at 2 items a draw, 19 are too few and 20 are enough.
    this.duoBaoTenBtn.greyFor(this.xiaoHaoTxt, owned < 10 * cost.num);
  }

  private draw(count: number): void {
    const { owned } = this;
    const cost = drawCost();
    if (!cost || this.isDrawing) return;
    const send = () => WarDataCenter.instance.m_war_family_box_lottery_tos_req(count);
    // The server answers with what is missing.
    if (cost.num * count > owned) {
      send();
      return;
    }
    this.rest(true);
    this.timer.loop(stepMs, this, this.runOn);
    this.timer.once(runMs, this, () => {
      // The loop has to end here, or the light would run on and carry the frame away from the
      // drawn box.
      this.timer.clear(this, this.runOn);
      this.rest(false);
      send();
    });
  }

  private rest(isDrawing: boolean): void {
    this.isDrawing = isDrawing;
    this.duoBaoBtn.disabled = this.duoBaoTenBtn.disabled = isDrawing;
  }

  private runOn(): void {
    // The count goes up before the remainder is taken: with 8 boxes, 7 becomes 8 and the light is
    // back at index 0. It isn't reset between draws.
    this.boxes.SetIndex(++this.light % this.boxes.length);
  }

  private onDrawn(place: number): void {
    // Places count from 1 and the list from 0, so place 3 frames index 2. A place of 0 leaves the
    // frame alone.
    if (place > 0) this.boxes.SetIndex(place - 1);
  }
}
