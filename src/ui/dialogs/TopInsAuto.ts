import { TopInsAutoUI } from '#res/base/TopInsAutoUI';
import { spaced } from '../controls/spaced.ts';

/** Longer titles are written smaller. */
const usualLength = 6;

/** The bar at the top of full screens. Taps beside its parts go to what lies below. */
export class TopInsAuto extends TopInsAutoUI {
  private fontSize!: number;

  protected override initUI(): void {
    this.fontSize = this.titleNameTxt.fontSize;
    this.mouseThrough = this.boxTab.mouseThrough = this.p_tab.mouseThrough = true;
    this.bg.mouseEnabled = true;
  }

  get title(): string {
    return this.titleNameTxt.text;
  }

  /** Scenes set it where the title never changes. */
  set title(value: string) {
    this.titleNameTxt.fontSize = Math.round(this.fontSize * Math.min(1, usualLength / value.length));
    this.titleNameTxt.text = spaced(value);
  }

  setTitle(val: string): void {
    this.title = val;
  }
}
