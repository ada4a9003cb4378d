import { FightStatisticsRightItemUI } from '#res/fight/FightStatisticsRightItemUI';
import { FightStatisticsItem } from './FightStatisticsItem.ts';

/** A fighter of the right side: the same, with a bar that grows to the left. */
export class FightStatisticsRightItem extends FightStatisticsItem {
  static override readonly scene = FightStatisticsRightItemUI.scene;
}
