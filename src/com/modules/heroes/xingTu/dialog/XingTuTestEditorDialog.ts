/*
 * Lets one chart's points be added, removed, dragged or typed into place, and prints the result to
 * the console. The list of points mirrors what stands on the ground picture, and the chosen point
 * links the mouse with the input fields: choosing and dragging write to the fields, typing writes
 * to the point. Nothing goes back to the config table from here.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { Point } from '#engine/geom/Point';
import { XingTuTestEditorDialogUI } from '#res/xingTu/XingTuTestEditorDialogUI';
import { placesOf } from '../places.ts';
import { XingTuTestEditorItem } from '../view/XingTuTestEditorItem.ts';
import { type Chart, XingTuDataCenter } from '../XingTuDataCenter.ts';

/** The last kind of points that the table of the charts knows. */
const lastKind = () => Math.max(...[...ConfigManager.cfg_xingtu_upgradeAllCache.values()].map(({ type }) => type));

/** For those who make the charts: moves the points of one, and writes the result to the console for its table. */
export class XingTuTestEditorDialog extends XingTuTestEditorDialogUI {
  /**
   * Printing and the next free id go by this list, so a removed point has to leave it as well as
   * the picture.
   */
  private points: XingTuTestEditorItem[] = [];
  private chosen: XingTuTestEditorItem | null = null;
  /** The distance from the mouse to the middle of the point that it drags. */
  private grip: Point | null = null;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('xingTu', 'bg.jpg');
    this.isTopDialog = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnAdd, this.addNew);
    this.addOnClick(this, this.btnDel, this.removeChosen);
    this.addOnClick(this, this.btnPrint, this.print);
    for (const input of [this.input_id, this.input_x, this.input_y, this.input_type]) {
      input.on(EventType.INPUT, this, this.takeInputs);
    }
    // Listened for on the dialog and not on the point, so that a fast mouse which runs ahead of
    // the point still moves it.
    this.on(EventType.MOUSE_MOVE, this, this.drag);
    this.on(EventType.MOUSE_UP, this, this.drop);
    this.on(EventType.MOUSE_OUT, this, this.drop);
  }

  override onOpen({ cfg }: { readonly cfg: Chart }): void {
    this.bgView.skin = UrlConfig.getResUIUrl('xingTu', `${cfg.bg}.png`);
    const places = placesOf(cfg);
    // A point that has no place in the chart's list gets undefined here, and so falls back to 0,
    // 0.
    for (const { id, type } of XingTuDataCenter.pointsOf(cfg.chapter)) this.addPoint(id, type, places.get(id));
  }

  private addPoint(id: number, type: number, { x, y } = { x: 0, y: 0 }): XingTuTestEditorItem {
    const point = this.bgView.addChild(new XingTuTestEditorItem());
    point.pos(x, y);
    point.show(id, type);
    point.on(EventType.MOUSE_DOWN, this, () => {
      this.choose(point);
      // With the point at 100 and the mouse at 90 the grip is 10, so a mouse at 120 puts the point
      // at 130. Without it the point would jump to the mouse.
      this.grip = new Point(point.x - this.bgView.mouseX, point.y - this.bgView.mouseY);
    });
    this.points.push(point);
    return point;
  }

  private addNew(): void {
    // The 0 covers an empty chart, where the maximum would be -Infinity: the first point gets id
    // 1. After 101 and 106 comes 107.
    const highest = Math.max(0, ...this.points.map(({ id }) => id));
    this.choose(this.addPoint(highest + 1, 1, { x: 40, y: 40 }));
  }

  private removeChosen(): void {
    const { chosen } = this;
    this.points = this.points.filter((point) => point !== chosen);
    // Has to come before the destruction, as it still takes the frame off the old point.
    this.choose(null);
    chosen?.destroy();
  }

  private choose(point: XingTuTestEditorItem | null): void {
    if (this.chosen) this.chosen.isSelected = false;
    this.chosen = point;
    if (point) point.isSelected = true;
    this.showInputs();
  }

  private showInputs(): void {
    const { id, x, y, type } = this.chosen ?? { id: '', x: '', y: '', type: '' };
    this.input_id.text = String(id);
    this.input_x.text = String(x);
    this.input_y.text = String(y);
    this.input_type.text = String(type);
  }

  private takeInputs(): void {
    // Text that is no number yet, such as a lone minus sign while typing, counts as 0.
    const [id = 0, x = 0, y = 0, type = 1] = [this.input_id, this.input_x, this.input_y, this.input_type].map(
      ({ text }) => Number(text) || 0,
    );
    this.chosen?.pos(x, y);
    // Keeps the kind within those that the table knows: with a last kind of 5, an entry of 0
    // becomes 1 and 9 becomes 5. The field itself keeps the typed text.
    this.chosen?.show(id, Math.min(Math.max(type, 1), lastKind()));
  }

  // ---- dragging ----

  private drag(_event: StageEvent): void {
    const { grip, bgView } = this;
    if (!grip || !this.chosen) return;
    this.chosen.pos(Math.round(bgView.mouseX + grip.x), Math.round(bgView.mouseY + grip.y));
    this.showInputs();
  }

  private drop(): void {
    this.grip = null;
  }

  /** Prints the places twice: as a list to read, and in the form that the table of the charts holds. */
  private print(): void {
    console.log(['id\tx\ty', ...this.points.map(({ id, x, y }) => `${id}\t${x}\t${y}`)].join('\n'));
    // The same form that placesOf reads, such as {101,320,80}|{102,410,130}.
    console.log(this.points.map(({ id, x, y }) => `{${id},${x},${y}}`).join('|'));
  }
}
