import { EventType } from '../core/EventType.ts';
import type { StageEvent } from '../core/StageEvent.ts';
import { HBox } from './HBox.ts';
import { Radio } from './Radio.ts';

/** A row of choices, one of which holds. Raises CHANGE when it becomes another, by a click or by code. */
export class RadioGroup extends HBox {
  private _selectedIndex = -1;
  private _labels = '';
  private _skin = '';

  constructor() {
    super();
    this.gap = 24;
    this.on(EventType.CLICK, this, this.onClick);
  }

  /** The picture of every choice. */
  get skin(): string {
    return this._skin;
  }

  set skin(value: string) {
    this._skin = value;
    for (const radio of this.radios) radio.skin = value;
  }

  /** Makes one choice for each of the names, which are separated by commas. */
  get labels(): string {
    return this._labels;
  }

  set labels(value: string) {
    this._labels = value;
    this.destroyChildren();
    for (const label of value ? value.split(',') : []) this.addChild(new Radio(this.skin, label));
    this.showChoice();
  }

  /** -1 for none. */
  get selectedIndex(): number {
    return this._selectedIndex;
  }

  set selectedIndex(value: number) {
    if (value === this._selectedIndex) return;
    this._selectedIndex = value;
    this.showChoice();
    this.event(EventType.CHANGE);
  }

  private get radios(): Radio[] {
    return this.children.filter((child) => child instanceof Radio);
  }

  private showChoice(): void {
    this.radios.forEach((radio, index) => {
      radio.selected = index === this._selectedIndex;
    });
  }

  private onClick({ target }: StageEvent): void {
    const index = this.radios.indexOf(target as Radio);
    if (index >= 0) this.selectedIndex = index;
  }
}
