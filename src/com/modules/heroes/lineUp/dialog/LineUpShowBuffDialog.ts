import { ConfigManager } from '#core/config/ConfigManager';
import type { Sprite } from '#engine/display/Sprite';
import { LineUpShowBuffDialogUI } from '#res/lineUp/LineUpShowBuffDialogUI';
import { rowsByText } from '#ui/lists/rowsByText';
import type { XListView } from '#ui/lists/XListView';
import { LineUpBuffUtil } from '../LineUpBuffUtil.ts';
import { LineUpShowBuffItem } from '../view/LineUpShowBuffItem.ts';

const lightMs = 1200;
/** The distance between two pairs of rival nations in their picture. */
const betweenPairs = 90;

/** Explains what heroes of one nation gain together, and shows what a line-up has of it. */
export class LineUpShowBuffDialog extends LineUpShowBuffDialogUI {
  private buffs!: XListView;

  protected override initUI(): void {
    this.buffs = rowsByText(this, this.listBox, LineUpShowBuffItem);
    const light = this.ShowEffectCenter('tongyongtishi', this.rivalsImg, true).scale(0.6);
    this.timer.loop(lightMs, this, this.lightNext, [light]);
  }

  /** Moves the light from one pair of rivals to the next. */
  private lightNext(light: Sprite): void {
    const middle = this.rivalsImg.width / 2;
    light.x = light.x > middle ? middle - betweenPairs : light.x + betweenPairs;
  }

  override onOpen(typeIds: readonly number[]): void {
    this.buffs.parameter = { active: LineUpBuffUtil.activeBuffsOf(typeIds) };
    this.buffs.array = [...ConfigManager.cfg_nation_lineupCache.values()].sort((a, b) => a.id - b.id);
    this.buffs.scrollToEntry(Math.max(0, LineUpBuffUtil.getLineUpBuffID(typeIds) - 1));
  }
}
