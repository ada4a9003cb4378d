/*
 * Shows a season as its number and first day, with a check box for the chosen one. The list passes
 * the choice to `UpdateItem`.
 */
import { RandomPvpSeasonSelectItemUI } from '#res/randomPvP/RandomPvpSeasonSelectItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';

export interface Season {
  readonly number: number;
  /** The first day of the season, as YYYYMMDD. */
  readonly firstDay: number;
}

export class RandomPvPSeasonSelectItem extends RandomPvpSeasonSelectItemUI {
  UpdateItem({ data: { number, firstDay } }: UIListItemData<Season>, isChosen: boolean): void {
    this.txtSeason.text = `第${number}赛季 ${RandomPvPDataCenter.formatSeasonDate(firstDay)}`;
    this.isSelect = isChosen;
  }

  /**
   * A setter of its own lets the mark change without rewriting the text.
   */
  set isSelect(value: boolean) {
    this.cb.selected = value;
  }
}
