import { EventType } from '../core/EventType.ts';
import { CheckBox } from './CheckBox.ts';

/** One of several choices: a click turns it on, and only another choice of its group turns it off. */
export class Radio extends CheckBox {
  protected override clicked(): void {
    if (this.selected) return;
    this.selected = true;
    this.event(EventType.CHANGE);
  }
}
