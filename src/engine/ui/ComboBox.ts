import { EventType } from '../core/EventType.ts';
import type { StageEvent } from '../core/StageEvent.ts';
import type { Sprite } from '../display/Sprite.ts';
import type { Stage } from '../display/Stage.ts';
import { engine } from '../Engine.ts';
import { Point } from '../geom/Point.ts';
import { Box } from './Box.ts';
import { Button } from './Button.ts';
import { Image } from './Image.ts';
import { Panel } from './Panel.ts';
import type { ScrollBar } from './ScrollBar.ts';

/** A row of the list: anything that can show a label. Without a size of its own it gets that of the box. */
interface ComboBoxItem extends Sprite {
  label: string;
  /** Set for the row of the present choice. */
  selected?: boolean;
}

const aboveDialogs = 1_000_000;

/**
 * A button that shows one of several labels and drops a list of them down. Raises CHANGE when another one holds, by
 * the player's choice or by code, and SELECT at each choice of the player's.
 */
export class ComboBox extends Button {
  /** Makes the rows. */
  itemRender: new () => ComboBoxItem = PlainItem;
  /** Rows that are seen at once. */
  visibleNum = 6;
  private readonly list = new Panel();
  private readonly listGround = new Image();
  private readonly popup = new Box();
  private stage: Stage | null = null;
  private names: string[] = [];
  private _selectedIndex = -1;

  constructor(skin = '', labels = '') {
    super(skin);
    this.popup.addChildren(this.listGround, this.list);
    this.popup.zOrder = aboveDialogs;
    this.labels = labels;
  }

  /** The choices, separated by commas. */
  get labels(): string {
    return this.names.join(',');
  }

  set labels(value: string) {
    // Screens set the same labels again whenever they are redrawn: that must not close the open list.
    if (value === this.labels) return;
    this.close();
    this.names = value ? value.split(',') : [];
    this.label = this.selectedLabel;
  }

  /** -1 for none. */
  get selectedIndex(): number {
    return this._selectedIndex;
  }

  set selectedIndex(value: number) {
    if (value === this._selectedIndex) return;
    this._selectedIndex = value;
    this.label = this.selectedLabel;
    this.event(EventType.CHANGE);
  }

  get selectedLabel(): string {
    return this.names[this._selectedIndex] ?? '';
  }

  // ---- the list ----

  /** The picture behind the rows. */
  get listSkin(): string {
    return this.listGround.skin;
  }

  set listSkin(value: string) {
    this.listGround.skin = value;
  }

  /** Drives the rows; there is nothing to see of it unless it is given a skin. */
  get scrollBar(): ScrollBar {
    return this.list.vScrollBar;
  }

  get isOpen(): boolean {
    return this.stage !== null;
  }

  protected override clicked(): void {
    if (this.isOpen) this.close();
    else if (this.names.length > 0) this.open();
  }

  private open(): void {
    this.fillList();
    this.stage = engine.stage;
    this.stage.addChild(this.popup);
    this.stage.on(EventType.MOUSE_DOWN, this, this.onPress);
    this.placePopup(this.stage);
  }

  close(): void {
    this.stage?.off(EventType.MOUSE_DOWN, this, this.onPress);
    this.stage = null;
    this.popup.removeSelf();
    this.list.destroyChildren();
  }

  private fillList(): void {
    const { list, names, width, height } = this;
    let next = 0;
    names.forEach((name, index) => {
      const item = list.addChild(new this.itemRender());
      if (item.height === 0) item.size(width, height);
      item.y = next;
      item.label = name;
      item.selected = index === this._selectedIndex;
      item.on(EventType.CLICK, this, this.choose, [index]);
      next += item.height;
    });
    list.size(width, (next / names.length) * Math.min(names.length, this.visibleNum));
    // Opens at the present choice.
    list.scrollTo(0, list.getChildAt(this._selectedIndex)?.y);
    this.listGround.size(list.width, list.height);
    this.popup.graphics.clear();
    if (!this.listSkin) this.popup.graphics.drawRect(0, 0, list.width, list.height, '#1f2a36');
  }

  /** Under the box, or above it where the stage ends, and as much scaled as the box is. */
  private placePopup(stage: Stage): void {
    const corner = this.localToGlobal(new Point());
    const foot = this.localToGlobal(new Point(this.width, this.height));
    const scale = (foot.x - corner.x) / this.width;
    const height = this.list.height * scale;
    this.popup.scale(scale).pos(corner.x, foot.y + height <= stage.height ? foot.y : corner.y - height);
  }

  private choose(index: number): void {
    this.close();
    this.selectedIndex = index;
    this.event(EventType.SELECT);
  }

  private onPress({ target }: StageEvent): void {
    if (!this.popup.contains(target) && !this.contains(target)) this.close();
  }

  protected override onUndisplay(): void {
    this.close();
  }

  override destroy(destroyChild = true): void {
    this.popup.destroy();
    super.destroy(destroyChild);
  }
}

class PlainItem extends Button {
  constructor() {
    super();
    this.labelColors = '#e0edfb,#edc76d,#edc76d';
  }
}
