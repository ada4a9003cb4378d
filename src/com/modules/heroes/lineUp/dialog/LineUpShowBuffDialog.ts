import { ConfigManager } from '#core/config/ConfigManager';
import { LineUpShowBuffDialogUI } from '#res/lineUp/LineUpShowBuffDialogUI';
import { rowsByText } from '#ui/rowsByText';
import type { XListView } from '#ui/XListView';
import { LineUpBuffUtil } from '../LineUpBuffUtil.ts';
import { LineUpShowBuffItem } from '../view/LineUpShowBuffItem.ts';

/** Explains what heroes of one nation gain together, and shows what a line-up has of it. */
export class LineUpShowBuffDialog extends LineUpShowBuffDialogUI {
  private buffs!: XListView;

  protected override initUI(): void {
    this.buffs = rowsByText(this, this.listBox, LineUpShowBuffItem);
    this.ShowEffectCenter('tongyongtishi', this.rivalsImg, true);
  }

  override onOpen(typeIds: readonly number[]): void {
    this.buffs.parameter = { active: LineUpBuffUtil.activeBuffsOf(typeIds) };
    this.buffs.array = [...ConfigManager.cfg_nation_lineupCache.values()].sort((a, b) => a.id - b.id);
    this.buffs.scrollToEntry(Math.max(0, LineUpBuffUtil.getLineUpBuffID(typeIds) - 1));
  }
}
