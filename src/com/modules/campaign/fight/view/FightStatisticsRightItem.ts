import { FightStatisticsRightItemUI } from '#res/fight/FightStatisticsRightItemUI';
import { FightStatisticsItem } from './FightStatisticsItem.ts';

/** The same for the right side: its bars grow to the left. */
export class FightStatisticsRightItem extends FightStatisticsItem {
  static override readonly scene = FightStatisticsRightItemUI.scene;
}
